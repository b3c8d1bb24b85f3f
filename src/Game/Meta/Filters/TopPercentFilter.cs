using System.Globalization;

namespace Quadrille.Game.Meta.Filters;

/// <summary>Asks for a place among the best players. It is known only when the song is over.</summary>
public class TopPercentFilter : FigureFilter
{
    /// <summary>The last place that is good enough.</summary>
    public float rating;

    public sealed override string LiveRule => string.Create(CultureInfo.InvariantCulture, $"Top {rating} %");

    public sealed override string Description => string.Create(CultureInfo.InvariantCulture, $"In the top {rating} %");

    public sealed override float GetFigure(MatchRecorder matchRecorder) => float.NaN;

    public sealed override bool IsKept(MatchRecorder matchRecorder) => false;

    protected sealed override bool Judge(MatchRecorder record) => record.rating <= rating;
}

/// <summary>Asks for the best place of all.</summary>
public sealed class MaxTopPercentFilter : TopPercentFilter
{
    public MaxTopPercentFilter() => rating = 1;
}
