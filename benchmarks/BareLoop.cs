/*
 * Draws the tinted discs and the changing numbers of Show straight through one SpriteBatch. Discs
 * and letters share the font's page, so the batch never has to change textures. Place, tint and
 * number follow from the frame counter alone, which moves on only after all is drawn.
 */
using System.Globalization;
using Microsoft.Xna.Framework;
using Microsoft.Xna.Framework.Graphics;

namespace Quadrille.Bench;

/// <summary>The fastest plain MonoGame that we can write: one pass, one texture, nothing allocated. The engine is measured against it.</summary>
internal sealed class BareLoop(GraphicsDevice device, BareFont font)
{
    private readonly SpriteBatch batch = new(device);
    /// <summary>
    /// Room for the longest int, -2147483648 with its sign, so formatting needs no string.
    /// </summary>
    private readonly char[] digits = new char[11];
    private int frame;

    public void DrawFrame()
    {
        var time = frame / 60f;
        device.Clear(Color.Black);
        batch.Begin();
        for (var i = 0; i < Show.Sprites; i++)
        {
            var corner = Show.PlaceOf(i, time) - new System.Numerics.Vector2(font.Disc.Width / 2f);
            batch.Draw(font.Page, corner, font.Disc, new Color(Show.TintOf(i, time)));
        }
        for (var i = 0; i < Show.Texts; i++)
        {
            Show.NumberOf(i, frame).TryFormat(digits, out var length, default, CultureInfo.InvariantCulture);
            font.Draw(batch, digits.AsSpan(0, length), Show.PlaceOfText(i), Color.White);
        }
        batch.End();
        frame++;
    }
}
