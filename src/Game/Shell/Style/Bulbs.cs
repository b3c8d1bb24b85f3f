/*
 * Places bulbs at even distances along a rounded outline and lights every other one, changing over
 * with each beat. OnCreate has MakeLine turn the rectangle into a chain of points, measures it and
 * walks along it to place each bulb with its halo. OnStep then only recolours them. Size, gap,
 * inset and the rectangle are read once at creation, so they must be set by then; later changes
 * don't move the bulbs.
 */
using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Game.Shell.Style;

/// <summary>A row of bulbs around something, which light up in turns with the menu's beat. It always means "this one now".</summary>
public sealed class Bulbs : Component
{
    public const string Pictures = "pictures/wardrobe";

    private const int StepsOfACorner = 8;

    /// <summary>
    /// Filled in step with halos: the same index in both lists means the same place.
    /// </summary>
    private readonly List<Image> bulbs = [];
    private readonly List<Image> halos = [];
    /// <summary>
    /// Differs from beat 0, so the first step colours the bulbs even while no menu music exists.
    /// </summary>
    private int shownBeat = -1;

    public float Size { get; set; } = 32;

    /// <summary>Distance between two of them.</summary>
    public float Gap { get; set; } = 58;

    /// <summary>Of the line on which they sit, from the edges of the rectangle.</summary>
    public float Inset { get; set; } = 39;

    /// <summary>Of that line's corners.</summary>
    public float Radius { get; set; } = 161;

    /// <summary>Height of the gap at the lower edge; none for a closed ring.</summary>
    public float? OpenBelow { get; set; }

    protected override void OnCreate()
    {
        var line = MakeLine();
        var length = LengthOf(line);
        var count = (int)MathF.Round(length / Gap);
        // A closed ring ends where it starts, so its last bulb stays one step short of the end; an
        // open line has a bulb at both ends. For a length of 580 and a gap of 58, 10 bulbs stand
        // 58 apart in a ring but 580 / 9, about 64.4, apart on an open line.
        var step = length / (OpenBelow == null ? count : count - 1);
        for (var i = 0; i < count; i++)
            AddBulb(PointAt(line, i * step));
    }

    protected override void OnStep()
    {
        var beat = (int)(MenuMusic.ins?.Beat ?? 0);
        if (beat == shownBeat)
            return;
        shownBeat = beat;
        for (var i = 0; i < bulbs.Count; i++)
        {
            // Beat 0 lights bulbs 0, 2, 4 and beat 1 lights 1, 3, 5.
            var isLit = (i + beat) % 2 == 0;
            bulbs[i].Color = isLit ? PaperColors.Paper : PaperColors.Amber;
            halos[i].Color = PaperColors.Glow.WithAlpha(isLit ? 1 : 0.3f);
        }
    }

    /// <summary>From the lower left upwards and round.</summary>
    private List<Vector2> MakeLine()
    {
        var half = Object.Rect.Size / 2 - new Vector2(Inset);
        // Keeps the corners within the rectangle: at 200 by 100 with an inset of 39, half is 61 by
        // 11, so a radius of 161 shrinks to 11.
        var radius = Math.Min(Radius, Math.Min(half.X, half.Y));
        var inner = half - new Vector2(radius);
        var line = new List<Vector2>();
        if (OpenBelow is { } gap)
            line.Add(new Vector2(-half.X, gap - Object.Rect.Size.Y / 2));
        else
            AddCorner(line, new(-inner.X, -inner.Y), radius, 270);
        AddCorner(line, new(-inner.X, inner.Y), radius, 180);
        AddCorner(line, new(inner.X, inner.Y), radius, 90);
        if (OpenBelow != null)
        {
            line.Add(line[0] with { X = half.X });
            return line;
        }
        AddCorner(line, new(inner.X, -inner.Y), radius, 0);
        // Repeating the first point makes the closing stretch count in the length and carry bulbs.
        line.Add(line[0]);
        return line;
    }

    private static void AddCorner(List<Vector2> line, Vector2 middle, float radius, float fromDegrees)
    {
        // Both ends are included, so a corner has 9 points, 11.25 degrees apart, running clockwise
        // over a quarter circle.
        for (var i = 0; i <= StepsOfACorner; i++)
        {
            var (sin, cos) = MathF.SinCos((fromDegrees - 90f * i / StepsOfACorner) * MathF.PI / 180);
            line.Add(middle + radius * new Vector2(cos, sin));
        }
    }

    private static float LengthOf(List<Vector2> line)
    {
        var length = 0f;
        for (var i = 1; i < line.Count; i++)
            length += Vector2.Distance(line[i - 1], line[i]);
        return length;
    }

    private static Vector2 PointAt(List<Vector2> line, float way)
    {
        for (var i = 1; i < line.Count; i++)
        {
            var piece = Vector2.Distance(line[i - 1], line[i]);
            // Skips pieces without length, such as those of a corner with radius 0, which would
            // otherwise divide by zero.
            if (way <= piece && piece > 0)
                return Vector2.Lerp(line[i - 1], line[i], way / piece);
            way -= piece;
        }
        // Reached when rounding leaves a little of the way over after the last piece.
        return line[^1];
    }

    private void AddBulb(Vector2 place)
    {
        halos.Add(Add("halo", place, 3 * Size));
        bulbs.Add(Add("bulb", place, Size));
    }

    private Image Add(string name, Vector2 place, float size)
    {
        var holder = Object.Child(name);
        // Anchored to the middle of the parent, matching the centre from which MakeLine counts.
        holder.Rect.Place(new(0.5f), place, new(size));
        return holder.Add<Image>(image => image.Sprite = World.Content.GetSprite($"{Pictures}#{name}"));
    }
}
