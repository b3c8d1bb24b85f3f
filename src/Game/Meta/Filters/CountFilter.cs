/*
 * Compares a whole number from a play's record with a limit. Subclasses supply Limit, Count and
 * the wording, and the base builds the texts and verdicts from them. While a song runs, IsBroke
 * tells whether the rule is already lost, and the inherited IsKept asks Judge how it stands now;
 * after the song, Match comes to the same Judge.
 */
namespace Quadrille.Game.Meta.Filters;

/// <summary>Base of the rules that compare one count of a play with a limit.</summary>
public abstract class CountFilter : FigureFilter
{
    /// <summary>
    /// Steers wording, Judge and IsBroke alike. With a limit of 3, LESS_THAN is lost at the third
    /// count, EQUALS at the fourth, and MORE_THAN never during the play, though it isn't kept until
    /// the fourth.
    /// </summary>
    public CompareMode compareModes = CompareMode.LESS_THAN;

    public override string LiveRule => $"{Word} {GeneralUtils.CompareSymbol(compareModes)} {ScoreFormat.FormatNumber(Limit)}";

    public override string Description => compareModes switch
    {
        CompareMode.LESS_THAN => $"Fewer than {Limit} {What}",
        CompareMode.MORE_THAN => $"More than {Limit} {What}",
        _ => $"Exactly {Limit} {What}",
    };

    /// <summary>Stands before the figure in a play, where a glance must do.</summary>
    protected abstract string Word { get; }

    /// <summary>What is counted, in a sentence.</summary>
    protected abstract string What { get; }

    protected abstract int Limit { get; }

    protected abstract int Count(MatchRecorder record);

    /// <summary>A count only grows: once it has reached a limit from below, or passed one to meet, the rule is lost.</summary>
    public override bool IsBroke(MatchRecorder matchRecorder) => compareModes switch
    {
        CompareMode.LESS_THAN => Count(matchRecorder) >= Limit,
        CompareMode.EQUALS => Count(matchRecorder) > Limit,
        _ => false,
    };

    /// <summary>
    /// An int never becomes NaN, so these rules have a figure to show in every play. Large counts
    /// may be rounded as floats, but only for display: Judge compares the ints.
    /// </summary>
    public override float GetFigure(MatchRecorder matchRecorder) => Count(matchRecorder);

    public override string Write(float figure) => ScoreFormat.FormatNumber(figure);

    protected override bool Judge(MatchRecorder record) => GeneralUtils.Compare(compareModes, Count(record), Limit);
}

/// <summary>Misses, wrong taps included.</summary>
public sealed class MissFilter : CountFilter
{
    public int totalMiss;

    /// <summary>A rule that every play keeps.</summary>
    public static MissFilter UnlimitMissFilter => new() { totalMiss = int.MaxValue };

    /// <summary>
    /// Rules.NoMiss leaves the limit at 0 and asks for EQUALS, which the base would word as
    /// "Exactly 0 misses".
    /// </summary>
    public override string Description => totalMiss < 1 ? "No miss" : base.Description;

    protected override string Word => "Misses";

    /// <summary>
    /// Follows the limit, not the count: "Fewer than 1 miss", but "Fewer than 2 misses".
    /// </summary>
    protected override string What => totalMiss == 1 ? "miss" : "misses";

    protected override int Limit => totalMiss;

    protected override int Count(MatchRecorder record) => record.missCount;
}

public sealed class GoodFilter : CountFilter
{
    public int good;

    protected override string Word => "Good";

    protected override string What => "GOOD notes";

    protected override int Limit => good;

    protected override int Count(MatchRecorder record) => record.goodCount;
}

public sealed class CoolFilter : CountFilter
{
    public int cool;

    protected override string Word => "Cool";

    protected override string What => "COOL notes";

    protected override int Limit => cool;

    protected override int Count(MatchRecorder record) => record.coolCount;
}

/// <summary>
/// Rules.PerfectsAbove sets MORE_THAN, so a limit of 100 needs 101 and the live line stays red
/// until then.
/// </summary>
public sealed class PerfectFilter : CountFilter
{
    public int perfect;

    protected override string Word => "Perfect";

    protected override string What => "PERFECT notes";

    protected override int Limit => perfect;

    protected override int Count(MatchRecorder record) => record.perfectCount;
}

public sealed class ScoreFilter : CountFilter
{
    public int score;

    /// <summary>
    /// Replaces the base wording so that the limit goes through ScoreFormat, as it does in
    /// LiveRule.
    /// </summary>
    public override string Description => compareModes switch
    {
        CompareMode.LESS_THAN => $"Score below {ScoreFormat.FormatNumber(score)}",
        CompareMode.MORE_THAN => $"Score above {ScoreFormat.FormatNumber(score)}",
        _ => $"Score of {ScoreFormat.FormatNumber(score)}",
    };

    protected override string Word => "Score";

    protected override string What => "points";

    protected override int Limit => score;

    protected override int Count(MatchRecorder record) => record.score;
}

/// <summary>Lanes on which something was pressed.</summary>
public sealed class LimitLaneFilter : CountFilter
{
    private static readonly string[] Numbers = ["no lane", "one lane", "two lanes", "three lanes", "four lanes"];

    /// <summary>
    /// Must lie between 0 and 4, because Description uses it as an index into Numbers.
    /// </summary>
    public int limitLane;

    /// <summary>
    /// Replaces the inherited LESS_THAN. An object initializer runs later and can still change it.
    /// With two lanes asked for, the rule isn't kept after one, is kept after two and is broken by
    /// a third.
    /// </summary>
    public LimitLaneFilter() => compareModes = CompareMode.EQUALS;

    public override string Description => $"Exactly {Numbers[limitLane]}";

    protected override string Word => "Lanes";

    protected override string What => "lanes";

    protected override int Limit => limitLane;

    protected override int Count(MatchRecorder record) => record.CountDistinctLanes;
}
