namespace Quadrille.Songsmith.Charts;

/// <summary>How much of what is sung has to be played.</summary>
/// <param name="First">What the first song of the story asks for; the others lie evenly between it and the last one.</param>
/// <param name="ShortestGap">Seconds between two notes of a phrase.</param>
/// <param name="AfterHold">Seconds between the end of a hold and the next note.</param>
/// <param name="ChordRoom">Seconds around a chord in which its lanes stay free.</param>
/// <param name="SpeedField">Field of the song record that says how fast notes fall.</param>
public sealed record Difficulty(string Name, Demand First, Demand Last, double ShortestGap, double AfterHold, double ChordRoom, string SpeedField)
{
    /// <summary>No chords: on easy the play leaves out whatever comes within 0.2 s of another note.</summary>
    public static readonly Difficulty Easy = new("easy", new(1.1, 7, 0), new(1.75, 18, 0), 0.36, 0.26, double.MaxValue, "speedMultipleEasy");
    public static readonly Difficulty Normal = new("normal", new(1.7, 8, 1), new(3.1, 19, 12), 0.17, 0.2, 0.3, "speedMultiple");

    /// <summary>Every sung note is played, so how many come in a second is up to the tune.</summary>
    public static readonly Difficulty Hard = new("hard", new(2.4, 9, 3), new(4.5, 20, 25), 0, 0.12, 0.19, "speedMultipleHard");

    public static readonly Difficulty[] All = [Easy, Normal, Hard];

    public Demand DemandOf(double order) => Demand.Between(First, Last, order);
}
