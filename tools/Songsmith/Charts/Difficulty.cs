namespace Quadrille.Songsmith.Charts;

/// <summary>How much of what is sung has to be played.</summary>
/// <param name="MostPerSecond">Upper edge while somebody sings.</param>
/// <param name="ShortestGap">Seconds between two notes of a phrase.</param>
/// <param name="AfterHold">Seconds between the end of a hold and the next note.</param>
/// <param name="ChordRoom">Seconds around a chord in which its lanes stay free.</param>
/// <param name="SpeedField">Field of the song record that says how fast notes fall.</param>
public sealed record Difficulty(string Name, double MostPerSecond, double ShortestGap, double AfterHold, double ChordRoom, string SpeedField)
{
    public static readonly Difficulty Easy = new("easy", 1.7, 0.41, 0.26, double.MaxValue, "speedMultipleEasy");
    public static readonly Difficulty Normal = new("normal", 3.1, 0.19, 0.2, 0.38, "speedMultiple");
    public static readonly Difficulty Hard = new("hard", double.MaxValue, 0, 0.12, 0.19, "speedMultipleHard");

    public static readonly Difficulty[] All = [Easy, Normal, Hard];
}
