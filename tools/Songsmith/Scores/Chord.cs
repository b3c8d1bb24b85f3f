/*
 * Reads a chord name into pitch classes for root and bass and into semitones above the root, and
 * answers which tone a figure means in it. Performer builds bass lines from Figure, and Voicing
 * lays chords from Root and Tones.
 */
namespace Quadrille.Songsmith.Scores;

/// <summary>A chord by name, such as "Bbmaj7" or "F/A".</summary>
public sealed record Chord(int Root, int Bass, int[] Tones)
{
    /// <summary>
    /// Chords of one quality share the array stored here, so nobody may write into Tones.
    /// </summary>
    private static readonly Dictionary<string, int[]> Qualities = new()
    {
        [""] = [0, 4, 7],
        ["m"] = [0, 3, 7],
        ["5"] = [0, 7],
        ["dim"] = [0, 3, 6],
        ["aug"] = [0, 4, 8],
        ["sus2"] = [0, 2, 7],
        ["sus4"] = [0, 5, 7],
        ["6"] = [0, 4, 7, 9],
        ["m6"] = [0, 3, 7, 9],
        ["7"] = [0, 4, 7, 10],
        ["m7"] = [0, 3, 7, 10],
        ["maj7"] = [0, 4, 7, 11],
        ["mmaj7"] = [0, 3, 7, 11],
        ["dim7"] = [0, 3, 6, 9],
        ["m7b5"] = [0, 3, 6, 10],
        ["7sus4"] = [0, 5, 7, 10],
        ["aug7"] = [0, 4, 8, 10],
        ["add9"] = [0, 4, 7, 14],
        ["madd9"] = [0, 3, 7, 14],
        ["9"] = [0, 4, 10, 14],
        ["m9"] = [0, 3, 10, 14],
        ["maj9"] = [0, 4, 11, 14],
        ["7b9"] = [0, 4, 10, 13],
        ["7#9"] = [0, 4, 10, 15],
        ["69"] = [0, 4, 9, 14],
        ["maj7#11"] = [0, 4, 11, 18],
    };

    public static Chord Read(string name, int lift)
    {
        var parts = name.Split('/');
        var root = Pitch.ReadClass(parts[0], out var used);
        if (!Qualities.TryGetValue(parts[0][used..], out var tones))
            throw new FormatException($"\"{name}\": no chord is called \"{parts[0][used..]}\".");
        var bass = parts.Length > 1 ? Pitch.ReadClass(parts[1], out _) : root;
        // Transposes within 0 to 11; the added 12 keeps a lift down to -12 from going negative:
        // root 2 lifted by -3 gives 11.
        return new Chord((root + lift + 12) % 12, (bass + lift + 12) % 12, tones);
    }

    /// <summary>Semitones above the root of the figure 1 to 9: chord tones where the chord has them.</summary>
    public int Figure(int figure) => figure switch
    {
        1 => 0,
        2 => 2,
        3 => Nearest(4, 1),
        4 => 5,
        5 => Nearest(7, 1),
        6 => Tones.Contains(8) ? 8 : 9,
        7 => Tones.Contains(11) ? 11 : Tones.Contains(9) && !Tones.Contains(10) ? 9 : 10,
        8 => 12,
        9 => 14,
        _ => throw new FormatException($"{figure} is no figure: use 1 to 9."),
    };

    /// <summary>
    /// Returns the wanted interval unless the chord has a tone within reach: the third, 4, becomes
    /// 3 in "m" and 5 in "sus4", but stays 4 in "sus2", whose 2 is too far away.
    /// </summary>
    private int Nearest(int wanted, int reach)
    {
        var best = wanted;
        foreach (var tone in Tones)
            if (Math.Abs(tone - wanted) <= reach)
                best = tone;
        return best;
    }
}
