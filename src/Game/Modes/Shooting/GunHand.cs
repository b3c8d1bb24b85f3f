using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Game.Modes.Shooting;

/// <summary>Aims and holds the trigger. The sight stands under the mouse, pressed or not; a finger drags it; keys do one each.</summary>
public sealed class GunHand : SongHand
{
    /// <summary>Units a second at which the sight goes to a lane.</summary>
    private const float SlideSpeed = 22;

    private const int Mouse = 0;

    private static readonly Key[] Keys = [Key.Left, Key.A, Key.Right, Key.D, Key.Space];

    /// <summary>All that hold the trigger. Of several fingers only the first one drags the sight.</summary>
    private readonly List<Finger> holding = [];
    private readonly LaneRepeat repeat = new();
    private int dragging = -1;
    private Key heldKey;
    private float? aim;

    public ShottingGameController play = null!;

    public bool IsTriggerHeld => holding.Count > 0;

    protected override GameController Play => play;

    private GunController Gun => play.gun;

    /// <summary>Goes on sliding to where a key sent the sight.</summary>
    public void Advance(float seconds)
    {
        if (heldKey != Key.None && repeat.Advance(seconds))
            aim = NextLane();
        if (aim is not { } end)
            return;
        SlideTowards(end, seconds);
        if (Gun.SightX == end)
            aim = null;
    }

    public void SlideTowards(float x, float seconds)
    {
        var way = x - Gun.SightX;
        Gun.SightX = MathF.Abs(way) <= SlideSpeed * seconds ? x : Gun.SightX + MathF.CopySign(SlideSpeed * seconds, way);
    }

    /// <summary>Puts the sight under a mouse that has been seen.</summary>
    public void FindMouse()
    {
        if (World.Input.Pointer != Vector2.Zero)
            PointAt(World.Input.Pointer);
    }

    protected override void OnEnable()
    {
        var map = new KeyFingerMap();
        foreach (var key in Keys)
            map.Add(key, static () => Vector2.Zero);
        World.Input.KeyFingers = map;
    }

    /// <summary>A press on a button of the display is no shot, and a mouse that rests aims at nothing.</summary>
    protected override bool Hears(in Finger finger) =>
        finger.Phase != FingerPhase.Stationary && (finger.Phase != FingerPhase.Began || !World.Touches.Takes(finger));

    protected override void Take(in Finger finger)
    {
        if (finger.Phase == FingerPhase.Moved && finger.Index == dragging)
        {
            aim = null;
            Gun.Drag(finger.Position.X);
            return;
        }
        Rest(finger);
        if (finger.Phase != FingerPhase.Began)
            return;
        // However short, a press is a shot.
        if (IsSlideKey(finger.Key))
            aim = NextLane();
        else
            play.Shoot();
    }

    /// <summary>Where a finger comes down, the sight stays: what counts is how it goes on from there.</summary>
    protected override void Rest(in Finger finger)
    {
        if (IsSlideKey(finger.Key))
            HoldKey(finger.Key, finger.IsDown);
        else if (finger.Phase == FingerPhase.Began)
            holding.Add(finger);
        else if (!finger.IsDown)
            LetGo(finger.Index);
        if (finger.Index == Mouse)
            PointAt(finger.Position);
        else if (finger.IsDown && finger.IsTouch && holding.Find(static other => other.IsTouch).Index == finger.Index)
            BeginDrag(finger);
    }

    private void PointAt(Vector2 pixels)
    {
        aim = null;
        Gun.SightX = play.mainCamera.ScreenToWorld(pixels).X;
    }

    private void BeginDrag(in Finger finger)
    {
        dragging = finger.Index;
        Gun.BeginDrag(finger.Position.X);
    }

    private void LetGo(int index)
    {
        holding.RemoveAll(finger => finger.Index == index);
        if (dragging == index)
            dragging = -1;
    }

    private static bool IsSlideKey(Key key) => key is not (Key.None or Key.Space);

    private static bool IsLeft(Key key) => key is Key.Left or Key.A;

    private void HoldKey(Key key, bool isDown)
    {
        if (isDown)
        {
            heldKey = key;
            repeat.Begin();
        }
        else if (heldKey == key)
        {
            heldKey = Key.None;
        }
    }

    /// <summary>The middle of the next lane in the direction of the held key, seen from where the sight is or goes.</summary>
    private float NextLane()
    {
        var from = aim ?? Gun.SightX;
        var lanes = play.GetDefaultBoxPos(isDownToUp: false, isOpponent: false);
        var isLeft = IsLeft(heldKey);
        for (var i = 0; i < lanes.Length; i++)
        {
            var x = lanes[isLeft ? lanes.Length - 1 - i : i].Transform.X;
            if (isLeft ? x < from - 0.01f : x > from + 0.01f)
                return x;
        }
        return from;
    }
}
