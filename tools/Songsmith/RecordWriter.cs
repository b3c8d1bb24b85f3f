using System.Globalization;
using Quadrille.Songsmith.Scores;

namespace Quadrille.Songsmith;

/// <summary>Writes the song record out of the score's "record" lines.</summary>
public static class RecordWriter
{
    public static string Write(SongScore score) =>
        "{\n" + string.Join(",\n", new[] { $"  \"id\": \"{score.Id}\"" }.Concat(score.Record.Select(line => $"  \"{line.Name}\": {Value(line.Text)}"))) + "\n}\n";

    private static string Value(string text) =>
        text is "true" or "false" || double.TryParse(text, CultureInfo.InvariantCulture, out _) ? text : $"\"{text}\"";
}
