/*
 * Copies the glyphs from the space up to code 127, and one disc, out of a glyph atlas into a table
 * indexed by character code. The constructor does all the looking up, so Draw needs one array read
 * a letter. Draw takes every letter from Page, the texture that holds the disc, so the letters
 * must lie on that page too.
 */
using Microsoft.Xna.Framework;
using Microsoft.Xna.Framework.Graphics;
using Quadrille.Desktop.Drawing;
using Quadrille.Engine;
using Color = Microsoft.Xna.Framework.Color;

namespace Quadrille.Bench;

/// <summary>The letters and the disc of the game's own glyph page, in a table that is as quick to read as can be.</summary>
internal sealed class BareFont
{
    private readonly BareGlyph[] glyphs = new BareGlyph[128];

    public BareFont(FontFile font, GlyphAtlas atlas, CardTextures textures)
    {
        for (var letter = ' '; letter < glyphs.Length; letter++)
        {
            var glyph = font.FindGlyph(letter);
            var picture = atlas.Get(new GlyphKey(font, glyph, Show.TextSize, shift: 0, outline: 0));
            // Glyph pictures have y up and the window has y down: a top 20 above the baseline
            // becomes -20, so Draw's place is on the baseline.
            var offset = new Vector2(picture.Min.X, -picture.Max.Y);
            glyphs[letter] = new BareGlyph(picture.Texture == null ? default : AreaOf(picture), offset, font.AdvanceOf(glyph) * Show.TextSize);
        }
        var disc = atlas.GetDisc(Show.SpriteRadius);
        Disc = AreaOf(disc);
        Page = textures.Get(disc.Texture!);
    }

    public Texture2D Page { get; }

    public Rectangle Disc { get; }

    public void Draw(SpriteBatch batch, ReadOnlySpan<char> text, Vector2 place, Color color)
    {
        foreach (var letter in text)
        {
            ref readonly var glyph = ref glyphs[letter];
            batch.Draw(Page, place + glyph.Offset, glyph.Area, color);
            place.X += glyph.Advance;
        }
    }

    private static Rectangle AreaOf(GlyphPicture picture)
    {
        var (texture, size) = (picture.Texture!, picture.Max - picture.Min);
        // Rounding keeps a product such as 255.99998 from losing a texel to the cast.
        return new Rectangle((int)MathF.Round(picture.UvMin.X * texture.Width), (int)MathF.Round(picture.UvMin.Y * texture.Height), (int)size.X, (int)size.Y);
    }

    private readonly record struct BareGlyph(Rectangle Area, Vector2 Offset, float Advance);
}
