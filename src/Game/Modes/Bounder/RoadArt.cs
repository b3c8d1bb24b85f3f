/*
 * Builds the scenery of the ball mode from sprites, fixed places and colours, and returns the
 * objects or components that the caller goes on using. BuildNight and BuildStage make flat
 * pictures that are stacked by their order numbers. The rest stands in road units under the
 * DepthView, with Z running along the road, so BuildView has to come first and its result goes to
 * the other builders. Add and AddLying make the single pictures for both kinds.
 */
using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Game.Modes.Bounder;

/// <summary>How the hopping ball's world looks: night, stage, people, and the road with all that stands on it.</summary>
internal static class RoadArt
{
    /// <summary>The eye rides so far above the boards and behind the ball.</summary>
    public const float EyeHeight = 9;
    /// <summary>
    /// LanternRow adds this to the eye's Z to find the ball, so whatever moves the eye has to keep
    /// this distance.
    /// </summary>
    public const float EyeBehind = 19;

    private const string Road = "bounder/road#";
    private const string Front = "bounder/front#";

    /// <summary>Where the eye looks straight ahead, in world units above the middle of the screen.</summary>
    private const float HorizonY = 1.837f;

    /// <summary>1663 units of a page that is 1080 wide.</summary>
    private const float FullSizeDistance = 9.855f;
    /// <summary>
    /// Resting boards reach 5.4 from the middle (outer lane at 4, half a board 1.4), so they fit
    /// inside; the lanterns stand outside at 7.4.
    /// </summary>
    private const float RoadHalfWidth = 6.2f;
    private const float RoadLength = 73;
    /// <summary>
    /// A pair takes one beat, so the row covers 16 beats at most.
    /// </summary>
    private const int LanternPairs = 16;
    private const int TrailDots = 9;

    /// <summary>Wide enough for every shape of the picture.</summary>
    private const float FullWidth = 30;

    /// <param name="name">Empty for a plain area.</param>
    private static Sprite Find(string name) => name.Length == 0 ? Sprite.Square : World.Current.Content.GetSprite(name);

    /// <summary>What lies behind everything: night above, ground below, people beside the road.</summary>
    public static SceneObject?[] BuildNight(SceneObject background)
    {
        var night = new SceneObject("night");
        var air = Add(night, "", Vector2.Zero, -100, new(FullWidth, 16));
        // This veil covers 72 percent, so the colour of the air comes through only faintly.
        Add(night, "", Vector2.Zero, -99, new(FullWidth, 16), PaperColors.DeepNight.WithAlpha(0.72f));
        Add(night, "pictures/play#fade", new(0, 8), -98, new(FullWidth, -8), PaperColors.DeepNight);
        Add(night, "pictures/play#fade", new(0, -8), -98, new(FullWidth, 9), PaperColors.DeepNight);
        AddStars(night);
        var left = Add(background, Front + "people", new(-3.05f, 0.3f), 3);
        var right = Add(background, Front + "people", new(3.05f, 0.3f), 3);
        right.FlipX = true;
        // Veil, fades and stars are not handed back, so a caller that tints the result leaves the
        // night itself dark.
        return [air.Object, left.Object, right.Object];
    }

    /// <summary>The stage around the song's own one.</summary>
    public static SceneObject?[] BuildStage(SceneObject background)
    {
        // All pieces share the stage floor as their origin; orders 4 to 8 stack them from the
        // curtain to the footlights.
        var place = new Vector2(0, StageFront.FloorY);
        var opening = background.Child("opening");
        opening.Transform.LocalPosition = new Vector3(place, 0);
        opening.Add<SpriteMask>(static mask => mask.Sprite = Find(Front + "opening"));
        Add(background, Front + "curtain", place, 4);
        var arch = Add(background, Front + "arch", place, 5);
        Add(background, Front + "archLights", place, 6);
        var apron = Add(background, Front + "apron", place, 7);
        Add(background, Front + "footlights", place, 8);
        return [arch.Object, apron.Object];
    }

    public static DepthView BuildView() => new SceneObject("road").Add<DepthView>(static view =>
    {
        view.Transform.LocalPosition = new Vector3(0, HorizonY, 0);
        view.Order = 30;
        view.FullSizeDistance = FullSizeDistance;
        // The eye starts as if the ball were at Z 0. Dusk ends at 19 + 53 = 72, and LevelGenerator
        // lays boards up to 53 units ahead of the ball, so change the two together.
        view.Eye = new Vector3(0, EyeHeight, -EyeBehind);
        (view.Night, view.DuskBegin, view.DuskEnd) = (Color.Parse("#6B5A9A"), EyeBehind + 14, EyeBehind + 53);
    });

    /// <summary>The road travels with the eye; what moves on it are its planks.</summary>
    public static Renderer[] BuildRoad(DepthView view, BounderGameManager manager)
    {
        var road = view.Object.Child("ground");
        road.Add<RoadPlanks>(planks => (planks.view, planks.manager) = (view, manager));
        // A lying picture is placed by its middle, so half the length makes the ground run from Z
        // 0 to 73. This dark layer lies under the surface, which may be translucent once it is
        // coloured.
        AddLying(road, "", new(0, HopRoad.GroundHeight, RoadLength / 2), new(RoadHalfWidth * 2, RoadLength), -4).Color = PaperColors.DeepNight.WithAlpha(0.85f);
        var surface = AddLying(road, "", new(0, HopRoad.GroundHeight, RoadLength / 2), new(RoadHalfWidth * 2, RoadLength), -3);
        // Only the surface is returned for colouring; the markings below keep their paper tone.
        var lines = new List<Renderer> { surface };
        // Gives −3, −1, 1 and 3: the borders between the five lanes, whose boards rest at −4, −2,
        // 0, 2 and 4.
        for (var lane = 0; lane < 4; lane++)
            AddLying(road, Road + "band", new((lane - 1.5f) * 2, HopRoad.GroundHeight, RoadLength / 2), new(0.12f, RoadLength), -2).Color = PaperColors.Paper.WithAlpha(0.14f);
        foreach (var side in (int[])[-1, 1])
            AddLying(road, Road + "band", new(side * RoadHalfWidth, HopRoad.GroundHeight, RoadLength / 2), new(0.3f, RoadLength), -2).Color = PaperColors.Paper.WithAlpha(0.55f);
        return [.. lines];
    }

    public static BallPicture BuildBall(DepthView view, BounderGameManager manager)
    {
        var holder = view.Object.Child("ball");
        return holder.Add<BallPicture>(picture =>
        {
            picture.manager = manager;
            picture.dots = [.. Enumerable.Range(0, TrailDots).Select(number => AddDot(holder, number))];
            // AddLying puts it on the road's sorting layer, −2; the next statement lifts it to 1,
            // under the dots at 2 and the ball at 3.
            picture.shadow = AddLying(holder, Road + "shadow", Vector3.Zero, new(1.5f, 1.5f), 0);
            (picture.shadow.SortingLayer, picture.shadow.Color) = (1, PaperColors.Ink);
            picture.ball = holder.Child("body");
            picture.ball.Child("picture").Add<SpriteRenderer>(static body => (body.Sprite, body.SortingLayer) = (Find(Road + "ball"), 3));
        });
    }

    public static LanternRow BuildLanterns(DepthView view, BounderGameManager manager)
    {
        // The template has to exist and to hold a "light" with a SpriteRenderer, or the building
        // fails.
        var template = World.Current.Content.GetTemplate("bounder/lantern")!;
        var holder = view.Object.Child("lanterns");
        return holder.Add<LanternRow>(row =>
        {
            row.manager = manager;
            // Makes 32 copies. LanternRow puts even indexes left and odd ones right and finds each
            // light by its lantern's index, so both arrays must keep the same order.
            row.lanterns = [.. Enumerable.Range(0, LanternPairs * 2).Select(_ => template.Copy(holder))];
            row.lights = [.. row.lanterns.Select(static lantern => lantern.Find("light")!.Need<SpriteRenderer>())];
        });
    }

    /// <summary>
    /// They don't start when enabled; the caller has to play them.
    /// </summary>
    public static Particles BuildSparks(DepthView view) => view.Object.Child("sparks").Add<Particles>(static sparks =>
    {
        (sparks.Sprite, sparks.SortingLayer, sparks.PlayOnEnable) = (Find(Road + "spark"), 1, false);
        (sparks.Burst, sparks.Duration, sparks.Life) = (9, 0.1f, new Between(0.35f, 0.6f));
        (sparks.Speed, sparks.Spread, sparks.Gravity) = (new Between(4, 9), 170, 14);
        (sparks.Size, sparks.Spin, sparks.SizeOverLife) = (new Between(0.5f, 1.2f), new Between(-200, 200), [1, 0.4f]);
        (sparks.StartColor, sparks.OtherStartColor) = (Color.Parse("#9DBBFF"), PaperColors.Paper);
    });

    /// <summary>Lights up below a board that was missed.</summary>
    public static SpriteRenderer BuildFailStrip(DepthView view)
    {
        // Starts with alpha 0, unseen until it is faded in. LevelGenerator.PlayFailEff keeps the
        // height of its strip, so the 0.02 above the ground is settled here.
        var strip = AddLying(view.Object, Road + "band", new(0, HopRoad.GroundHeight + 0.02f, 0), new(RoadHalfWidth * 2, 2.6f), 0);
        (strip.Object.Name, strip.SortingLayer, strip.Color) = ("flash", -1, PaperColors.Rose.WithAlpha(0));
        return strip;
    }

    private static SpriteRenderer AddDot(SceneObject holder, int number) => holder.Child("dot").Add<SpriteRenderer>(dot =>
    {
        (dot.Sprite, dot.Color, dot.SortingLayer) = (Find(Road + "dot"), PaperColors.Glow.WithAlpha(0), 2);
        // From 0.7 for dot 0 to 0.7 + 8 × 0.16 = 1.98 for dot 8; the array of dots keeps this
        // order.
        dot.Transform.UniformScale = 0.7f + number * 0.16f;
    });

    private static void AddStars(SceneObject night)
    {
        // The fixed seed gives the same sky each time. Each star draws four numbers, so one draw
        // more or less changes all the stars after it.
        var random = new Random(4);
        for (var i = 0; i < 60; i++)
        {
            // Spreads them from −4.2 to 4.2 across and from 3.4 to 7.4 in height: a draw of 0.75
            // for the first lands at 2.1.
            var star = Add(night, "pictures/fair#star", new((random.NextSingle() * 2 - 1) * 4.2f, 3.4f + random.NextSingle() * 4), -97);
            star.Alpha = 0.25f + random.NextSingle() * 0.5f;
            star.Transform.UniformScale = 0.4f + random.NextSingle() * 0.5f;
        }
    }

    /// <summary>
    /// Without a colour the picture is white, which leaves the sprite's own colours as they are.
    /// </summary>
    private static SpriteRenderer Add(SceneObject parent, string name, Vector2 place, int order, Vector2? size = null, Color? color = null)
    {
        var picture = parent.Child("picture");
        picture.Transform.LocalPosition = new Vector3(place, 0);
        return picture.Add<SpriteRenderer>(sprite =>
            (sprite.Sprite, sprite.Order, sprite.DrawSize, sprite.Color) = (Find(name), order, size, color ?? Color.White));
    }

    /// <summary>A picture that lies on the ground, its upper edge away from the eye.</summary>
    private static SpriteRenderer AddLying(SceneObject parent, string name, Vector3 place, Vector2 size, int order)
    {
        var picture = parent.Child("picture");
        picture.Transform.LocalPosition = place;
        // The quarter turn lays the picture's height along Z, so size.Y is a length of road.
        picture.Transform.LocalRotation = new Vector3(90, 0, 0);
        // Everything lying shares layer −2, where the order decides: dark ground −4, surface −3,
        // markings −2. What belongs higher changes its layer afterwards.
        return picture.Add<SpriteRenderer>(sprite => (sprite.Sprite, sprite.DrawSize, sprite.Order, sprite.SortingLayer) = (Find(name), size, order, -2));
    }
}
