/*
 * Places a TextBlock in the world, with the object's origin at the centre of the block's box. The
 * properties and setters pass straight through to the block, which holds all the text's state;
 * Bounds and Draw both shift by half the box and have to stay in step.
 */
using System.Numerics;

namespace Quadrille.Engine;

/// <summary>A text that stands in the world.</summary>
public sealed class TextRenderer : Renderer
{
    private readonly TextBlock block = new() { Size = 0.4f, MinSize = 0.1f };

    /// <summary>All further looks of the text. Measures are world units.</summary>
    public TextBlock Block => block;

    public string Content
    {
        get => block.Content;
        set => block.Content = value;
    }

    public Font Font
    {
        get => block.Font;
        set => block.Font = value;
    }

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

    /// <summary>
    /// The space left in the box is shared out by the alignment. With a box of 4 by 2, a text of 2
    /// by 1 and both shares 0.5, the corner is (1, 0.5) - (2, 1) = (-1, -0.5).
    /// </summary>
    public override Bounds Bounds
    {
        get
        {
            var size = block.PreferredSize;
            var corner = (block.Box - size) * new Vector2(block.Align.Across(), block.Align.Up()) - block.Box / 2;
            return Bounds.Of(corner, corner + size, Transform.WorldMatrix);
        }
    }

    public void SetNumber(int number) => block.Set(number);

    public void SetText(ReadOnlySpan<char> text) => block.Set(text);

    public void SetText(ref NumberText text) => block.Set(ref text);

    internal override void Draw(DrawList list)
    {
        // Pixels to one world unit: a screen 1920 high and an orthographic size of 5 give 192.
        // Without a main camera the size counts as 1.
        var pixels = World.Screen.Height / (2 * (Camera.Main?.OrthographicSize ?? 1));
        var matrix = Matrix3x2.CreateTranslation(-block.Box / 2) * Sheet;
        block.Draw(list, new DrawState(Texture.White, DrawSpace.World, Mask), matrix, pixels, pixels, Color, Color.White);
    }
}
