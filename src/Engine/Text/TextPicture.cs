/*
 * Turns an arranged text into a list of glyph quads, measured in painted pixels, and replays that
 * list at each draw. Draw settles the pixel size, lets Paint refill the list when that size or the
 * atlas edition has changed, and scales the quads back to the text's place. The list holds three
 * runs, outer outline, outline and letters, in the order in which they cover each other; outerEnd
 * and outlineEnd mark where they meet.
 */
using System.Numerics;

namespace Quadrille.Engine;

/// <summary>The painted letters of one text, kept until the text or its size on the screen changes.</summary>
internal sealed class TextPicture
{
    /// <summary>Smaller letters are painted for the quarter of a pixel at which they stand, which keeps their distances even.</summary>
    private const float LargestFineSize = 40;

    private const float LargestSize = 300;

    private LetterQuad[] quads = [];
    private int count;
    private int outerEnd;
    private int outlineEnd;
    private PaintScale scale;
    private int edition = -1;
    private PixelGrid grid;

    /// <summary>
    /// Draw compares only size and edition, so a changed text shows up only after this call. It
    /// relies on no atlas edition being -1.
    /// </summary>
    public void Forget() => edition = -1;

    public void Draw(TextBlock text, DrawList list, in DrawState state, in Matrix3x2 matrix, float pixels, float usualScale, Color color, Color tint)
    {
        // The longer axis counts, so turning the text changes nothing and an uneven stretch is
        // painted for its larger side.
        var stretch = MathF.Sqrt(Math.Max(matrix.M11 * matrix.M11 + matrix.M12 * matrix.M12, matrix.M21 * matrix.M21 + matrix.M22 * matrix.M22));
        var shown = text.FittedSize * stretch * pixels;
        if (shown < 1)
            return;
        var atlas = Fonts.Shelf.Atlas;
        // Follow stands first because it must run even when the edition is stale: Paint reads
        // scale.Painted.
        if (scale.Follow(Math.Min(shown, LargestSize), Math.Min(text.FittedSize * usualScale, LargestSize)) || edition != atlas.Edition)
            Paint(text, atlas);
        var place = Matrix3x2.CreateScale(text.FittedSize / scale.Painted) * matrix;
        if (state.Space == DrawSpace.Overlay)
            grid.Settle(ref place);
        DrawQuads(list, state, place, 0, outerEnd, text.OuterOutline.Color * tint);
        DrawQuads(list, state, place, outerEnd, outlineEnd, text.Outline.Color * tint);
        DrawLetters(list, state, place, color * tint, tint);
    }

    private static void DrawQuad(DrawList list, in DrawState state, in Matrix3x2 place, in LetterQuad quad, uint color)
    {
        list.Use(state with { Texture = quad.Glyph.Texture! });
        list.Quad(place, quad.At + quad.Glyph.Min, quad.At + quad.Glyph.Max, quad.Glyph.UvMin, quad.Glyph.UvMax, color);
    }

    private void DrawQuads(DrawList list, in DrawState state, in Matrix3x2 place, int from, int to, Color color)
    {
        var packed = color.Pack();
        for (var i = from; i < to; i++)
            DrawQuad(list, state, place, quads[i], packed);
    }

    private void DrawLetters(DrawList list, in DrawState state, in Matrix3x2 place, Color color, Color tint)
    {
        var packed = color.Pack();
        // A tag's colour replaces the text's colour but still takes the tint.
        for (var i = outlineEnd; i < count; i++)
            DrawQuad(list, state, place, quads[i], quads[i].Color is { } own ? (own * tint).Pack() : packed);
    }

    private void Paint(TextBlock text, GlyphAtlas atlas)
    {
        // Stored before any glyph is fetched, so an edition that changes during painting makes the
        // next Draw paint again.
        edition = atlas.Edition;
        count = 0;
        // Outline widths are measured against Size, not FittedSize, so they shrink along with
        // fitted text. A width of 0.02 at size 0.4, painted at 40, gives 2 pixels.
        var toPixels = scale.Painted / text.Size;
        var outline = text.Outline.Width * toPixels;
        if (text.OuterOutline.Width > 0)
            PaintLetters(text, atlas, outline + text.OuterOutline.Width * toPixels);
        outerEnd = count;
        if (text.Outline.Width > 0)
            PaintLetters(text, atlas, outline);
        outlineEnd = count;
        PaintLetters(text, atlas, 0);
    }

    private void PaintLetters(TextBlock text, GlyphAtlas atlas, float outline)
    {
        var layout = text.Layout;
        var steps = scale.Painted <= LargestFineSize ? 4 : 1;
        for (var i = 0; i < layout.Lines.Count; i++)
        {
            var start = text.StartOf(i) * (scale.Painted / text.FittedSize);
            var baseline = MathF.Round(start.Y);
            for (var at = layout.Lines[i].First; at < layout.Lines[i].End; at++)
            {
                var letter = layout.Letters[at];
                // Index counts characters of the written text, tags included, and rises from line
                // to line, so the first letter beyond the limit ends the whole run.
                if (letter.Index >= text.ShownLength)
                    return;
                // With four steps 10.3 becomes 10.25: the quad stands at pixel 10 and the glyph is
                // painted for 0.25. Floor keeps that fraction at 0 or above for negative x too.
                var x = MathF.Round((start.X + letter.X * scale.Painted) * steps) / steps;
                var whole = MathF.Floor(x);
                var glyph = atlas.Get(new GlyphKey(text.Font.File, letter.Glyph, scale.Painted, x - whole, outline));
                if (glyph.Texture != null)
                    Add(new LetterQuad(glyph, new Vector2(whole, baseline), letter.Color));
            }
        }
    }

    private void Add(in LetterQuad quad)
    {
        if (count == quads.Length)
            Array.Resize(ref quads, Math.Max(16, count * 2));
        quads[count++] = quad;
    }

    private readonly record struct LetterQuad(GlyphPicture Glyph, Vector2 At, Color? Color);
}
