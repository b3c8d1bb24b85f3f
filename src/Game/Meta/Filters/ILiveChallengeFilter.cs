namespace Quadrille.Game.Meta.Filters;

/// <summary>A rule that a challenge watches while its song runs.</summary>
public interface ILiveChallengeFilter
{
    /// <summary>The single rules that it consists of, each a line to show.</summary>
    IEnumerable<FigureFilter> Lines { get; }

    /// <summary>The play can't keep the rule any more.</summary>
    bool IsBroke(MatchRecorder matchRecorder);

    /// <summary>The rule holds as the play stands.</summary>
    bool IsKept(MatchRecorder matchRecorder);

    /// <summary>How the running play stands: a coloured line for each rule.</summary>
    string LiveUpdate(MatchRecorder matchRecorder);

    /// <summary>How the play has ended.</summary>
    string EndUpdate(MatchRecordPayload context);
}
