using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Game.Modes.Bounder;

/// <summary>Shows the part of the road that the player sees: boards come out of the night and are used again behind the eye.</summary>
public sealed class LevelGenerator : Component
{
    /// <summary>Units ahead of the ball at which boards appear.</summary>
    private const float Sight = 53;

    /// <summary>Units behind the ball at which they have left the picture.</summary>
    private const float Behind = 9;

    private readonly SceneObjectPool pool = new();
    private readonly List<Platform> platforms = [];
    private HopRoad? road;
    private int next;

    public GameTheme gameTheme = null!;
    public SceneObject platformTemplate = null!;

    /// <summary>How many boards are made before the play.</summary>
    public int platformsDrawn = 24;

    /// <summary>Shows the strip under a board that was missed.</summary>
    public SpriteRenderer failStrip = null!;

    /// <summary>The model of a short note: its signs and its colour are those of the boards.</summary>
    public BoxBase? NoteModel { get; set; }

    /// <summary>Shows a road anew, as it is seen from one of its boards.</summary>
    public void Init(HopRoad newRoad, int board)
    {
        road = newRoad;
        next = board;
        foreach (var platform in platforms)
            TakeBack(platform);
        platforms.Clear();
        var time = road.MeetingTime(board);
        Show(time, road.PlaceOf(board, time).Z);
    }

    /// <summary>Brings the boards to where they are at a moment.</summary>
    /// <param name="way">How far along the road the ball is.</param>
    public void Show(float songTime, float way)
    {
        if (road == null)
            return;
        while (next < road.Count && road.PlaceOf(next, songTime).Z - way < Sight)
            platforms.Add(Lay(next++));
        while (platforms.Count > 0 && road.PlaceOf(platforms[0].Number, songTime).Z - way < -Behind)
        {
            TakeBack(platforms[0]);
            platforms.RemoveAt(0);
        }
        foreach (var platform in platforms)
            platform.Transform.LocalPosition = road.PlaceOf(platform.Number, songTime);
    }

    public void Hit(int board, bool perfect)
    {
        foreach (var platform in platforms)
        {
            if (platform.Number == board)
                platform.Hit(perfect);
        }
    }

    /// <summary>Flashes three times under the board that the ball has missed, unless the player wants no flashes.</summary>
    public void PlayFailEff(Vector3 place)
    {
        if (!SettingController.isFlashLightEnable)
            return;
        World.Tweens.Kill(this);
        failStrip.Transform.LocalPosition = place with { X = 0, Y = failStrip.Transform.LocalY };
        failStrip.Alpha = 0;
        var flashes = World.Tweens.Sequence(this).SetId(this);
        for (var i = 0; i < 3; i++)
            flashes.Append(failStrip.FadeTo(0.6f, 0.1f)).Append(failStrip.FadeTo(0, 0.1f));
    }

    protected override void OnCreate()
    {
        for (var i = 0; i < platformsDrawn; i++)
            pool.CreateInstance(platformTemplate, Object);
    }

    private Platform Lay(int number)
    {
        if (pool.FreeCount == 0)
            pool.CreateInstance(platformTemplate, Object);
        var platform = pool.Get()!.Need<Platform>();
        var step = road![number];
        var icon = step.Note is { } note ? NoteModel!.iconSpriteList[note.Lane] : null;
        platform.Show(number, step, icon, NoteModel!.customColor, gameTheme.PlatformColor);
        return platform;
    }

    private void TakeBack(Platform platform)
    {
        platform.Object.SetActive(false);
        pool.Release(platform.Object);
    }
}
