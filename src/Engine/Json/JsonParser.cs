/*
 * Reads the text from left to right: ReadNext takes one bracket, mark, string or word at a time
 * and advances at. The fields key and value hold the unfinished entry of the innermost open
 * container; a comma or closing bracket moves them to waiting, which all open containers share as
 * a stack. Closing a container hands its rows to the tree and makes the result a value of the
 * container around it. An instance serves one Parse, since its fields aren't reset.
 */
using System.Globalization;
using System.Text;

namespace Quadrille.Engine;

/// <summary>Turns a text into a <see cref="JsonTree"/> in one pass and without recursion.</summary>
/// <remarks>Of several values that follow each other without a comma the last one counts.</remarks>
internal sealed class JsonParser(string text)
{
    /// <summary>Far beyond any real file; damaged ones nest without end.</summary>
    private const int MaxDepth = 200;

    /// <summary>Places in the text must fit into a <see cref="JsonRow"/>.</summary>
    private const int MaxLength = 1 << 27;

    private readonly JsonTree tree = new(text);
    private readonly Stack<OpenContainer> open = new();
    /// <summary>
    /// Each open container owns the rows from its FirstWaiting on. In [1,[2,3]] the inner array
    /// starts at 1, and its closing cuts the count from 3 back to 1 before its own row is added
    /// there.
    /// </summary>
    private JsonRow[] waiting = new JsonRow[64];
    private int waitingCount;
    private OpenContainer container = new(RowKind.Array, 0);
    private JsonRow? key;
    private JsonRow? value;
    private int at;

    private bool AwaitsKey => container.Kind == RowKind.Object && key == null;

    public JsonNode Parse()
    {
        if (text.Length > MaxLength)
            throw Fault($"it has more than {MaxLength} letters");
        while (at < text.Length)
            ReadNext();
        while (open.Count > 0)
            CloseContainer();
        return tree.Finish(value ?? tree.Decode(""));
    }

    private void ReadNext()
    {
        switch (text[at])
        {
            case '{':
                OpenNext(RowKind.Object);
                break;
            case '[':
                OpenNext(RowKind.Array);
                break;
            // Either bracket closes the innermost container, whichever kind opened it.
            case '}' or ']':
                CloseContainer();
                at++;
                break;
            case ',':
                FinishValue();
                at++;
                break;
            case ':' when AwaitsKey:
                TakeKey();
                at++;
                break;
            case '"':
                ReadString();
                break;
            case '/' when IsComment(at):
                SkipLine();
                break;
            case var blank when char.IsWhiteSpace(blank):
                at++;
                break;
            default:
                ReadWord();
                break;
        }
    }

    private void OpenNext(RowKind kind)
    {
        if (open.Count == MaxDepth)
            throw Fault($"it nests deeper than {MaxDepth} levels");
        // The key is kept with the outer container, because the inner one needs the field for its
        // own members; CloseContainer brings it back.
        open.Push(container with { Key = key });
        container = new OpenContainer(kind, waitingCount);
        (key, value) = (null, null);
        at++;
    }

    private void CloseContainer()
    {
        if (open.Count == 0)
            throw Fault("more brackets close than open");
        FinishValue();
        var children = waiting.AsSpan(container.FirstWaiting, waitingCount - container.FirstWaiting);
        if (container.Kind == RowKind.Object)
            children = JsonMembers.DropRepeated(tree, children);
        var closed = tree.Close(container.Kind, children);
        waitingCount = container.FirstWaiting;
        container = open.Pop();
        (key, value) = (container.Key, null);
        SetValue(closed);
    }

    /// <summary>Adds the value, if there is one, to its container. A member needs a key, too.</summary>
    private void FinishValue()
    {
        // What follows the outermost value is no part of it.
        if (open.Count == 0)
            return;
        // In an object a value without a key is dropped, so its rows come in pairs, as
        // DropRepeated needs. [1,,2] gives two elements, since the empty place holds no value.
        if (value is { } finished && !AwaitsKey)
        {
            if (waitingCount + 2 > waiting.Length)
                Array.Resize(ref waiting, waiting.Length * 2);
            if (key is { } name)
                waiting[waitingCount++] = name;
            waiting[waitingCount++] = finished;
        }
        (key, value) = (null, null);
    }

    private void SetValue(JsonRow next)
    {
        // Once a whole container stands outermost, a loose word or string after it is ignored.
        if (open.Count > 0 || value is not { IsContainer: true })
            value = next;
    }

    private void TakeKey()
    {
        // A container can't be a name: key stays null, and a value after the colon still lacks its
        // key.
        if (value is { IsContainer: false } name)
            key = name.AsKey();
        value = null;
    }

    /// <summary>
    /// Blanks and line breaks don't end a word; only trailing ones are cut. Each letter that ends a
    /// word has its own case in ReadNext, so at least one letter is taken here and the loop moves
    /// on.
    /// </summary>
    private void ReadWord()
    {
        var start = at;
        while (at < text.Length && !EndsWord(text[at]))
            at++;
        SetValue(new JsonRow(RowKind.Word, start, text.AsSpan(start, at - start).TrimEnd().Length));
    }

    /// <summary>
    /// A colon ends a word only where a key is due: in {time: 12:30} the value is 12:30.
    /// </summary>
    private bool EndsWord(char letter) => letter switch
    {
        >= '0' and <= '9' or '.' => false,
        ',' or '"' or '[' or ']' or '{' or '}' => true,
        ':' => AwaitsKey,
        '/' => IsComment(at),
        _ => false,
    };

    private void ReadString()
    {
        var start = ++at;
        var length = text.AsSpan(start).IndexOfAny('"', '\\');
        if (length < 0)
            throw Fault("a quote stays open");
        at += length;
        if (text[at] == '\\')
        {
            SetValue(tree.Decode(ReadEscaped(start)));
            return;
        }
        at++;
        SetValue(new JsonRow(RowKind.String, start, length));
    }

    private string ReadEscaped(int start)
    {
        var output = new StringBuilder().Append(text, start, at - start);
        // ReadLetter takes an escaped quote together with its backslash, so only a bare quote ends
        // the loop.
        while (at < text.Length && text[at] != '"')
            output.Append(ReadLetter());
        if (at >= text.Length)
            throw Fault("a quote stays open");
        at++;
        return output.ToString();
    }

    private char ReadLetter()
    {
        var letter = text[at++];
        return letter == '\\' && at < text.Length ? ReadEscape() : letter;
    }

    private char ReadEscape() => text[at++] switch
    {
        't' => '\t',
        'n' => '\n',
        'r' => '\r',
        'b' => '\b',
        'f' => '\f',
        'u' => ReadHexEscape(),
        var letter => letter,
    };

    private char ReadHexEscape()
    {
        if (at + 4 > text.Length || !ushort.TryParse(text.AsSpan(at, 4), NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out var code))
            return 'u';
        at += 4;
        return (char)code;
    }

    private bool IsComment(int place) => place + 1 < text.Length && text[place + 1] == '/';

    private void SkipLine()
    {
        var length = text.AsSpan(at).IndexOfAny('\n', '\r');
        at = length < 0 ? text.Length : at + length;
    }

    private FormatException Fault(string what) =>
        new($"This is no JSON: {what} (line {text.AsSpan(0, Math.Min(at, text.Length)).Count('\n') + 1}).");

    /// <summary>A container whose end has not come: its first child among the waiting ones, and its own key.</summary>
    private readonly record struct OpenContainer(RowKind Kind, int FirstWaiting, JsonRow? Key = null);
}
