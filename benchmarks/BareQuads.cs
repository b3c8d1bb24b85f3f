/*
 * Turns the quads of a filled draw list into SpriteBatch calls that can be repeated. The
 * constructor reads each group of four vertices once and keeps texture, place, area, scale and
 * tint, so the list may be filled anew afterwards. DrawFrame then only walks that store, shifting
 * all quads together.
 */
using Microsoft.Xna.Framework;
using Microsoft.Xna.Framework.Graphics;
using Quadrille.Desktop.Drawing;
using Quadrille.Engine;

namespace Quadrille.Bench;

/// <summary>Draws what an engine's frame has drawn, sprite for sprite and letter for letter, in a plain MonoGame loop.</summary>
internal sealed class BareQuads
{
    private readonly GraphicsDevice device;
    private readonly SpriteBatch batch;
    private readonly List<BareQuad> quads = [];
    private int frame;

    public BareQuads(GraphicsDevice device, DrawList list, CardTextures textures)
    {
        this.device = device;
        batch = new SpriteBatch(device);
        foreach (var run in list.Batches)
        {
            var texture = textures.Get(run.State.Texture);
            for (var i = run.FirstVertex; i < run.FirstVertex + run.VertexCount; i += 4)
                quads.Add(Read(texture, list.Vertices.Slice(i, 4)));
        }
    }

    public void DrawFrame()
    {
        device.Clear(Microsoft.Xna.Framework.Color.Black);
        batch.Begin();
        // Everything moves, as it does in a list.
        var way = new Vector2(0, frame++ % 8);
        foreach (ref readonly var quad in System.Runtime.InteropServices.CollectionsMarshal.AsSpan(quads))
            batch.Draw(quad.Texture, quad.Place + way, quad.Area, quad.Tint, 0, Vector2.Zero, quad.Scale, SpriteEffects.None, 0);
        batch.End();
    }

    private static BareQuad Read(Texture2D texture, ReadOnlySpan<Vertex> corners)
    {
        // Corner 1 is the upper left and corner 2 the lower right; these two describe the whole
        // quad, which is thus taken as upright.
        var (from, to) = (corners[1], corners[2]);
        var uvSize = (to.Uv - from.Uv) * new System.Numerics.Vector2(texture.Width, texture.Height);
        // At least one texel each way, because the scale below divides by this size.
        var area = new Rectangle((int)(from.Uv.X * texture.Width), (int)(from.Uv.Y * texture.Height), Math.Max(1, (int)uvSize.X), Math.Max(1, (int)uvSize.Y));
        var size = new Vector2(to.Position.X - from.Position.X, from.Position.Y - to.Position.Y);
        var place = new Vector2(from.Position.X, Show.Height - from.Position.Y);
        // The scale stretches texels to pixels: a quad 200 wide with an area of 50 gets 4.
        return new BareQuad(texture, place, area, size / new Vector2(area.Width, area.Height), new Microsoft.Xna.Framework.Color(from.Color));
    }

    private readonly record struct BareQuad(Texture2D Texture, Vector2 Place, Rectangle Area, Vector2 Scale, Microsoft.Xna.Framework.Color Tint);
}
