using System.Globalization;

namespace Quadrille.Songsmith.Checks;

/// <summary>One row of the table of songs: a figure, its limits, and how it is written.</summary>
/// <param name="Grows">Every song of the story must have more of it than the one before.</param>
public sealed record Figure(
    string Name, Func<SongReport, double> Of, double Least = double.MinValue, double Most = double.MaxValue, string Format = "0.0", bool Grows = false)
{
    /// <summary>What stands in the table where a number would say too little.</summary>
    public Func<SongReport, string>? Text { get; init; }

    /// <summary>Why it has no limits, where one would expect them.</summary>
    public string Reason { get; init; } = "";

    /// <summary>What a fault adds, where the figure alone leaves its reader searching.</summary>
    public Func<SongReport, string>? Cure { get; init; }

    public string Limits => Reason.Length > 0 ? Reason : Grows ? "grows"
        : Least == double.MinValue && Most == double.MaxValue ? ""
        : Least == double.MinValue ? $"up to {Write(Most)}"
        : Most == double.MaxValue ? $"from {Write(Least)}"
        : $"{Write(Least)} to {Write(Most)}";

    public string Show(SongReport report) => Text?.Invoke(report) ?? Write(Math.Round(Of(report), 3));

    public bool IsRight(SongReport report) => Math.Round(Of(report), 3) >= Least && Math.Round(Of(report), 3) <= Most;

    private string Write(double value) => value.ToString(Format, CultureInfo.InvariantCulture);
}
