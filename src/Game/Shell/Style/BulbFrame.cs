using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Game.Shell.Style;

/// <summary>A dark frame with bulbs that take turns on the beat. It always means "this one now".</summary>
public sealed class BulbFrame : Component
{
    /// <summary>Width of the band that holds the bulbs, with the lines around it.</summary>
    public const float Band = 42;

    private const float Bulb = 16;
    private const float Step = 44;

    private readonly List<RoundBox> bulbs = [];
    private int lastBeat = -1;

    /// <summary>Adds a frame that fills its parent.</summary>
    /// <param name="size">Of the parent: the bulbs are spread evenly over it.</param>
    /// <param name="radius">Of the outer corners.</param>
    public static BulbFrame AddTo(SceneObject parent, Vector2 size, float radius = 60)
    {
        var holder = parent.Child("bulbs");
        holder.Rect.Fill();
        holder.Add<RoundBox>(band =>
        {
            (band.Color, band.Radius) = (PaperColors.Ink, radius);
            band.OuterOutline = new Outline(PaperColors.Paper, Paper.Rim);
        });
        return holder.Add<BulbFrame>(frame => frame.AddBulbs((size - new Vector2(Band)) / 2, radius - Band / 2));
    }

    protected override void OnStep()
    {
        var beat = MenuMusic.ins is { } music ? (int)music.Beat : 0;
        if (beat == lastBeat)
            return;
        lastBeat = beat;
        for (var i = 0; i < bulbs.Count; i++)
            bulbs[i].Color = (i + beat) % 2 == 0 ? PaperColors.Amber : PaperColors.Glow;
    }

    private void AddBulbs(Vector2 half, float radius)
    {
        var corner = radius * (1 - MathF.Sqrt(0.5f));
        for (var side = 0; side < 4; side++)
        {
            // Clockwise from the upper side; on every other one width and height change places.
            var (along, height) = side % 2 == 0 ? (half.X - radius, half.Y) : (half.Y - radius, half.X);
            var count = Math.Max(1, (int)MathF.Round(2 * along / Step));
            for (var i = 0; i <= count; i++)
                AddBulb(Turn(new Vector2(along * (2f * i / count - 1), height), side));
            AddBulb(Turn(new Vector2(along + radius - corner, height - corner), side));
        }
    }

    private void AddBulb(Vector2 place)
    {
        var bulb = Object.Child("bulb");
        bulb.Rect.Place(new(0.5f), place, new(Bulb));
        bulbs.Add(bulb.Add<RoundBox>());
    }

    private static Vector2 Turn(Vector2 place, int quarters)
    {
        for (; quarters > 0; quarters--)
            place = new Vector2(place.Y, -place.X);
        return place;
    }
}
