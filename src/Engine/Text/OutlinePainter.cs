using System.Numerics;

namespace Quadrille.Engine;

/// <summary>Widens a glyph by the exact distance of each pixel to its edge, so that outlines of any width stay round and smooth.</summary>
internal sealed class OutlinePainter
{
    private const int CurvePieces = 8;

    private float[] distances = [];
    private PixelBox box;
    private float reach;
    private Vector2 start;
    private Vector2 at;

    /// <param name="area">The pixels to paint, y down, seen from the glyph's place on the line.</param>
    /// <param name="width">Width of the outline in pixels.</param>
    public void Begin(PixelBox area, float width)
    {
        box = area;
        // Beyond this nothing is painted; the least a pixel can show is half a pixel inside.
        reach = width + 0.5f;
        if (distances.Length < area.Width * area.Height)
            distances = new float[area.Width * area.Height];
        distances.AsSpan(0, area.Width * area.Height).Fill(reach * reach);
    }

    public void MoveTo(Vector2 point)
    {
        Close();
        start = at = point;
    }

    public void LineTo(Vector2 point)
    {
        Measure(at, point);
        at = point;
    }

    public void CurveTo(Vector2 control, Vector2 point)
    {
        var from = at;
        for (var i = 1; i <= CurvePieces; i++)
        {
            var part = i / (float)CurvePieces;
            LineTo(Vector2.Lerp(Vector2.Lerp(from, control, part), Vector2.Lerp(control, point, part), part));
        }
    }

    /// <summary>Lays the outline over the glyph's own coverage.</summary>
    public void End(Span<byte> coverage)
    {
        Close();
        for (var i = 0; i < coverage.Length; i++)
        {
            var outline = Math.Clamp(reach - MathF.Sqrt(distances[i]), 0, 1);
            coverage[i] = Math.Max(coverage[i], (byte)(outline * 255 + 0.5f));
        }
    }

    private void Close()
    {
        if (at != start)
            LineTo(start);
    }

    /// <summary>Keeps the squared distance to a piece of the edge wherever it is the nearest so far.</summary>
    private void Measure(Vector2 from, Vector2 to)
    {
        var low = Vector2.Min(from, to) - new Vector2(box.Left + reach, box.Top + reach);
        var high = Vector2.Max(from, to) - new Vector2(box.Left - reach, box.Top - reach);
        var (left, right) = (Math.Max(0, (int)low.X), Math.Min(box.Width - 1, (int)high.X));
        var (top, bottom) = (Math.Max(0, (int)low.Y), Math.Min(box.Height - 1, (int)high.Y));
        var way = to - from;
        var lengthSquared = Math.Max(way.LengthSquared(), 1e-9f);
        for (var y = top; y <= bottom; y++)
        {
            for (var x = left; x <= right; x++)
            {
                var pixel = new Vector2(box.Left + x + 0.5f, box.Top + y + 0.5f) - from;
                var part = Math.Clamp(Vector2.Dot(pixel, way) / lengthSquared, 0, 1);
                ref var nearest = ref distances[y * box.Width + x];
                nearest = Math.Min(nearest, (pixel - way * part).LengthSquared());
            }
        }
    }
}
