using Microsoft.Xna.Framework.Graphics;
using Quadrille.Engine;

namespace Quadrille.Desktop.Drawing;

/// <summary>Gives the card quads straight from the engine's list; a buffer of our own on the card would only copy them once more.</summary>
internal sealed class QuadFeed(GraphicsDevice device)
{
    /// <summary>As many as 16-bit corner numbers reach.</summary>
    private const int MostQuads = 65536 / 4;

    private readonly short[] cornerOrder = OrderCorners();

    public void Draw(Vertex[] vertices, int first, int count)
    {
        for (var end = first + count; first < end; first += MostQuads * 4)
        {
            var part = Math.Min(end - first, MostQuads * 4);
            // The engine's vertex has the layout of this declaration: position, colour, texture point.
            device.DrawUserIndexedPrimitives(
                PrimitiveType.TriangleList, vertices, first, part, cornerOrder, 0, part / 2, VertexPositionColorTexture.VertexDeclaration);
        }
    }

    /// <summary>The corners that make the two triangles of each quad.</summary>
    private static short[] OrderCorners()
    {
        var order = new short[MostQuads * 6];
        for (var quad = 0; quad < MostQuads; quad++)
        {
            ReadOnlySpan<int> corners = [0, 1, 2, 2, 1, 3];
            for (var i = 0; i < 6; i++)
                order[quad * 6 + i] = (short)(quad * 4 + corners[i]);
        }
        return order;
    }
}
