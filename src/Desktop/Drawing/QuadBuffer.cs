using Microsoft.Xna.Framework.Graphics;
using Quadrille.Engine;

namespace Quadrille.Desktop.Drawing;

/// <summary>The vertices of one frame on the card, and the order in which a quad's corners make its two triangles.</summary>
internal sealed class QuadBuffer(GraphicsDevice device) : IDisposable
{
    private DynamicVertexBuffer? vertices;
    private IndexBuffer? indices;

    /// <summary>Sends the vertices; both buffers grow with the largest frame so far.</summary>
    public void Upload(Vertex[] source, int count)
    {
        if (vertices == null || vertices.VertexCount < count)
            Grow(source.Length);
        vertices!.SetData(source, 0, count, SetDataOptions.Discard);
        device.SetVertexBuffer(vertices);
        device.Indices = indices;
    }

    public void Draw(int firstVertex, int vertexCount) =>
        device.DrawIndexedPrimitives(PrimitiveType.TriangleList, 0, firstVertex / 4 * 6, vertexCount / 4 * 2);

    public void Dispose()
    {
        vertices?.Dispose();
        indices?.Dispose();
    }

    private void Grow(int vertexCount)
    {
        Dispose();
        // The engine's vertex has the layout of this declaration: position, colour, texture point.
        vertices = new DynamicVertexBuffer(device, VertexPositionColorTexture.VertexDeclaration, vertexCount, BufferUsage.WriteOnly);
        indices = new IndexBuffer(device, IndexElementSize.ThirtyTwoBits, vertexCount / 4 * 6, BufferUsage.WriteOnly);
        indices.SetData(CornerOrder(vertexCount / 4));
    }

    private static int[] CornerOrder(int quadCount)
    {
        var order = new int[quadCount * 6];
        for (var quad = 0; quad < quadCount; quad++)
        {
            ReadOnlySpan<int> corners = [0, 1, 2, 2, 1, 3];
            for (var i = 0; i < 6; i++)
                order[quad * 6 + i] = quad * 4 + corners[i];
        }
        return order;
    }
}
