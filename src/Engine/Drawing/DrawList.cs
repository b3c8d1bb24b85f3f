using System.Numerics;
using System.Runtime.InteropServices;

namespace Quadrille.Engine;

/// <summary>One corner on its way to the graphics card, in the card's own layout.</summary>
[StructLayout(LayoutKind.Sequential)]
public struct Vertex
{
    public Vector3 Position;
    public uint Color;
    public Vector2 Uv;
}

/// <summary>What the places of quads are measured in.</summary>
public enum DrawSpace
{
    /// <summary>World units, seen by the main camera.</summary>
    World,

    /// <summary>Screen pixels, (0, 0) at the lower left.</summary>
    Overlay,
}

/// <summary>How sprite masks act on a picture.</summary>
public enum MaskMode
{
    None,

    /// <summary>Seen only where a mask is.</summary>
    Inside,

    /// <summary>Seen only where no mask is.</summary>
    Outside,

    /// <summary>Is a mask itself: nothing is seen, the place is marked.</summary>
    Writes,
}

/// <summary>Everything about a drawing call that is not a vertex.</summary>
/// <param name="Clip">Screen pixels outside of which nothing is drawn.</param>
/// <param name="Depth">The view in whose measures the vertices are; none: screen pixels.</param>
public readonly record struct DrawState(Texture Texture, DrawSpace Space, MaskMode Mask = MaskMode.None, Bounds? Clip = null, DepthView? Depth = null);

/// <summary>How the world is seen.</summary>
/// <param name="Window">Screen pixels outside of which nothing of it is drawn.</param>
public readonly record struct DrawView(Matrix3x2 ToScreen, Bounds? Window = null);

/// <summary>A run of quads that the card draws in one call.</summary>
public readonly record struct DrawBatch(DrawState State, int FirstVertex, int VertexCount);

/// <summary>One frame's picture as a list of textured quads; the window uploads it as it is.</summary>
/// <remarks>
/// Four vertices a quad: lower left, upper left, lower right, upper right. They are screen pixels, y up, whatever a quad was measured in;
/// only those of a view keep its measures, as the card has to put them into perspective.
/// </remarks>
public sealed class DrawList
{
    private Vertex[] vertices = new Vertex[4096];
    private DrawBatch[] batches = new DrawBatch[64];
    private int vertexCount;
    private int batchCount;
    private int batchStart;
    private DrawState state;
    private bool isInWorld;
    private Matrix3x2 worldToScreen = Matrix3x2.Identity;
    private DepthView? depth;
    private Matrix4x4 sheet;

    /// <summary>The view of what is measured in world units from now on.</summary>
    public DrawView View
    {
        get;
        set
        {
            field = value;
            worldToScreen = value.ToScreen;
        }
    } = new(Matrix3x2.Identity);

    public ReadOnlySpan<Vertex> Vertices => vertices.AsSpan(0, vertexCount);

    /// <summary>The vertices as an array, of which the first <see cref="VertexCount"/> count.</summary>
    public Vertex[] VertexBuffer => vertices;

    public int VertexCount => vertexCount;

    public ReadOnlySpan<DrawBatch> Batches => batches.AsSpan(0, batchCount);

    /// <summary>Begins a picture as the camera sees the world.</summary>
    public void Begin(in Matrix3x2 worldToScreen)
    {
        View = new DrawView(worldToScreen);
        // A stale batch would keep its texture in memory.
        Array.Clear(batches, 0, batchCount);
        vertexCount = batchCount = batchStart = 0;
        state = default;
    }

    /// <summary>Sets what the next quads are drawn with; an equal state goes on with the same batch.</summary>
    public void Use(in DrawState next)
    {
        isInWorld = next.Space == DrawSpace.World;
        var clip = next.Clip ?? (isInWorld ? View.Window : null);
        if (ReferenceEquals(state.Texture, next.Texture) && state.Mask == next.Mask && state.Clip == clip && state.Depth == depth)
            return;
        CloseBatch();
        state = next with { Clip = clip, Depth = depth };
    }

    /// <summary>The next quads lie on a sheet of paper that stands in a view.</summary>
    /// <param name="place">From the sheet to the view's measures.</param>
    internal void EnterSheet(DepthView owner, in Matrix4x4 place) => (depth, sheet) = (owner, place);

    internal void LeaveDepth() => depth = null;

    /// <summary>Draws a rectangle that a matrix moves, turns and scales.</summary>
    /// <param name="min">Lower left corner, y up.</param>
    /// <param name="max">Upper right corner.</param>
    /// <param name="uvMin">Texture point of the upper left corner.</param>
    /// <param name="uvMax">Texture point of the lower right corner.</param>
    /// <param name="color">See <see cref="Color.Pack"/>.</param>
    public void Quad(in Matrix3x2 place, Vector2 min, Vector2 max, Vector2 uvMin, Vector2 uvMax, uint color)
    {
        if (depth != null)
        {
            QuadOnSheet(depth, place, min, max, uvMin, uvMax, color);
            return;
        }
        var quad = AddQuad();
        var (x, y, origin) = (new Vector2(place.M11, place.M12), new Vector2(place.M21, place.M22), place.Translation);
        if (isInWorld)
        {
            x = Vector2.TransformNormal(x, worldToScreen);
            y = Vector2.TransformNormal(y, worldToScreen);
            origin = Vector2.Transform(origin, worldToScreen);
        }
        var left = origin + x * min.X;
        var right = origin + x * max.X;
        var bottom = y * min.Y;
        var top = y * max.Y;
        Set(ref quad[0], left + bottom, color, uvMin.X, uvMax.Y);
        Set(ref quad[1], left + top, color, uvMin.X, uvMin.Y);
        Set(ref quad[2], right + bottom, color, uvMax.X, uvMax.Y);
        Set(ref quad[3], right + top, color, uvMax.X, uvMin.Y);
    }

    private void QuadOnSheet(DepthView owner, in Matrix3x2 place, Vector2 min, Vector2 max, Vector2 uvMin, Vector2 uvMax, uint color)
    {
        var quad = AddQuad();
        Set(ref quad[0], Vector2.Transform(min, place), color, uvMin.X, uvMax.Y);
        Set(ref quad[1], Vector2.Transform(new Vector2(min.X, max.Y), place), color, uvMin.X, uvMin.Y);
        Set(ref quad[2], Vector2.Transform(new Vector2(max.X, min.Y), place), color, uvMax.X, uvMax.Y);
        Set(ref quad[3], Vector2.Transform(max, place), color, uvMax.X, uvMin.Y);
        foreach (ref var corner in quad)
        {
            corner.Position = Vector3.Transform(corner.Position, sheet);
            corner.Color = owner.LightAt(corner.Position.Z).Tint(corner.Color);
        }
    }

    private Span<Vertex> AddQuad()
    {
        if (vertexCount + 4 > vertices.Length)
            Array.Resize(ref vertices, vertices.Length * 2);
        vertexCount += 4;
        return vertices.AsSpan(vertexCount - 4, 4);
    }

    /// <summary>Ends the last batch; after this the list is complete.</summary>
    public void Finish() => CloseBatch();

    private static void Set(ref Vertex vertex, Vector2 position, uint color, float u, float v)
    {
        vertex.Position = new Vector3(position, 0);
        vertex.Color = color;
        vertex.Uv = new Vector2(u, v);
    }

    private void CloseBatch()
    {
        if (vertexCount == batchStart)
            return;
        if (batchCount == batches.Length)
            Array.Resize(ref batches, batches.Length * 2);
        batches[batchCount++] = new DrawBatch(state, batchStart, vertexCount - batchStart);
        batchStart = vertexCount;
    }
}
