using System.Globalization;

namespace Quadrille.Game.Meta.Filters;

/// <summary>Base of the rules about one figure of a play.</summary>
public abstract class FigureFilter : RecordFilter, ILiveChallengeFilter
{
    public IEnumerable<FigureFilter> Lines => [this];

    /// <summary>What the rule asks of a running play, without colours: "Miss &lt; 3".</summary>
    public abstract string LiveRule { get; }

    /// <summary>A running play can show how it stands. Else only its end tells.</summary>
    public bool HasFigure => !float.IsNaN(GetFigure(new MatchRecorder()));

    protected sealed override bool AsksForSkill => true;

    /// <summary>The same after the play.</summary>
    protected virtual string EndRule => LiveRule;

    /// <summary>Where the play stands; not a number when the rule shows no figure.</summary>
    public abstract float GetFigure(MatchRecorder matchRecorder);

    /// <summary>The figure as a running play shows it.</summary>
    public virtual string Write(float figure) => figure.ToString(CultureInfo.InvariantCulture);

    public virtual bool IsBroke(MatchRecorder matchRecorder) => false;

    public virtual bool IsKept(MatchRecorder matchRecorder) => Judge(matchRecorder);

    public string LiveUpdate(MatchRecorder matchRecorder)
    {
        var figure = GetFigure(matchRecorder);
        return Colored(IsKept(matchRecorder), float.IsNaN(figure) ? LiveRule : $"{LiveRule}: {Write(figure)}");
    }

    public string EndUpdate(MatchRecordPayload context)
    {
        var figure = GetFigure(context.MatchRecorder);
        return Colored(Match(context), float.IsNaN(figure) ? EndRule : $"{EndRule}: {figure.ToString(CultureInfo.InvariantCulture)}");
    }

    private static string Colored(bool holds, string line) => $"<color={(holds ? HexColors.GREEN : HexColors.RED)}>{line}</color>";
}
