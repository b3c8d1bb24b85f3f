/*
 * Holds the measures of the challenge road and builds its levels. BuildLevel makes a template with
 * the greatest number of stalls and windows, and the Show methods of RoadLevel and
 * ChallengeItemController later switch off what a level doesn't need. SizeOf is the one source for
 * a stall's size: HeightOf builds on it, and ChallengeItemController places the stall by it.
 * ShapeWide and ShapeNarrow arrange the same window parts in two ways.
 */
using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Game.Modes.Challenge;

/// <summary>How the challenge road looks: stalls under awnings, joined by a way of bulbs.</summary>
internal static class RoadPaper
{
    public const float RoadWidth = 1052;

    /// <summary>From the foot of a stall to the next awning.</summary>
    public const float WayHeight = 96;

    /// <summary>What the awning covers of a stall.</summary>
    public const float RoofHeight = 100;

    /// <summary>More don't fit side by side.</summary>
    public const int MostStalls = 4;
    /// <summary>
    /// AddStall builds this many windows, and a place with fewer goals has the rest switched off.
    /// </summary>
    public const int MostWindows = 2;

    /// <summary>Free space below a stall.</summary>
    public const float Foot = 4;

    private const float Gap = 40;
    private const float WidestWindow = 560;
    private const float NarrowWidth = 400;
    private const float WideHeight = 266;
    private const float NarrowHeight = 396;
    private const float Overhang = 12;

    /// <param name="width">Of one window.</param>
    public static bool IsNarrow(float width) => width < NarrowWidth;

    /// <param name="width">Of the whole stall.</param>
    public static int AwningFor(float width) => width < NarrowWidth ? 0 : width <= WidestWindow ? 1 : 2;

    /// <summary>
    /// Width is a share of the road. A half with one goal gives 526 - 40 = 486 and the low height;
    /// with two goals each window has only 243, so the stall gets the tall, narrow form. A single
    /// goal on the whole road stops at 560.
    /// </summary>
    public static Vector2 SizeOf(RoadPlace place)
    {
        var width = MathF.Min(place.Width * RoadWidth - Gap, WidestWindow * place.Goals.Length);
        return new Vector2(width, IsNarrow(width / place.Goals.Length) ? NarrowHeight : WideHeight);
    }

    /// <summary>
    /// Counts the way only where one leads here, just as ChallengeItemController does when it moves
    /// the stall down.
    /// </summary>
    public static float HeightOf(RoadPlace place) => SizeOf(place).Y + (place.From == null ? 0 : WayHeight);

    /// <summary>
    /// The tallest stall decides: with ways, 396 + 96 = 492 beats 266 + 96 = 362. An empty level
    /// has height 0.
    /// </summary>
    public static float HeightOf(List<RoadPlace> level)
    {
        var highest = 0f;
        foreach (var place in level)
            highest = MathF.Max(highest, HeightOf(place));
        return highest;
    }

    public static SceneObject BuildLevel() => World.Current.Scenes.BuildTemplate(static () =>
    {
        var level = new SceneObject("level", isWidget: true);
        level.Add<RoadLevel>(row => row.stalls = [.. Enumerable.Range(0, MostStalls).Select(_ => AddStall(level))]);
        return level;
    });

    public static void ShapeWide(ChallengeAchievementItemController window)
    {
        // A strip 164 wide along the left edge, so the title starts at 180.
        window.ground.Rect.Stretch(Vector2.Zero, new(0, 1), right: -164);
        window.txtTitle.Rect.Fill(180, 8, 12, 8);
        window.txtTitle.Size = 42;
        PlaceMarks(window, Vector2.Zero, new(4, 20));
    }

    public static void ShapeNarrow(ChallengeAchievementItemController window)
    {
        // The picture takes the upper 55% and the title the rest below it.
        window.ground.Rect.Stretch(new(0, 0.45f), Vector2.One);
        window.txtTitle.Rect.Stretch(Vector2.Zero, new(1, 0.45f), 4, 4, 4, 4);
        window.txtTitle.Size = 36;
        PlaceMarks(window, new(0, 0.45f), new(4, 58));
    }

    private static ChallengeItemController AddStall(SceneObject level)
    {
        var holder = level.Child("node");
        holder.Rect.Fill();
        return holder.Add<ChallengeItemController>(node =>
        {
            node.way = AddWay(holder);
            var stall = holder.Child("stall");
            node.stall = stall.Rect;
            node.body = Paper.Card(stall);
            // The top stays 30 lower than the stall's, hidden behind the awning.
            node.body.Rect.Fill(0, Foot, 0, 30);
            node.body.Radius = 34;
            node.windows = [.. Enumerable.Range(0, MostWindows).Select(_ => AddWindow(stall))];
            // Must follow the windows to lie over them and catch their touches.
            node.lockObject = AddLock(stall);
            // From narrow to wide, since AwningFor returns the index: 0 below 400, 1 up to 560, 2
            // beyond. The stripes need the same order.
            node.awnings = [Find("awning3"), Find("awning6"), Find("awning12")];
            node.stripesOfAwnings = [Find("stripes3"), Find("stripes6"), Find("stripes12")];
            (node.awning, node.stripes) = (AddAwning(stall), AddAwning(stall));
        });
    }

    private static RoadWay AddWay(SceneObject holder)
    {
        var way = holder.Child("way");
        way.Rect.Fill();
        return way.Add<RoadWay>();
    }

    private static ChallengeAchievementItemController AddWindow(SceneObject stall)
    {
        var holder = stall.Child("window");
        return holder.Add<ChallengeAchievementItemController>(window =>
        {
            // Icon and padlock are children of the ground, so they follow when ShapeWide or
            // ShapeNarrow reshapes it.
            window.ground = holder.Child("ground").Add<Image>();
            window.icon = window.ground.Object.Child("face").Add<Image>(static face => face.KeepAspect = true);
            window.icon.Rect.Fill(12, 12, 12, 12);
            var padlock = window.ground.Object.Child("padlock");
            padlock.Rect.Place(new(0.5f), Vector2.Zero, new(104, 126));
            padlock.Add<Image>(static image => image.Sprite = Find("padlock"));
            window.padlock = padlock;
            window.txtTitle = Paper.Text(holder, "", 42, PaperColors.Ink, TextAlign.Left);
            (window.txtTitle.Wrap, window.txtTitle.FitBox, window.txtTitle.MinSize) = (true, true, 28);
            // Ribbon and cup get only a size here; PlaceMarks puts them both on the same spot.
            window.collectedIcon = AddMark(holder, "ribbon", new(98, 142));
            window.byPassIcon = AddMark(holder, "cup", new(98, 114));
            var awning = holder.Child("awning");
            // Reaches 100 above the window, over the roof, so that a touch on the awning opens the
            // goal beneath it.
            awning.Rect.Stretch(new(0, 1), Vector2.One, top: -RoofHeight);
            foreach (var part in (ReadOnlySpan<SceneObject>)[holder, awning])
                part.Add<Button>(button => button.OnClick.Add(window.OnClick)).Sound = ButtonSoundType.se_bt_ok;
        });
    }

    private static void PlaceMarks(ChallengeAchievementItemController window, Vector2 corner, Vector2 place)
    {
        // Place also sets the size, so each mark is given its own back.
        window.collectedIcon.Rect.Place(corner, place, window.collectedIcon.Rect.Size);
        window.byPassIcon.Rect.Place(corner, place, window.byPassIcon.Rect.Size);
    }

    private static SceneObject AddMark(SceneObject holder, string name, Vector2 size)
    {
        var mark = holder.Child(name);
        mark.Rect.Size = size;
        mark.Add<Image>(image => image.Sprite = Find(name));
        return mark;
    }

    private static SceneObject AddLock(SceneObject stall)
    {
        var cover = stall.Child("lock");
        cover.Rect.Fill();
        // Invisible, yet it takes touches, which keeps them from the windows below.
        cover.Add<Image>(static shade => (shade.Color, shade.TakesTouch) = (Color.Clear, true));
        return cover;
    }

    private static Image AddAwning(SceneObject stall)
    {
        var layer = stall.Child("awning");
        // Sticks out 12 on either side and 6 above the stall, and hangs down 126.
        layer.Rect.Stretch(new(0, 1), Vector2.One, -Overhang, -126, -Overhang, -6);
        return layer.Add<Image>();
    }

    private static Sprite Find(string name) => World.Current.Content.GetSprite($"{PromiseTicket.Signs}#{name}");
}
