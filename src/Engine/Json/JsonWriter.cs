/*
 * Turns a row of a JsonTree, with everything below it, back into JSON text without spaces between
 * the tokens. Write starts WriteValue, which picks the form by the row's kind; containers go
 * through WriteChildren, which calls WriteValue again for their children. The pieces collect in
 * one StringBuilder.
 */
using System.Globalization;
using System.Text;

namespace Quadrille.Engine;

/// <summary>Writes a parsed value as compact JSON.</summary>
internal sealed class JsonWriter(JsonTree tree)
{
    /// <summary>
    /// Nothing empties it, so a second Write on the same writer would return the first text as
    /// well.
    /// </summary>
    private readonly StringBuilder output = new();

    public string Write(int row)
    {
        WriteValue(row);
        return output.ToString();
    }

    private void WriteValue(int row)
    {
        switch (tree.KindOf(row))
        {
            case JsonKind.Object:
                WriteChildren(row, '{', '}');
                break;
            case JsonKind.Array:
                WriteChildren(row, '[', ']');
                break;
            // A bare word that is no number comes here too and gains its quotes.
            case JsonKind.String:
                WriteString(tree.TextOf(row));
                break;
            case JsonKind.Number:
                // The result can be ignored: KindOf gives Number only after the same TryRead has
                // succeeded on this text.
                JsonNumber.TryRead(tree.TextOf(row), out var number);
                output.Append(number.ToString("G15", CultureInfo.InvariantCulture));
                break;
            default:
                output.Append(tree.TextOf(row));
                break;
        }
    }

    private void WriteChildren(int row, char first, char last)
    {
        output.Append(first);
        for (var position = 0; position < tree.CountOf(row); position++)
        {
            if (position > 0)
                output.Append(',');
            var child = tree.ChildRow(row, position);
            if (first == '{')
            {
                // An object's key is in the row before its value: with the first row at 10,
                // position 1 gives value row 13 and key row 12.
                WriteString(tree.TextOf(child - 1));
                output.Append(':');
            }
            WriteValue(child);
        }
        output.Append(last);
    }

    private void WriteString(ReadOnlySpan<char> text)
    {
        output.Append('"');
        foreach (var letter in text)
        {
            _ = letter switch
            {
                '\\' or '"' => output.Append('\\').Append(letter),
                '\t' => output.Append("\\t"),
                '\n' => output.Append("\\n"),
                '\r' => output.Append("\\r"),
                '\b' => output.Append("\\b"),
                '\f' => output.Append("\\f"),
                < ' ' => output.Append(CultureInfo.InvariantCulture, $"\\u{(int)letter:X4}"),
                _ => output.Append(letter),
            };
        }
        output.Append('"');
    }
}
