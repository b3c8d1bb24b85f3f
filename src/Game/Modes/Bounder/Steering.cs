namespace Quadrille.Game.Modes.Bounder;

/// <summary>Where the ball is meant to be across the road. Fingers, mouse and keys all move it; what rests changes nothing.</summary>
public sealed class Steering
{
    /// <summary>Farthest from the middle of the road.</summary>
    public const float Reach = 5;

    /// <summary>A key goes from lane to lane.</summary>
    private const float LaneWidth = 2;
    private const float OutermostLane = 4;

    /// <summary>Share of the way to the aim that is left after a sixtieth of a second.</summary>
    private const double LeftAfterFrame = 0.6;

    private const int MostFingers = 16;

    /// <summary>Where each finger was last.</summary>
    private readonly Dictionary<int, float> fingers = new(MostFingers);
    private readonly LaneRepeat repeat = new();
    private int heldDirection;

    /// <summary>How many units the ball goes for each one of the finger, at least.</summary>
    public float Sensitivity { get; set; } = HopLevelConfig.DEFAULT_PLAYER_SENSITIVITY;

    public float Aim { get; set; }

    /// <summary>Where the ball is.</summary>
    public float X { get; set; }

    /// <summary>A finger came down: what counts is how it goes on from here.</summary>
    public void Touch(int index, float x) => fingers[index] = x;

    /// <summary>A finger or the mouse moved.</summary>
    /// <param name="edge">How far from the middle it can get. There the ball is at the road's edge, wherever the finger began.</param>
    public void Drag(int index, float x, float edge)
    {
        if (fingers.TryGetValue(index, out var from) && x != from)
            Aim = Follow(from, x, edge);
        Touch(index, x);
    }

    /// <param name="direction">−1 for the left, 1 for the right.</param>
    public void Press(int direction)
    {
        heldDirection = direction;
        repeat.Begin();
        GoToNextLane();
    }

    public void Release(int direction)
    {
        if (heldDirection == direction)
            heldDirection = 0;
    }

    public void Advance(float seconds)
    {
        if (heldDirection != 0 && repeat.Advance(seconds))
            GoToNextLane();
        X += (Aim - X) * (float)(1 - Math.Pow(LeftAfterFrame, seconds * 60));
    }

    public void StandAt(float x) => (Aim, X) = (x, x);

    /// <summary>The ball goes the faster, the less room the finger has on its side.</summary>
    private float Follow(float from, float x, float edge)
    {
        var side = x < from ? -1 : 1;
        var (way, room, left) = ((x - from) * side, edge - from * side, Reach - Aim * side);
        return way >= room ? Reach * side : Aim + side * Math.Min(left, way * Math.Max(Sensitivity, left / room));
    }

    private void GoToNextLane()
    {
        var lane = Aim / LaneWidth;
        var next = heldDirection < 0 ? MathF.Ceiling(lane - 0.01f) - 1 : MathF.Floor(lane + 0.01f) + 1;
        Aim = Math.Clamp(next * LaneWidth, -OutermostLane, OutermostLane);
    }
}
