/*
 * Builds the ground under the notes as one tree of objects whose origin is the tap line: the shade
 * and the line hang on the root, while edges, keys, links and beams hang on a child named "lanes".
 * Build needs at least two lane centers and a key for each lane, and hands the parts that change
 * during a play to the LaneGround it returns. AddWays needs a ground that Build has finished, as
 * it extends the KeyCaps found there.
 */
using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Game.Play.Scenes;

/// <summary>How the ground of the lanes looks.</summary>
public static class LaneGroundArt
{
    public const float LaneWidth = 1.6f;

    /// <summary>Wide enough for every shape of the picture, also when the view zooms out.</summary>
    public const float FullWidth = 28;

    /// <summary>Where the shade begins, and where the lowest picture ends.</summary>
    private const float ShadeTop = 5.3f;
    private const float ShadeBottom = -6;

    private const float KeysBelowLine = -1.13f;

    public static readonly Color Shade = Color.Parse("#120822");

    /// <param name="keys">Written below the lanes; the usual ones when left out.</param>
    public static LaneGround Build(float[] laneCenters, Key[]? keys = null)
    {
        var ground = new SceneObject("lane ground");
        // Stands at -6 and is 5.3 + 6 = 11.3 high, so it ends 5.3 above the tap line.
        AddFade(ground, new(0, ShadeBottom), new(FullWidth, ShadeTop - ShadeBottom), Shade);
        var line = AddFade(ground, Vector2.Zero, new(FullWidth, 0.047f), PaperColors.Paper.WithAlpha(0.35f));
        // AddFade gives its strips the fading picture; the tap line has to be equally strong over
        // its whole height, so it gets a plain square instead.
        line.Sprite = Sprite.Square;
        var lanes = ground.Child("lanes");
        AddEdges(lanes, laneCenters);
        AddKeys(lanes, laneCenters, keys ?? LaneKeys.Usual);
        lanes.Child("links", links => links.Add<TapAreaGroupButton>(group =>
        {
            // Halfway between the two outer lanes of a side: centers -2.4 and -0.8 give -1.6, and
            // the last two, 0.8 and 2.4, give 1.6. Both links have to be set here, since the
            // component's OnCreate switches them off.
            group.groupButtonLeft = AddLink(links, (laneCenters[0] + laneCenters[1]) / 2);
            group.groupButtonRight = AddLink(links, (laneCenters[^1] + laneCenters[^2]) / 2);
        }));
        return ground.Add<LaneGround>(whole =>
        {
            (whole.line, whole.lanes) = (line.Object, lanes);
            // One for each lane in the order of the centers, because ShowMiss picks them by lane
            // number. They are 6 + 3 = 9 high, from -6 to 3 above the line, and stay clear until a
            // miss raises their alpha.
            whole.beams = [.. laneCenters.Select(x => AddFade(lanes, new(x, ShadeBottom), new(LaneWidth, -ShadeBottom + 3), PaperColors.Rose.WithAlpha(0)))];
        });
    }

    /// <summary>Thin lines between the lanes.</summary>
    public static void AddEdges(SceneObject lanes, float[] laneCenters)
    {
        // Begins at 1 because a line needs a lane on either side: four lanes get three lines, and
        // the outer sides stay open.
        for (var edge = 1; edge < laneCenters.Length; edge++)
            AddFade(lanes, new((laneCenters[edge - 1] + laneCenters[edge]) / 2, ShadeBottom), new(0.03f, 10), PaperColors.Paper.WithAlpha(0.2f));
    }

    /// <summary>Signs above the buttons that point up; like the keys' names, they go when the player knows.</summary>
    public static void AddWays(SceneObject ground, float[] laneCenters)
    {
        var help = ground.Find("lanes/keys")!.Need<KeyCaps>();
        // Joined to the caps, the signs fade out together with them. Each lane gets three, at
        // heights 0.95, 1.25 and 1.55 with alpha 0.9, 0.6 and 0.3.
        help.caps = [.. help.caps, .. laneCenters.SelectMany((x, lane) => Enumerable.Range(0, 3).Select(step => AddWay(ground, x, lane, step)))];
    }

    /// <summary>A key with what is written on it.</summary>
    public static (SpriteRenderer Cap, TextRenderer Letter) AddKey(SceneObject parent, Vector2 place, Key name)
    {
        var key = parent.Child("key");
        key.Transform.LocalPosition = new Vector3(place, 0);
        return (
            key.Add<SpriteRenderer>(cap => (cap.Sprite, cap.Order) = (key.World.Content.GetSprite("pictures/play#key"), DrawingOrders.KeyNames)),
            key.Add<TextRenderer>(letter =>
                (letter.Content, letter.Font, letter.Size, letter.Color, letter.Order) =
                (KeyCaption.Of(name), Fonts.Title, 0.25f, PaperColors.Paper, DrawingOrders.KeyNames)));
    }

    private static SpriteRenderer AddWay(SceneObject ground, float x, int lane, int step) => ground.Child("way", way =>
    {
        way.Transform.LocalPosition = new Vector3(x, 0.95f + 0.3f * step, 0);
    }).Add<SpriteRenderer>(sign =>
    {
        sign.Sprite = ground.World.Content.GetSprite("pictures/play#way");
        (sign.Color, sign.Order) = (PaperColors.Lanes[lane].WithAlpha(0.9f - 0.3f * step), DrawingOrders.LaneMarkers);
    });

    private static void AddKeys(SceneObject ground, float[] laneCenters, Key[] names) => ground.Child("keys", keys => keys.Add<KeyCaps>(help =>
    {
        keys.Transform.LocalPosition = new Vector3(0, KeysBelowLine, 0);
        help.caps = new SpriteRenderer[laneCenters.Length];
        help.letters = new TextRenderer[laneCenters.Length];
        // Needs a name for each lane and ignores surplus ones. The height is 0 because the parent
        // already hangs 1.13 below the tap line.
        for (var lane = 0; lane < laneCenters.Length; lane++)
            (help.caps[lane], help.letters[lane]) = AddKey(keys, new(laneCenters[lane], 0), names[lane]);
    }));

    private static SceneObject AddLink(SceneObject links, float x) => links.Child("link", link =>
    {
        link.Transform.LocalPosition = new Vector3(x, 0, 0);
        link.Add<SpriteRenderer>(bar =>
        {
            (bar.Sprite, bar.DrawSize) = (link.World.Content.GetSprite("pictures/play#share"), new(0.5f, 0.3f));
            (bar.Color, bar.Order) = (PaperColors.Glow, DrawingOrders.LaneMarkers - 1);
        });
    });

    /// <summary>A plain strip that fades upwards from the place on which it stands.</summary>
    public static SpriteRenderer AddFade(SceneObject ground, Vector2 foot, Vector2 size, Color color, int order = DrawingOrders.LaneShade)
    {
        var strip = new SceneObject("strip", ground);
        strip.Transform.LocalPosition = new Vector3(foot, 0);
        return strip.Add<SpriteRenderer>(picture =>
        {
            picture.Sprite = strip.World.Content.GetSprite("pictures/play#fade");
            picture.DrawSize = size;
            picture.Color = color;
            picture.Order = order;
        });
    }
}
