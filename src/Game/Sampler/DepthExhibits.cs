/*
 * Builds small scenes of flat pictures placed in depth, each under a DepthView of its own. AddRoad
 * and AddPointer share the view from AddRoadView and the lying notes from AddLying; AddToy makes
 * its own view, and AddToyOnCanvas puts that toy inside a Showcase. The private components at the
 * end move the pictures at every step, by changing local places and rotations within the view.
 */
using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Game.Sampler;

/// <summary>Paper in space: with perspective, without, on a canvas, and under the finger.</summary>
internal static class DepthExhibits
{
    private const string Notes = "notes/default-note/sheet#";

    /// <summary>Notes that lie on the ground come nearer, and one hops over them.</summary>
    public static void AddRoad(SceneObject field)
    {
        var view = AddRoadView(field);
        // Eight notes, 2 apart, fill a road of 16, the same length by which Coming sends them
        // back. Change one number and the other must follow, or gaps or overlaps appear.
        for (var i = 0; i < 8; i++)
            AddLying(view, i % 4, new Vector3(MathF.Sin(i * 2) * 0.8f, 0, i * 2)).Object.Add<Coming>();
        AddPicture(view.Object, Notes + "head2", 1.2f).Object.Add<Hopping>();
    }

    /// <summary>A toy of paper sheets, one behind the other, turns and keeps its size.</summary>
    public static void AddToy(SceneObject field, float distance = 0)
    {
        // The eye stands exactly the full size distance in front of the toy's middle: a distance
        // of 2 puts it at z -2.
        var view = field.Child("view").Add<DepthView>(view => (view.FullSizeDistance, view.Eye) = (distance, new Vector3(0, 0, -distance)));
        var toy = view.Object.Child("toy");
        // The sheets lie at z -0.45, -0.15, 0.15 and 0.45, evenly around the axis on which the toy
        // turns.
        for (var lane = 0; lane < 4; lane++)
            AddPicture(toy, $"{Notes}head{lane}", 0.7f).Transform.LocalPosition = new Vector3(0, 0, (lane - 1.5f) * 0.3f);
        toy.Add<Turning>();
    }

    /// <summary>The same toy behind a window of a canvas, nearer and farther.</summary>
    public static void AddToyOnCanvas(SceneObject page, Vector2 place)
    {
        var window = page.Child("toy");
        window.Rect.Place(new(0.5f), place, new(230));
        AddToy(window.Add<Showcase>(static show => show.UnitsAcross = 1.4f).Inside, distance: 2);
    }

    /// <summary>A ball rolls to where the mouse points on the ground; what it touches lights up.</summary>
    public static void AddPointer(SceneObject field)
    {
        var view = AddRoadView(field);
        // The whole-number division makes two rows of two: x is -0.8 or 0.8, z is 1 for the first
        // pair and 5 for the second.
        for (var i = 0; i < 4; i++)
            AddLying(view, i, new Vector3(i % 2 * 1.6f - 0.8f, 0, 1 + i / 2 * 4));
        AddPicture(view.Object, Notes + "head3", 0.7f).Object.Add<Pointing>(pointing => pointing.View = view);
    }

    private static DepthView AddRoadView(SceneObject field)
    {
        var view = field.Child("view").Add<DepthView>(static view =>
        {
            (view.FullSizeDistance, view.Eye) = (1.9f, new Vector3(0, 2.6f, -4));
            (view.Night, view.DuskBegin, view.DuskEnd) = (PaperColors.Night, 5, 18);
        });
        view.Transform.LocalY = 0.6f;
        return view;
    }

    /// <summary>
    /// Scales a sprite to the wanted height whatever its own size: one that is 2 high, asked for
    /// 0.7, gets 0.35. The sprite has to be set before its size is read.
    /// </summary>
    private static SpriteRenderer AddPicture(SceneObject parent, string path, float height) => parent.Child("picture").Add<SpriteRenderer>(sprite =>
    {
        sprite.Sprite = parent.World.Content.GetSprite(path);
        sprite.Transform.UniformScale = height / sprite.Sprite.Size.Y;
    });

    private static SpriteRenderer AddLying(DepthView view, int lane, Vector3 place)
    {
        var picture = AddPicture(view.Object, $"{Notes}marker{lane}", 1.4f);
        (picture.SortingLayer, picture.Transform.LocalPosition, picture.Transform.LocalRotation) = (-1, place, new Vector3(90, 0, 0));
        return picture;
    }

    private sealed class Coming : Component
    {
        protected override void OnStep()
        {
            var place = Transform.LocalPosition;
            // Adds the road's length instead of setting a fixed place, so that the overshoot is
            // kept and the notes stay evenly spaced: -0.05 becomes 15.95.
            Transform.LocalPosition = place with { Z = place.Z < 0 ? place.Z + 16 : place.Z - Clock.Delta * 4 };
        }
    }

    private sealed class Hopping : Component
    {
        private const float Seconds = 0.5f;

        /// <summary>
        /// Thrown up at 5 against a gravity of 20, it is back at its first height after 2 * 5 / 20
        /// = 0.5 seconds, which is Seconds. If they don't match, the hop ends with a jerk.
        /// </summary>
        private static readonly Throw Hop = new(new Vector3(0, 0.6f, 0.5f), new Vector3(0, 5, 0), Gravity: 20);

        protected override void OnStep() => Transform.LocalPosition = Hop.At(Clock.SinceSceneLoad % Seconds);
    }

    private sealed class Turning : Component
    {
        /// <summary>
        /// Swings between -70 and 70 degrees and never reaches 90, where flat sheets would be seen
        /// edge-on and vanish.
        /// </summary>
        protected override void OnStep() => Transform.LocalRotation = new Vector3(0, MathF.Sin(Clock.SinceSceneLoad) * 70, 0);
    }

    private sealed class Pointing : Component
    {
        public DepthView View { get; set; } = null!;

        protected override void OnStep()
        {
            var ray = View.RayThrough(Camera.Main!.ScreenToWorld(World.Input.Pointer));
            // If the ray meets no ground within its length, the ball stays where it is. Otherwise
            // it is kept on the road and lifted: a hit at x 3, z 10 gives (1, 0.4, 8).
            if (ray.On(Ray.Floor(), length: 30) is { } place)
                Transform.LocalPosition = Vector3.Clamp(place, new(-1, 0, 0), new(1, 0, 8)) + new Vector3(0, 0.4f, 0);
            foreach (var other in View.Object.Children)
            {
                // The ball is a child of the view too and is left out, so it keeps its colour.
                // Each other child must have a SpriteRenderer.
                if (other != Object)
                    other.Need<SpriteRenderer>().Color = Block.Around(other.Transform.LocalPosition, new(1.4f, 0.1f, 1.4f)).Touches(Transform.LocalPosition, 0.4f) ? Color.White : PaperColors.Grey;
            }
        }
    }
}
