/*
 * Two tables say which numbers are drawn from a SongReport and between which limits they must lie.
 * SongCheck judges OfScore once the score is measured, and OfSound only after the tracks and
 * charts have been gone through. A figure's name is more than a heading: the score's exceptions
 * are looked up by it, so a renamed figure loses its exemption. Limits include their ends and are
 * compared after rounding to three places, so a loudness of -12.9996 counts as -13 and passes.
 */
using Quadrille.Songsmith.Charts;

namespace Quadrille.Songsmith.Checks;

/// <summary>All that is asked of a song, in the order of the table.</summary>
public static class Figures
{
    /// <summary>
    /// The rows for each difficulty use its place in Difficulty.All as index into Hands, so
    /// CheckScore has to fill Hands in that same order before these are read. Rows that grow carry
    /// no limits of their own, and IsRight alone never compares one song with another. Without a
    /// worst moment, the product with 1000 is null and the figure becomes 0.
    /// </summary>
    public static readonly Figure[] OfScore =
    [
        new("plan", report => report.Form.Plan.Length) { Text = report => report.Form.Plan },
        new("keys", report => report.Form.KeyCount, 2, Format: "0") { Text = report => report.Form.Keys },
        new("last refrain, % new", report => report.Form.Changed, 25, Format: "0"),
        new("band alone, s", report => report.Singing.LongestAlone, 2, 8),
        new("band between, s", report => report.Singing.LongestBreak, 2, 8),
        new("both together, s", report => report.Singing.Together, 2),
        new("a turn, s", report => report.Singing.Turn, 0, 4),
        new("before an answer, s", report => report.Singing.Answer, 0.2, 0.5, "0.00") { Cure = _ => "counted where one singer stops and the other begins" },
        new("longest line, s", report => report.Singing.LongestLine, 0, 6),
        new("held notes, %", report => report.Singing.Held, 12, Format: "0"),
        new("quick notes, %", report => report.Singing.Quick, Most: 45, Format: "0"),
        new("slides, %", report => report.Singing.Slides, 3, 8),
        new("accents, %", report => report.Singing.Accents, 3, 8),
        new("first own note, s", report => report.Hands.Max(hand => hand.First), 0, 6),
        new("longest wait, s", report => report.Hands.Max(hand => hand.LongestWait), 0, 8),
        new("waiting, %", report => report.Hands[^1].Waited, 0, 40, "0"),
        new("moments off bar, ms", report => 1000 * report.WorstMoment?.Miss ?? 0, 0, 20, "0") { Cure = report => $"{report.WorstMoment}" },
        .. Difficulty.All.SelectMany((difficulty, i) => new Figure[]
        {
            new($"{difficulty.Name}: notes a second", report => report.Hands[i].Notes, Format: "0.00", Grows: true),
            new($"{difficulty.Name}: holds", report => report.Hands[i].Holds, Format: "0", Grows: true),
            new($"{difficulty.Name}: chords", report => report.Hands[i].Chords, Format: "0", Grows: difficulty != Difficulty.Easy)
            {
                Reason = difficulty == Difficulty.Easy ? "none: there the play drops what comes within 0.2 s of another note" : "",
            },
        }),
    ];

    /// <summary>
    /// Sound has to be set before most of these are read, or they fail on null. The onset limit of
    /// 21 ms matches SongCheck's OnsetReach, so change both together.
    /// </summary>
    public static readonly Figure[] OfSound =
    [
        new("length, s", report => report.Sound!.Seconds, 60, 100),
        new("silence at the end, s", report => report.Sound!.EndSilence, 0, 1),
        new("loudness, LUFS", report => report.Sound!.Loudness, -15, -13),
        new("peak, dB", report => report.Sound!.Peak, Most: -1),
        new("voices over band, dB", report => report.Sound!.VoicesAbove, -2, 0),
        new("phrases differ, dB", report => report.Sound!.PhraseSpread, 1.5, 4) { Cure = _ => "counted in phrases that one singer sings alone" },
        new("thinnest second, dB", report => report.Sound!.Thinnest, Most: -6),
        new("singers apart, dB", report => report.Sound!.Apart, 5),
        new("onsets, ms", report => report.WorstOnset * 1000, 0, 21, "0"),
        new("size, MB", report => report.Megabytes, 0, 4),
    ];
}
