using System.Text;
using Quadrille.Engine;

namespace Quadrille.Game.Play.Tutorial;

/// <summary>Somebody says something.</summary>
/// <param name="Speaker">"bf" is the player's singer.</param>
/// <param name="Expression">The clip that the speaker's portrait plays; empty for any.</param>
internal readonly record struct DialogLine(string Speaker, string Expression, string Text);

/// <summary>Reads what is said in a dialogue: one line of text each time, ":speaker:expression:words" or ":speaker:words".</summary>
internal static class DialogScript
{
    /// <summary>Shorter lines are remarks that nobody says.</summary>
    public const int ShortestLine = 4;

    /// <summary>The lines as they are written; a list of entries in JSON becomes lines first.</summary>
    public static string[] ReadLines(string text)
    {
        var lines = text.StartsWith('{') ? ReadEntries(text) : text;
        return [.. lines.Split('\n').Where(static line => !string.IsNullOrWhiteSpace(line))];
    }

    /// <summary>One line without an expression makes all be read without.</summary>
    public static bool HaveExpressions(string[] lines) => Array.TrueForAll(lines, static line => line.Count(static sign => sign == ':') >= 3);

    public static DialogLine Read(string line, bool hasExpression)
    {
        var parts = line[1..].Split(':', 3);
        var words = hasExpression ? 2 : Math.Min(1, parts.Length - 1);
        return new DialogLine(parts[0], parts.Length == 3 ? parts[1] : "", parts[words]);
    }

    private static string ReadEntries(string json)
    {
        var lines = new StringBuilder();
        foreach (var entry in JsonNode.Parse(json)["dialogue"].AsArray)
            lines.Append($":{entry["portrait"].AsString}:{entry["expression"].AsString}:{entry["text"].AsString}\n");
        return lines.ToString();
    }
}
