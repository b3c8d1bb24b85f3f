using System.Numerics;

namespace Quadrille.Engine;

/// <summary>A text in a rectangle. <see cref="Block"/> holds its rarer looks.</summary>
public sealed class Text : Widget, ILayoutPart
{
    private readonly TextBlock block = new();
    [NotCopied] private LayoutPass? layout;
    private bool setsRect;

    public TextBlock Block => block;

    public string Content
    {
        get => block.Content;
        set => block.Content = value;
    }

    /// <summary>One of <see cref="Fonts"/>.</summary>
    public Font Font
    {
        get => block.Font;
        set => block.Font = value;
    }

    /// <summary>Size of the font in canvas units.</summary>
    public float Size
    {
        get => block.Size;
        set => block.Size = value;
    }

    public TextAlign Align
    {
        get => block.Align;
        set => block.Align = value;
    }

    public Color OutlineColor
    {
        get => block.Outline.Color;
        set => block.Outline = block.Outline with { Color = value };
    }

    public float OutlineWidth
    {
        get => block.Outline.Width;
        set => block.Outline = block.Outline with { Width = value };
    }

    /// <summary>Makes the letters smaller, down to <see cref="MinSize"/>, until the text fits into the rectangle.</summary>
    public bool FitBox
    {
        get => block.FitsBox;
        set => block.FitsBox = value;
    }

    public float MinSize
    {
        get => block.MinSize;
        set => block.MinSize = value;
    }

    /// <summary>Breaks lines that are longer than the rectangle is wide.</summary>
    public bool Wrap
    {
        get => block.Wraps;
        set => block.Wraps = value;
    }

    /// <summary>Gives the rectangle the size of the text whenever that changes: its height when lines are broken, otherwise both.</summary>
    public bool SetsRect
    {
        get => setsRect;
        set
        {
            setsRect = value;
            if (IsWorking)
                JoinLayout();
        }
    }

    /// <summary>Width and height that the text takes up at its full size.</summary>
    public Vector2 PreferredSize
    {
        get
        {
            block.Box = Rect.Size;
            return block.PreferredSize;
        }
    }

    int ILayoutPart.Depth { get; set; }

    /// <summary>Shows a number without allocating.</summary>
    public void SetNumber(int number) => block.Set(number);

    /// <summary>Changes the text without allocating.</summary>
    public void SetText(ReadOnlySpan<char> text) => block.Set(text);

    /// <summary>Writes values into the text without allocating: <c>SetText($"Score:{score}")</c>.</summary>
    public void SetText(ref NumberText text) => block.Set(ref text);

    void ILayoutPart.FitSelf()
    {
        Rect.Size = Wrap ? Rect.Size with { Y = PreferredSize.Y } : PreferredSize;
    }

    void ILayoutPart.PlaceChildren()
    {
    }

    internal override void Draw(in WidgetPainter painter, in Inheritance inheritance)
    {
        block.Box = Rect.Size;
        var matrix = Matrix3x2.CreateTranslation(Rect.LocalMin) * WidgetPainter.MatrixOf(this, inheritance);
        var canvas = inheritance.Canvas;
        block.Draw(painter.List, painter.StateFor(Texture.White, inheritance), matrix, canvas.PixelsPerWorldUnit, canvas.PixelsPerUnit, Color, inheritance.Tint);
    }

    protected override void OnEnable() => JoinLayout();

    protected override void OnDisable() => LeaveLayout();

    private void JoinLayout()
    {
        LeaveLayout();
        if (!setsRect)
            return;
        layout = Canvas?.Layout;
        layout?.Add(this);
    }

    private void LeaveLayout()
    {
        layout?.Remove(this);
        layout = null;
    }
}
