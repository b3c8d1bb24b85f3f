namespace Quadrille.Songsmith.Scores;

/// <summary>A figure of one or more bars; drum patterns have a row for each drum.</summary>
public sealed record Pattern(string Name, double Length, List<PatternRow> Rows);

/// <summary>One row of a pattern; the drum is empty for figures that follow the chords.</summary>
public sealed record PatternRow(string Drum, List<Step> Steps);
