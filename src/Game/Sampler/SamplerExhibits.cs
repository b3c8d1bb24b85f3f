/*
 * Fills a grid of fields in the world, each with a caption and a fill function for its content.
 * Build lists the exhibits, and its local Add makes the field, sets it in the grid and then calls
 * the fill function. Single pictures come from AddPicture, which brings them to one height, and
 * the small components at the end animate their objects by the time since the scene was loaded.
 */
using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Game.Sampler;

/// <summary>What the engine can do with pictures that stand in the world, one exhibit a field.</summary>
internal static class SamplerExhibits
{
    private const int Columns = 4;
    private const string Notes = "notes/default-note/sheet#";
    private const string Singer = "characters/default-bf/";

    private static readonly Vector2 FieldSize = new(1.5f, 1.62f);

    public static void Build()
    {
        // Shared by the calls of Add below, so the order of the calls is the order in the grid,
        // four to a row.
        var number = 0;
        Add("tint", field => AddPicture(field).Object.Add<Moving>(moving => moving.Step = static (sprite, time) => sprite.Color = new Color(1, 0.5f + MathF.Sin(time * 2) / 2, 0.5f + MathF.Cos(time * 3) / 2)));
        Add("fade", field => AddPicture(field).Object.Add<Moving>(moving => moving.Step = static (sprite, time) => sprite.Alpha = 0.5f + MathF.Sin(time * 2) / 2));
        Add("turn", field => AddPicture(field).Object.Add<Moving>(moving => moving.Step = static (sprite, time) => sprite.Transform.LocalAngle = time * 60));
        Add("flip over", field => AddPicture(field).Object.Add<Moving>(moving => moving.Step = static (sprite, time) => sprite.Transform.LocalRotation = new Vector3(0, time * 120, 0)));
        Add("inside mask", field => AddMasked(field, MaskMode.Inside));
        Add("outside mask", field => AddMasked(field, MaskMode.Outside));
        Add("order", AddPile);
        Add("draw size", field => AddPicture(field).Object.Add<Moving>(moving => moving.Step = static (sprite, time) => sprite.DrawSize = new Vector2(0.8f + MathF.Sin(time * 2) * 0.4f, 0.8f)));
        Add("frames", AddFrames);
        Add("animator", AddSinger);
        Add("particles", AddSparks);
        Add("text", AddText);
        Add("depth", DepthExhibits.AddRoad);
        Add("all one size", static field => DepthExhibits.AddToy(field));
        // Left empty, because SamplerScene lays a toy on its canvas over this field.
        Add("on a canvas", static _ => { });
        Add("on the ground", DepthExhibits.AddPointer);

        void Add(string name, Action<SceneObject> fill)
        {
            var field = new SceneObject(name);
            // The sixth exhibit has number 5, which gives row 1 and column 1, so it stands at x =
            // -0.5 * 1.5 = -0.75 and y = 4.1 - 1.62 = 2.48.
            var (row, column) = Math.DivRem(number++, Columns);
            field.Transform.LocalPosition = new Vector3((column - 1.5f) * FieldSize.X, 4.1f - row * FieldSize.Y, 0);
            field.Child("caption").Add<TextRenderer>(text => (text.Content, text.Size, text.Color) = (name, 0.2f, PaperColors.Grey));
            // The caption is the first child, as fill has not run yet.
            field.Children[0].Transform.LocalY = -0.82f;
            fill(field);
        }
    }

    private static Sprite Find(string path) => World.Current.Content.GetSprite(path);

    private static SpriteRenderer AddPicture(SceneObject field, string path = Notes + "head2", int order = 0) =>
        field.Child("picture").Add<SpriteRenderer>(sprite =>
        {
            (sprite.Sprite, sprite.Order) = (Find(path), order);
            // One over the height makes the picture one unit high: a sprite of height 2 gets a
            // scale of 0.5. The sprite must be set before this, as its size is read here.
            sprite.Transform.UniformScale = 1 / sprite.Sprite.Size.Y;
        });

    private static void AddMasked(SceneObject field, MaskMode mode)
    {
        AddPicture(field, Notes + "head0").Mask = mode;
        var mask = field.Child("mask");
        mask.Transform.UniformScale = 0.4f;
        mask.Add<SpriteMask>(place => place.Sprite = Find(Notes + "head1"));
        // The mask wanders while the picture stands still, so the cut edge moves over it.
        mask.Add<Wandering>();
    }

    private static void AddPile(SceneObject field)
    {
        // The orders are 0, -1 and -2, against the order in which the pictures are made, so the
        // pile shows which of the two decides.
        for (var lane = 0; lane < 3; lane++)
        {
            var picture = AddPicture(field, $"{Notes}head{lane}", order: -lane);
            // Replaces the scale from AddPicture, for a height of 0.6 instead of 1; the pictures
            // then sit at x = -0.3, 0 and 0.3.
            picture.Transform.UniformScale = 0.6f / picture.Sprite!.Size.Y;
            picture.Transform.LocalX = (lane - 1) * 0.3f;
        }
    }

    private static void AddFrames(SceneObject field)
    {
        var picture = AddPicture(field, Notes + "pressed3");
        picture.Object.Add<FrameAnimation>(frames =>
        {
            frames.Frames = [Find(Notes + "pressed3"), Find(Notes + "pressed3b"), Find(Notes + "marker3")];
            (frames.FramesPerSecond, frames.Loop) = (6, true);
        });
    }

    private static void AddSinger(SceneObject field)
    {
        var place = field.Child("singer");
        (place.Transform.UniformScale, place.Transform.LocalY) = (0.38f, -0.6f);
        // Without a template the place stays empty, and Singing finds no animator and triggers
        // nothing.
        World.Current.Content.GetTemplate(Singer + "character")?.Copy(place);
        place.Add<Singing>();
    }

    private static void AddSparks(SceneObject field) => field.Child("sparks").Add<Particles>(particles =>
    {
        particles.Transform.LocalY = -0.3f;
        (particles.Rate, particles.Loop, particles.Life, particles.Glows) = (40, true, new Between(0.4f, 0.9f), true);
        (particles.Speed, particles.Spread, particles.Gravity) = (new Between(0.8f, 2), 50, 2.5f);
        (particles.Size, particles.Spin) = (new Between(0.05f, 0.12f), new Between(-300, 300));
        (particles.StartColor, particles.OtherStartColor) = (PaperColors.Amber, PaperColors.Rose);
    });

    private static void AddText(SceneObject field) => field.Child("word").Add<TextRenderer>(text =>
    {
        (text.Content, text.Font, text.Size) = ("Now <color=#FFB726>sing!</color>", Fonts.Title, 0.24f);
        (text.OutlineColor, text.OutlineWidth) = (PaperColors.Rose, 0.03f);
        text.Transform.LocalAngle = 12;
    });

    /// <summary>Changes a picture all the time.</summary>
    private sealed class Moving : Component
    {
        public Action<SpriteRenderer, float>? Step { get; set; }

        /// <summary>
        /// Step must be set when the component is added, and the same object needs a
        /// SpriteRenderer.
        /// </summary>
        protected override void OnStep() => Step!(Object.Need<SpriteRenderer>(), Clock.SinceSceneLoad);
    }

    /// <summary>Goes round its field.</summary>
    private sealed class Wandering : Component
    {
        /// <summary>
        /// The two speeds differ, so the path is a woven curve and not a circle; it stays within
        /// 0.3 of the middle on each axis.
        /// </summary>
        protected override void OnStep() =>
            Transform.LocalPosition = new Vector3(MathF.Cos(Clock.SinceSceneLoad * 1.5f), MathF.Sin(Clock.SinceSceneLoad * 2.1f), 0) * 0.3f;
    }

    /// <summary>Sings one lane after the other.</summary>
    private sealed class Singing : Component
    {
        private int beat;

        protected override void OnStep()
        {
            // Beat n is due n half seconds after the scene was loaded: beat 5 comes at 2.5 seconds
            // and sends Sing1. Measuring from the load keeps late frames from adding up, and after
            // a long frame the missed beats follow one a step.
            if (Clock.SinceSceneLoad < beat * 0.5f)
                return;
            Object.GetInChildren<Animator>()?.SetTrigger($"Sing{beat % 4}");
            beat++;
        }
    }
}
