namespace Quadrille.Songsmith.Scores;

/// <summary>A tonic and its scale; melodies are written as degrees of it.</summary>
public sealed record Key(int Tonic, int[] Scale)
{
    private static readonly Dictionary<string, int[]> Scales = new()
    {
        ["major"] = [0, 2, 4, 5, 7, 9, 11],
        ["minor"] = [0, 2, 3, 5, 7, 8, 10],
        ["dorian"] = [0, 2, 3, 5, 7, 9, 10],
        ["phrygian"] = [0, 1, 3, 5, 7, 8, 10],
        ["lydian"] = [0, 2, 4, 6, 7, 9, 11],
        ["mixolydian"] = [0, 2, 4, 5, 7, 9, 10],
        ["harmonic"] = [0, 2, 3, 5, 7, 8, 11],
        ["freygish"] = [0, 1, 4, 5, 7, 8, 10],
    };

    /// <summary>Reads "D minor".</summary>
    public static Key Read(string text)
    {
        var words = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        if (words.Length != 2 || !Scales.TryGetValue(words[1], out var scale))
            throw new FormatException($"\"{text}\" is no key. Write a note and one of: {string.Join(", ", Scales.Keys)}.");
        return new Key(Pitch.ReadClass(words[0], out _), scale);
    }

    /// <summary>Semitones above the tonic; degree 0 is the tonic, 7 its octave, -1 the degree below.</summary>
    public int Semitones(int degree)
    {
        var octave = (int)Math.Floor(degree / 7.0);
        return Scale[degree - octave * 7] + 12 * octave;
    }
}
