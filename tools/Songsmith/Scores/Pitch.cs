namespace Quadrille.Songsmith.Scores;

/// <summary>Note names and numbers: C4 is 60, a quarter of the way up the keyboard.</summary>
public static class Pitch
{
    private const string Letters = "C D EF G A B";

    /// <summary>Reads "Bb" at the start of a text and tells how many characters the name took.</summary>
    public static int ReadClass(string text, out int used)
    {
        var place = text.Length == 0 ? -1 : Letters.IndexOf(text[0]);
        if (place < 0 || text[0] == ' ')
            throw new FormatException($"\"{text}\" does not begin with a note name (C D E F G A B).");
        used = 1;
        for (; used < text.Length && text[used] is '#' or 'b'; used++)
            place += text[used] == '#' ? 1 : -1;
        return (place + 12) % 12;
    }

    /// <summary>Reads "F#3".</summary>
    public static int Read(string text)
    {
        var pitchClass = ReadClass(text, out var used);
        return pitchClass + 12 * (int.Parse(text[used..]) + 1);
    }

    public static double ToHertz(double note) => 440 * Math.Pow(2, (note - 69) / 12);

    /// <summary>The lowest note of this class that is not below the given one.</summary>
    public static int AtOrAbove(int pitchClass, int lowest) => lowest + ((pitchClass - lowest) % 12 + 12) % 12;
}
