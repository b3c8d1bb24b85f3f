/*
 * Builds a JSON object by hand: the id first, then the score's record lines in their order, then
 * both icons from the names of player and opponent.
 */
using System.Globalization;
using Quadrille.Songsmith.Scores;

namespace Quadrille.Songsmith;

/// <summary>Writes the song record out of the score's "record" lines.</summary>
public static class RecordWriter
{
    public static string Write(SongScore score)
    {
        IEnumerable<string> lines =
        [
            $"\"id\": \"{score.Id}\"",
            .. score.Record.Select(line => $"\"{line.Name}\": {Value(line.Text)}"),
            $"\"myCharacterIcon\": \"characters/{score.Player}/sheet#icon\"",
            $"\"opCharacterIcon\": \"characters/{score.Opponent}/sheet#icon\"",
        ];
        return "{\n  " + string.Join(",\n  ", lines) + "\n}\n";
    }

    /// <summary>
    /// true, false and numbers such as 1.5 go out bare, the rest in quotes.
    /// </summary>
    private static string Value(string text) =>
        text is "true" or "false" || double.TryParse(text, CultureInfo.InvariantCulture, out _) ? text : $"\"{text}\"";
}
