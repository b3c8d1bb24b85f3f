using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Game.Shell.Scenes;

/// <summary>The fair at night in paper sheets that move against each other, with lanterns that glow on the beat of the menu tune.</summary>
/// <remarks>Measures are world units. The sheets are wide enough for a screen that lies on its side.</remarks>
public static class FairNight
{
    public const string Pictures = "pictures/fair";

    /// <summary>Where singers stand: the front edge of the floor.</summary>
    public const float FloorY = 0.47f;

    /// <summary>All of it lies behind singers, who begin at 0.</summary>
    private const int FirstOrder = -100;

    /// <summary>The boards are drawn smaller than the rest.</summary>
    private const float BoardsScale = 0.3f;

    /// <summary>They run apart farther than they are drawn.</summary>
    private const float BoardsWidth = 1.4f;

    private const float TileWidth = 6.4f;
    private const float SpanWidth = 900 / 168.75f;
    private const float SpanDrop = 440 / 168.75f;

    /// <summary>Half of the width that is filled: a screen of 21:9 shows that much.</summary>
    private const float HalfWidth = 12.6f;

    /// <summary>Of sky and floor, which go on: their pictures fade at both ends.</summary>
    private const float EndlessWidth = 60;

    private static readonly (string Name, float X, float Y)[] Tents =
    [
        ("tealTent", -12.4f, 0.9f), ("redTent", -9.9f, 0.85f), ("orangeTent", -7.3f, 0.85f), ("tealTent", -4.6f, 0.9f), ("redTent", -1.81f, 0.89f), ("tealTent", 0.47f, 0.95f),
        ("orangeTent", 2.64f, 0.82f), ("redTent", 5.4f, 0.85f), ("tealTent", 8.1f, 0.9f), ("orangeTent", 10.6f, 0.82f),
    ];

    private static readonly string[] Lanterns = ["flame", "star", "drop", "star", "moon"];

    /// <summary>Makes the fair with the camera that sees it, and the music to which it glows.</summary>
    public static MenuMusic Build()
    {
        MenuCamera.Build(isWide: true);
        var fair = new SceneObject("fair");
        var music = fair.Add<MenuMusic>();
        Paint(fair);
        return music;
    }

    /// <summary>Fills an object with the fair, for wherever a piece of it is seen.</summary>
    public static void Paint(SceneObject fair)
    {
        AddSky(fair);
        AddGrounds(fair);
        AddLanterns(fair);
        AddFloor(fair);
    }

    private static void AddSky(SceneObject fair)
    {
        Add(fair, "sky", 0, 3.1f, 0).DrawSize = new Vector2(EndlessWidth, 5.2f);
        var stars = AddSheet(fair, "stars", 0.05f);
        var random = new Random(4);
        for (var i = 0; i < 200; i++)
        {
            var star = Add(stars, "star", (random.NextSingle() * 2 - 1) * HalfWidth, 1.8f + random.NextSingle() * 6.4f, 1);
            star.Alpha = 0.3f + random.NextSingle() * 0.6f;
            star.Transform.UniformScale = 0.5f + random.NextSingle() * 0.6f;
        }
        Add(stars, "glow", 1.72f, 3.73f, 2).Transform.UniformScale = 2;
        Add(stars, "moon", 1.72f, 3.73f, 3);
    }

    private static void AddGrounds(SceneObject fair)
    {
        AddHills(AddSheet(fair, "far", 0.12f), "farHills", 0.4f, 4);
        var tents = AddSheet(fair, "tents", 0.2f);
        foreach (var (name, x, y) in Tents)
            Add(tents, name, x, y, 5);
        AddHills(AddSheet(fair, "near", 0.3f), "nearHills", 0.4f, 6);
    }

    private static void AddHills(SceneObject sheet, string name, float y, int order)
    {
        for (var tile = -2; tile <= 2; tile++)
            Add(sheet, name, tile * TileWidth, y, order);
    }

    private static void AddLanterns(SceneObject fair)
    {
        var garland = AddSheet(fair, "garland", 0.42f);
        var count = 0;
        for (var left = -2.95f * SpanWidth; left < HalfWidth; left += SpanWidth)
        {
            Add(garland, "string", left, 4.3f, 8);
            for (var part = 0.12f; part < 1; part += 0.19f)
            {
                var place = new Vector2(left + part * SpanWidth, 4.3f - part * (1 - part) * SpanDrop - 0.02f);
                var glow = Add(garland, "glow", place.X, place.Y - 0.23f, 7);
                glow.Transform.UniformScale = 0.7f;
                var lantern = Add(garland, Lanterns[count++ % Lanterns.Length] + "Lantern", place.X, place.Y, 9);
                lantern.Object.Add<Lantern>(light => light.Glow = glow);
            }
        }
    }

    private static void AddFloor(SceneObject fair)
    {
        Add(fair, "floor", 0, FloorY - 4.1f, 10).DrawSize = new Vector2(EndlessWidth, 8.2f);
        Add(fair, "boards", 0, FloorY, 11).Transform.LocalScale = new(BoardsWidth / BoardsScale, 1 / BoardsScale, 1);
        AddLine(fair, PaperColors.Ink, FloorY - 0.07f, 0.09f);
        AddLine(fair, PaperColors.Paper, FloorY, 0.05f);
    }

    private static void AddLine(SceneObject fair, Color color, float y, float height)
    {
        var line = new SceneObject("edge", fair) { Transform = { LocalPosition = new Vector3(0, y, 0) } };
        line.Add<SpriteRenderer>(picture =>
            (picture.Sprite, picture.DrawSize, picture.Color, picture.Order) = (Sprite.Square, new Vector2(EndlessWidth, height), color, FirstOrder + 12));
    }

    private static SceneObject AddSheet(SceneObject fair, string name, float width)
    {
        var sheet = new SceneObject(name, fair);
        sheet.Add<Drift>(drift => drift.Width = width);
        return sheet;
    }

    private static SpriteRenderer Add(SceneObject parent, string name, float x, float y, int order) =>
        Scenery.Add(parent, $"{Pictures}#{name}", new(x, y), FirstOrder + order);

    /// <summary>Moves a sheet slowly to and fro; near ones go farther.</summary>
    private sealed class Drift : Component
    {
        private const float Seconds = 40;

        public float Width;

        protected override void OnStep() => Transform.LocalX = Width * MathF.Sin((float)(Clock.RealNow % Seconds) * MathF.Tau / Seconds);
    }

    /// <summary>Swings a little and glows up on each beat.</summary>
    private sealed class Lantern : Component
    {
        public SpriteRenderer Glow = null!;

        protected override void OnStep()
        {
            if (MenuMusic.ins is not { } music)
                return;
            Glow.Alpha = 0.55f + 0.45f * music.Pulse * music.Pulse;
            Transform.LocalAngle = 4 * MathF.Sin((float)music.Beat * MathF.PI / 2 + Transform.LocalX);
        }
    }
}
