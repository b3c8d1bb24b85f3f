namespace Quadrille.Songsmith.Scores;

/// <summary>
/// Reads a line of bars. The signs of a bar share it evenly, brackets share one place again,
/// "-" holds the sign before it, "." is silence and "*3" behind a bar plays it three times.
/// </summary>
public static class StepLine
{
    /// <summary>Places must be a multiple of this part of a quarter; a miscounted bar would limp unnoticed.</summary>
    private const int Grid = 24;

    /// <summary>Signs are parted by blanks: tunes and chords.</summary>
    public static List<Step> ReadWords(string text, double barLength, out int bars) =>
        Read(text, barLength, SplitWords, out bars);

    /// <summary>Every character is a sign, so that blanks may group them: patterns.</summary>
    public static List<Step> ReadGrid(string text, double barLength, out int bars) =>
        Read(text, barLength, SplitCharacters, out bars);

    private static List<Step> Read(string text, double barLength, Func<string, List<string>> split, out int bars)
    {
        var steps = new List<Step>();
        bars = 0;
        foreach (var written in text.Split('|', StringSplitOptions.TrimEntries))
        {
            var bar = TakeRepeats(written, out var repeats);
            List<string> signs = split(bar);
            if (signs.Count == 0)
                throw new FormatException($"An empty bar in \"{text}\": write \".\" for silence.");
            var places = CountPlaces(signs, 0, signs.Count);
            if (Math.Abs(barLength * Grid / places - Math.Round(barLength * Grid / places)) > 1e-6)
                throw new FormatException($"\"{bar.Trim()}\" has {places} places, which do not fit a bar of {barLength} quarters.");
            for (var i = 0; i < repeats; i++, bars++)
                Share(signs, 0, signs.Count, bars * barLength, barLength, steps);
        }
        return steps;
    }

    private static string TakeRepeats(string bar, out int repeats)
    {
        var star = bar.LastIndexOf('*');
        repeats = star < 0 ? 1 : int.Parse(bar[(star + 1)..]);
        return star < 0 ? bar : bar[..star];
    }

    private static void Share(List<string> signs, int first, int end, double at, double length, List<Step> steps)
    {
        var place = length / CountPlaces(signs, first, end);
        for (var i = first; i < end; i++, at += place)
        {
            if (signs[i] == "[")
            {
                var close = FindClose(signs, i);
                Share(signs, i + 1, close, at, place, steps);
                i = close;
            }
            else if (signs[i] == "-" && steps.Count > 0)
                steps[^1] = steps[^1] with { Length = at + place - steps[^1].At };
            else
                steps.Add(new Step(at, place, signs[i] == "-" ? "." : signs[i]));
        }
    }

    private static int CountPlaces(List<string> signs, int first, int end)
    {
        var places = 0;
        for (var i = first; i < end; i++, places++)
            if (signs[i] == "[")
                i = FindClose(signs, i);
        return places;
    }

    private static int FindClose(List<string> signs, int open)
    {
        var depth = 0;
        for (var i = open; i < signs.Count; i++)
        {
            depth += signs[i] == "[" ? 1 : signs[i] == "]" ? -1 : 0;
            if (depth == 0)
                return i;
        }
        throw new FormatException("A bracket is not closed.");
    }

    private static List<string> SplitWords(string bar) =>
        [.. bar.Replace("[", " [ ").Replace("]", " ] ").Split(' ', StringSplitOptions.RemoveEmptyEntries)];

    private static List<string> SplitCharacters(string bar)
    {
        var signs = new List<string>();
        foreach (var sign in bar)
        {
            if (sign is '\'' or ',' && signs.Count > 0)
                signs[^1] += sign;
            else if (sign != ' ')
                signs.Add(sign.ToString());
        }
        return signs;
    }
}
