/*
 * Replays a finished draw list through one SpriteBatch pass. Learn does the costly part: it puts
 * quads with a depth view into perspective and turns each four corners into place, angle, scale
 * and flip. Draw then only hands these to the batch, so it can be timed alone, and it repeats the
 * picture learnt last. The array is kept between pictures, and count tells how much of it is
 * valid.
 */
using Microsoft.Xna.Framework;
using Microsoft.Xna.Framework.Graphics;
using Quadrille.Desktop.Drawing;
using Quadrille.Engine;
using Color = Microsoft.Xna.Framework.Color;

namespace Quadrille.Bench;

/// <summary>Draws a picture of the game once more with the fastest plain MonoGame that we can write: all its sprites and letters in one pass, their places known.</summary>
internal sealed class BareReplay(GraphicsDevice device, CardTextures textures)
{
    private readonly SpriteBatch batch = new(device);
    private Sprite[] sprites = [];
    private int count;

    public void Learn(DrawList picture, int height)
    {
        count = 0;
        // Four vertices make one sprite, so 400 vertices need 100 places. A new array gets 400,
        // which leaves room for larger pictures before the next allocation.
        if (sprites.Length < picture.VertexCount / 4)
            sprites = new Sprite[picture.VertexCount];
        foreach (ref readonly var part in picture.Batches)
        {
            var texture = textures.Get(part.State.Texture);
            for (var first = part.FirstVertex; first < part.FirstVertex + part.VertexCount; first += 4)
                sprites[count++] = new Sprite(texture, AsSeen(picture.Vertices.Slice(first, 4), part.State.Depth), height);
        }
    }

    public void Draw()
    {
        device.Clear(Color.Black);
        batch.Begin();
        for (var i = 0; i < count; i++)
        {
            ref readonly var sprite = ref sprites[i];
            batch.Draw(sprite.Texture, sprite.Place, sprite.Area, sprite.Color, sprite.Angle, Vector2.Zero, sprite.Scale, sprite.Effects, 0);
        }
        batch.End();
    }

    /// <summary>The card puts a view's quads into perspective; the bare loop gets them as they are seen.</summary>
    private static ReadOnlySpan<Vertex> AsSeen(ReadOnlySpan<Vertex> corners, DepthView? view)
    {
        if (view == null)
            return corners;
        // The view is applied to a copy, so the picture's own vertices stay as they are.
        var seen = corners.ToArray();
        foreach (ref var corner in seen.AsSpan())
        {
            var place = System.Numerics.Vector4.Transform(new System.Numerics.Vector4(corner.Position, 1), view.ToScreen);
            // Dividing by W makes far things smaller: an x of 300 with a W of 2 is seen at 150.
            corner.Position = new(place.X / place.W, place.Y / place.W, 0);
        }
        return seen;
    }

    private readonly struct Sprite
    {
        public readonly Texture2D Texture;
        public readonly Vector2 Place;
        public readonly Rectangle Area;
        public readonly Color Color;
        public readonly float Angle;
        public readonly Vector2 Scale;
        public readonly SpriteEffects Effects;

        /// <param name="corners">Lower left, upper left, lower right, upper right; y up.</param>
        public Sprite(Texture2D texture, ReadOnlySpan<Vertex> corners, int height)
        {
            // Three corners give the shape. The fourth's position is not used, as SpriteBatch can
            // only turn, scale and flip a rectangle.
            var (left, right) = (ToWindow(corners[1], height), ToWindow(corners[3], height));
            var (across, down) = (right - left, ToWindow(corners[0], height) - left);
            // The sign of the cross product tells the winding, with y down. Across (10, 0) and
            // down (0, 5) give 50 against 0, not mirrored; across (-10, 0) gives -50, mirrored.
            var isMirrored = across.X * down.Y < across.Y * down.X;
            Texture = texture;
            Area = AreaOf(texture, corners[1].Uv, corners[2].Uv);
            Color = new Color(corners[0].Color);
            // A mirrored quad starts at its lower left corner. With across (-10, 0) the angle is
            // half a turn, so the sprite grows left and up from there, and the vertical flip puts
            // its top row back on top.
            Place = isMirrored ? left + down : left;
            Angle = MathF.Atan2(across.Y, across.X);
            Scale = new Vector2(across.Length() / Area.Width, down.Length() / Area.Height);
            Effects = isMirrored ? SpriteEffects.FlipVertically : SpriteEffects.None;
        }

        private static Vector2 ToWindow(in Vertex corner, int height) => new(corner.Position.X, height - corner.Position.Y);

        private static Rectangle AreaOf(Texture2D texture, Vector2 min, Vector2 max)
        {
            // Both edges are rounded before the width is taken, so areas that meet in the texture
            // still meet here.
            var (x, y) = ((int)MathF.Round(min.X * texture.Width), (int)MathF.Round(min.Y * texture.Height));
            var (right, bottom) = ((int)MathF.Round(max.X * texture.Width), (int)MathF.Round(max.Y * texture.Height));
            return new Rectangle(x, y, Math.Max(1, right - x), Math.Max(1, bottom - y));
        }
    }
}
