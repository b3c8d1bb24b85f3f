using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Game.Shell.Widgets;

/// <summary>A line from point to point: upright and level bars that meet at the points.</summary>
public sealed class LinePathUI : Component
{
    /// <summary>In the object's own measures.</summary>
    public readonly List<Vector2> points = [];
    public readonly List<RoundBox> lines = [];
    public float thickness = 5;

    public void AddPoint(Vector2 point) => points.Add(point);

    public void DrawLines()
    {
        for (var i = 0; i + 1 < points.Count; i++)
            DrawSegment(points[i], points[i + 1]);
    }

    public void SetColor(Color color)
    {
        foreach (var line in lines)
            line.Color = color;
    }

    private void DrawSegment(Vector2 from, Vector2 to)
    {
        var bar = Object.Child("line");
        bar.Rect.Place(new Vector2(0.5f), (from + to) / 2, Vector2.Max(Vector2.Abs(to - from), new Vector2(thickness)));
        lines.Add(bar.Add<RoundBox>());
    }
}
