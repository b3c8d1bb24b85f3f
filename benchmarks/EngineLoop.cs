/*
 * Builds the show out of scene objects and plays it one frame at a time. Build makes the camera,
 * the sprites with their Movers and the texts with their Counters; it needs the world and the
 * fonts to be there, and must run before the first DrawFrame. Each DrawFrame steps the world,
 * which lets the components set places, tints and numbers from Clock.Frame, then fills the list
 * and paints it.
 */
using System.Numerics;
using Quadrille.Desktop;
using Quadrille.Desktop.Drawing;
using Quadrille.Engine;

namespace Quadrille.Bench;

/// <summary>The same show as <see cref="BareLoop"/>, played by the engine as any scene is: objects, components, widgets.</summary>
internal sealed class EngineLoop(World world, Painter painter)
{
    private const float PixelsPerUnit = 100;

    private static readonly PictureArea Picture = new(0, 0, Show.Width, Show.Height);

    private readonly DrawList list = new();

    public static void Build()
    {
        // Half the picture's height in units, so that one unit covers 100 pixels: a height of 720
        // would give 3.6.
        new SceneObject("camera").Add<Camera>(camera => camera.OrthographicSize = Show.Height / 2 / PixelsPerUnit);
        var disc = Fonts.Shelf.Atlas.GetDisc(Show.SpriteRadius);
        var (page, size) = (disc.Texture!, disc.Max - disc.Min);
        var corner = disc.UvMin * new Vector2(page.Width, page.Height);
        var sprite = new Sprite("disc", page, (int)corner.X, (int)corner.Y, (int)size.X, (int)size.Y, size / 2, PixelsPerUnit);
        for (var i = 0; i < Show.Sprites; i++)
        {
            var mover = new SceneObject("sprite").Add<Mover>();
            (mover.Index, mover.Renderer) = (i, mover.Object.Add<SpriteRenderer>(renderer => renderer.Sprite = sprite));
        }
        var canvas = Canvas.Make("texts");
        canvas.Need<Canvas>().ReferenceSize = new Vector2(Show.Width, Show.Height);
        for (var i = 0; i < Show.Texts; i++)
        {
            var text = canvas.Child("text").Add<Text>(text => (text.Size, text.Align) = (Show.TextSize, TextAlign.BottomLeft));
            text.Rect.Pivot = Vector2.Zero;
            var place = Show.PlaceOfText(i);
            // The text's box is placed by its lower edge, but Show gives the baseline. With a line
            // height of 1.6, a cap height of 0.6 and a size of 20, the box goes 10 pixels lower.
            var belowLetters = (text.Font.LineHeight - text.Font.CapHeight) / 2 * Show.TextSize;
            text.Rect.Place(new Vector2(0, 1), new Vector2(place.X, -place.Y - belowLetters), new Vector2(200, 40));
            text.Object.Add<Counter>(counter => (counter.Index, counter.Text) = (i, text));
        }
    }

    public void DrawFrame()
    {
        world.Step(1 / 60.0);
        // Filled after the step, so that the list holds this frame's places and not the last
        // one's.
        world.Drawing.Fill(list);
        painter.Draw(list, Picture, Camera.Main);
    }

    /// <summary>Moves and tints one sprite.</summary>
    private sealed class Mover : Component
    {
        public int Index { get; set; }

        public SpriteRenderer Renderer { get; set; } = null!;

        protected override void OnStep()
        {
            // A Clock.Frame of 1 matches the bare loop's frame 0; without this the two pictures
            // would be a frame apart.
            var time = (Clock.Frame - 1) / 60f;
            var place = Show.PlaceOf(Index, time);
            // From pixels with y down and the origin at the upper left to units with y up around
            // the centre. In a picture of 1280 by 720, (740, 260) becomes (1, 1).
            Transform.LocalPosition = new Vector3(place.X - Show.Width / 2, Show.Height / 2 - place.Y, 0) / PixelsPerUnit;
            var tint = Show.TintOf(Index, time);
            Renderer.Color = new Color(tint.X, tint.Y, tint.Z);
        }
    }

    /// <summary>Shows another number in every frame.</summary>
    private sealed class Counter : Component
    {
        public int Index { get; set; }

        public Text Text { get; set; } = null!;

        protected override void OnStep() => Text.SetNumber(Show.NumberOf(Index, (int)Clock.Frame - 1));
    }
}
