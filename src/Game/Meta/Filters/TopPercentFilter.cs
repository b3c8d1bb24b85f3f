using System.Globalization;

namespace Quadrille.Game.Meta.Filters;

/// <summary>Asks for a place among the best players. It is known only when the song is over.</summary>
public class TopPercentFilter : FigureFilter
{
    /// <summary>The place must lie below it.</summary>
    public float rating;

    public sealed override string LiveRule => Percent + "% of top players";

    public sealed override string Description => $"Get into {LiveRule}";

    protected virtual string Percent => rating.ToString(CultureInfo.InvariantCulture);

    public sealed override float GetFigure(MatchRecorder matchRecorder) => float.NaN;

    public sealed override bool IsKept(MatchRecorder matchRecorder) => false;

    protected sealed override bool Judge(MatchRecorder record) => IsGoodEnough(record.rating);

    protected virtual bool IsGoodEnough(int place) => rating > place;
}

/// <summary>Asks for the best place of all.</summary>
public sealed class MaxTopPercentFilter : TopPercentFilter
{
    protected override string Percent => "1";

    protected override bool IsGoodEnough(int place) => place <= 1;
}
