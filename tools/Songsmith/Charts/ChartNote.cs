namespace Quadrille.Songsmith.Charts;

/// <summary>One note of a chart; times are seconds from the first beat.</summary>
public sealed record ChartNote
{
    public double Time { get; init; }
    public int Lane { get; init; }

    /// <summary>0 for a tap.</summary>
    public double Length { get; init; }
    public bool IsPlayer { get; init; }
    public string Tag { get; init; } = "";
    public int Midi { get; init; }

    /// <summary>The stage moves at this tempo from here on; 0 leaves it.</summary>
    public int NewTempo { get; init; }
}
