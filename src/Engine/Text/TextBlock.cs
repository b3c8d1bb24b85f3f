using System.Globalization;
using System.Numerics;

namespace Quadrille.Engine;

/// <summary>A text with its looks, ready to be measured and drawn anywhere.</summary>
/// <remarks>Letters are arranged when the text or its measures change, and painted when their size on the screen does.</remarks>
public sealed class TextBlock : ICopied
{
    private char[] characters = [];
    private int length;
    private string? asString = "";
    private Font? font;
    private float size = 40;
    private float minSize = 12;
    private float lineSpacing = 1;
    private bool wraps;
    private bool fitsBox;
    private bool hasTags = true;
    private TextAlign align;
    private Vector2 box;
    private Outline outline;
    private Outline outerOutline;
    private float fittedSize;
    private Vector2 preferredSize;
    private bool isArranged;
    private int shownLength = int.MaxValue;
    private TextLayout layout = new();
    private TextPicture picture = new();

    public string Content
    {
        get => asString ??= new string(Characters);
        set
        {
            Set(value);
            asString = value;
        }
    }

    public ReadOnlySpan<char> Characters => characters.AsSpan(0, length);

    public Font Font
    {
        get => font ??= Fonts.Body;
        set => Change(ref font, value);
    }

    /// <summary>How many characters are drawn, colour tags counted. The others keep their room, so nothing moves while a text is typed.</summary>
    /// <remarks>Whoever sets a text shows all of it.</remarks>
    public int ShownLength
    {
        get => Math.Min(shownLength, length);
        set
        {
            if (shownLength == value)
                return;
            shownLength = value;
            picture.Forget();
        }
    }

    /// <summary>Size of the font in the units of the place where the text stands.</summary>
    public float Size
    {
        get => size;
        set => Change(ref size, value);
    }

    /// <summary>Makes the letters smaller, down to <see cref="MinSize"/>, until the text fits into its box with its words whole.</summary>
    public bool FitsBox
    {
        get => fitsBox;
        set => Change(ref fitsBox, value);
    }

    public float MinSize
    {
        get => minSize;
        set => Change(ref minSize, value);
    }

    /// <summary>Distance of the lines in line heights of the font.</summary>
    public float LineSpacing
    {
        get => lineSpacing;
        set => Change(ref lineSpacing, value);
    }

    /// <summary>Breaks lines that are longer than the box is wide.</summary>
    public bool Wraps
    {
        get => wraps;
        set => Change(ref wraps, value);
    }

    /// <summary>False shows colour tags as they are written, as a text field must.</summary>
    public bool HasTags
    {
        get => hasTags;
        set => Change(ref hasTags, value);
    }

    public TextAlign Align
    {
        get => align;
        set => Change(ref align, value);
    }

    /// <summary>Width and height of the box; a text without one stands at its middle.</summary>
    public Vector2 Box
    {
        get => box;
        set => Change(ref box, value);
    }

    /// <summary>The line around the letters.</summary>
    public Outline Outline
    {
        get => outline;
        set => Change(ref outline, value);
    }

    /// <summary>A second line around the first, as cut paper has it.</summary>
    public Outline OuterOutline
    {
        get => outerOutline;
        set => Change(ref outerOutline, value);
    }

    /// <summary>The size at which the text is drawn, after fitting it to its box.</summary>
    public float FittedSize
    {
        get
        {
            Arrange();
            return fittedSize;
        }
    }

    /// <summary>Width and height that the text takes up at its full size.</summary>
    public Vector2 PreferredSize
    {
        get
        {
            Arrange();
            return preferredSize;
        }
    }

    /// <summary>How many lines there are, those counted that were broken.</summary>
    public int LineCount => Layout.Lines.Count;

    internal TextLayout Layout
    {
        get
        {
            Arrange();
            return layout;
        }
    }

    /// <summary>Changes the text without allocating.</summary>
    public void Set(ReadOnlySpan<char> text)
    {
        ShownLength = int.MaxValue;
        if (text.SequenceEqual(Characters))
            return;
        // Letters whose marks stand apart, as some file systems write them, have no glyphs of their own.
        if (text.ContainsAnyInRange('\u0300', '\u036F'))
            text = new string(text).Normalize();
        if (characters.Length < text.Length)
            characters = new char[Math.Max(text.Length, characters.Length * 2)];
        text.CopyTo(characters);
        length = text.Length;
        asString = null;
        isArranged = false;
    }

    public void Set(ref NumberText text)
    {
        Set(text.Written);
        text.Release();
    }

    public void Set(int number)
    {
        Span<char> digits = stackalloc char[11];
        number.TryFormat(digits, out var count, default, CultureInfo.InvariantCulture);
        Set(digits[..count]);
    }

    /// <summary>What the letters of a line cover, from its foot to the head of a capital, seen from the box's lower left corner.</summary>
    public Bounds InkOf(int line)
    {
        Arrange();
        var start = StartOf(line);
        return new Bounds(start, start + new Vector2(layout.Lines[line].Width, Font.CapHeight) * fittedSize);
    }

    /// <summary>Where the left edge of a letter stands in the box, seen from its lower left corner.</summary>
    /// <param name="index">Place in the written text; its length for the end.</param>
    internal Vector2 PlaceOf(int index)
    {
        Arrange();
        for (var i = 0; i < layout.Lines.Count; i++)
        {
            var line = layout.Lines[i];
            for (var at = line.First; at < line.End; at++)
            {
                if (layout.Letters[at].Index >= index)
                    return StartOf(i) + new Vector2(layout.Letters[at].X * fittedSize, 0);
            }
        }
        var last = layout.Lines.Count - 1;
        var end = layout.Lines[last].End > layout.Lines[last].First ? layout.Letters[^1].X + layout.Letters[^1].Advance : 0;
        return StartOf(last) + new Vector2(end * fittedSize, 0);
    }

    /// <summary>Where the first letter of a line stands on the line, seen from the box's lower left corner.</summary>
    internal Vector2 StartOf(int line)
    {
        var lineHeight = Font.LineHeight * lineSpacing * fittedSize;
        var top = lineHeight * layout.Lines.Count + (box.Y - lineHeight * layout.Lines.Count) * align.Up();
        var aboveCapitals = (lineHeight - Font.CapHeight * fittedSize) / 2;
        return new Vector2(
            (box.X - layout.Lines[line].Width * fittedSize) * align.Across(),
            top - lineHeight * line - aboveCapitals - Font.CapHeight * fittedSize);
    }

    /// <param name="state">What to draw with; the picture comes from here.</param>
    /// <param name="matrix">From the box, seen from its lower left corner, to where it is drawn.</param>
    /// <param name="pixels">Pixels of the screen to one unit of that place.</param>
    /// <param name="usualScale">Pixels to one unit of the text when nothing scales it.</param>
    /// <param name="color">That of the letters. Its alpha counts for outlines and coloured words, too: a text fades as one.</param>
    internal void Draw(DrawList list, in DrawState state, in Matrix3x2 matrix, float pixels, float usualScale, Color color, Color tint)
    {
        tint = tint.WithAlpha(tint.A * color.A);
        if (length == 0 || tint.A <= 0)
            return;
        Arrange();
        picture.Draw(this, list, state, matrix, pixels, usualScale, color.WithAlpha(1), tint);
    }

    object ICopied.CopyFor(Func<object?, object?> translate)
    {
        var copy = (TextBlock)MemberwiseClone();
        copy.characters = Characters.ToArray();
        copy.layout = new TextLayout();
        copy.picture = new TextPicture();
        copy.isArranged = false;
        return copy;
    }

    private void Change<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        field = value;
        isArranged = false;
    }

    private void Arrange()
    {
        if (isArranged)
            return;
        preferredSize = MeasureAt(size);
        fittedSize = fitsBox && (layout.SplitsWord || !IsInBox(preferredSize)) ? Fit() : size;
        isArranged = true;
        picture.Forget();
    }

    /// <summary>The largest size at which the text fits.</summary>
    private float Fit()
    {
        // Steps keep the number of sizes small in which letters get painted.
        if (!wraps)
            return Math.Max(minSize, MathF.Floor(size * Math.Min(box.X / preferredSize.X, box.Y / preferredSize.Y) * 4) / 4);
        var fitting = Shrink(maySplit: false);
        // Letters aren't made tiny for a word that is too long even so.
        return layout.SplitsWord ? Shrink(maySplit: true) : fitting;
    }

    private float Shrink(bool maySplit)
    {
        var fitting = size;
        while ((!IsInBox(MeasureAt(fitting)) || (layout.SplitsWord && !maySplit)) && fitting > minSize)
            fitting = Math.Max(minSize, fitting * 0.95f);
        return fitting;
    }

    private bool IsInBox(Vector2 measure) => measure.X <= box.X && measure.Y <= box.Y;

    private Vector2 MeasureAt(float letterSize)
    {
        layout.Arrange(Characters, Font, hasTags, wraps ? box.X / letterSize : float.PositiveInfinity);
        return new Vector2(layout.Width, layout.Lines.Count * Font.LineHeight * lineSpacing) * letterSize;
    }
}
