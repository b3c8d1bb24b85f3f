using System.Text;

namespace Quadrille.Engine;

/// <summary>Puts the letters of a text side by side and breaks its lines. All measures are fractions of the text's size.</summary>
internal sealed class TextLayout
{
    private readonly List<Letter> letters = [];
    private readonly List<Line> lines = [];
    private readonly Stack<Color> colors = new();

    /// <summary>All letters in order, blanks included.</summary>
    public List<Letter> Letters => letters;

    public List<Line> Lines => lines;

    public float Width { get; private set; }

    /// <summary>A word was longer than a line.</summary>
    public bool SplitsWord { get; private set; }

    /// <param name="hasTags">False shows colour tags as they are written.</param>
    /// <param name="longestLine">Lines are broken at blanks before they get longer.</param>
    public void Arrange(ReadOnlySpan<char> text, Font font, bool hasTags, float longestLine)
    {
        letters.Clear();
        lines.Clear();
        colors.Clear();
        Width = 0;
        SplitsWord = false;
        var pen = new Pen();
        for (var i = 0; i < text.Length;)
        {
            if (hasTags && text[i] == '<' && ColorTag.Read(text[i..], out var color) is > 0 and var tagLength)
            {
                Apply(color);
                i += tagLength;
                continue;
            }
            Rune.DecodeFromUtf16(text[i..], out var rune, out var length);
            if (rune.Value == '\n')
                EndLine(ref pen, letters.Count, pen.X);
            else if (rune.Value != '\r')
                Add(ref pen, font, rune.Value, i, longestLine);
            i += length;
        }
        EndLine(ref pen, letters.Count, pen.X);
    }

    private void Apply(Color? color)
    {
        if (color is { } opened)
            colors.Push(opened);
        else
            colors.TryPop(out _);
    }

    private void Add(ref Pen pen, Font font, int letter, int index, float longestLine)
    {
        var glyph = font.Find(letter);
        var isBlank = letter is ' ' or '\t' or '\u200B';
        if (letters.Count > pen.LineStart)
            pen.X += font.KerningBetween(letters[^1].Glyph, glyph.Index);
        if (!isBlank && pen.X + glyph.Advance > longestLine && letters.Count > pen.LineStart)
            Break(ref pen);
        letters.Add(new Letter(glyph.Index, pen.X, glyph.Advance, index, colors.TryPeek(out var color) ? color : null));
        pen.X += glyph.Advance;
        if (isBlank)
            (pen.WordStart, pen.WidthBeforeWord) = (letters.Count, pen.WordEnd);
        else
            pen.WordEnd = pen.X;
    }

    /// <summary>Moves the last word to a new line, or breaks it where it stands when it fills the whole line.</summary>
    private void Break(ref Pen pen)
    {
        var hasWordBefore = pen.WordStart > pen.LineStart;
        SplitsWord |= !hasWordBefore;
        var first = hasWordBefore ? pen.WordStart : letters.Count;
        var from = first < letters.Count ? letters[first].X : pen.X;
        var x = pen.X - from;
        EndLine(ref pen, first, hasWordBefore ? pen.WidthBeforeWord : from);
        for (var i = first; i < letters.Count; i++)
            letters[i] = letters[i] with { X = letters[i].X - from };
        pen.X = pen.WordEnd = x;
    }

    private void EndLine(ref Pen pen, int end, float width)
    {
        lines.Add(new Line(pen.LineStart, end, width));
        Width = Math.Max(Width, width);
        pen = new Pen { LineStart = end, WordStart = end };
    }

    /// <summary>Where the next letter goes, and where the present line may be broken.</summary>
    private struct Pen
    {
        public float X;
        public int LineStart;
        public int WordStart;
        public float WordEnd;
        public float WidthBeforeWord;
    }
}

/// <summary>One letter on its line.</summary>
/// <param name="Index">Where it stands in the written text.</param>
/// <param name="Color">Colour of the tag around it.</param>
internal readonly record struct Letter(int Glyph, float X, float Advance, int Index, Color? Color);

/// <summary>A line as a range of letters. A line that was broken ends before its blanks.</summary>
internal readonly record struct Line(int First, int End, float Width);
