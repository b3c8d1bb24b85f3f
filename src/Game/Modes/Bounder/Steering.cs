namespace Quadrille.Game.Modes.Bounder;

/// <summary>Where the ball is meant to be across the road. The aim belongs to whoever moved it last: a finger, the mouse or a key.</summary>
public sealed class Steering
{
    /// <summary>Farthest from the middle of the road.</summary>
    public const float Reach = 5;

    /// <summary>A key goes from lane to lane.</summary>
    private const float LaneWidth = 2;
    private const float OutermostLane = 4;
    private const float SecondsToNextLane = 0.14f;

    /// <summary>Share of the way to the aim that is left after a sixtieth of a second.</summary>
    private const double LeftAfterFrame = 0.6;

    private int heldDirection;
    private float secondsHeld;
    private int finger = -1;
    private float fingerX;

    /// <summary>How many units the ball goes for each one of the finger.</summary>
    public float Sensitivity { get; set; } = HopLevelConfig.DEFAULT_PLAYER_SENSITIVITY;

    public float Aim { get; set; }

    /// <summary>Where the ball is.</summary>
    public float X { get; set; }

    /// <summary>A finger came down: what counts is how it goes on from here.</summary>
    public void Touch(int index, float x) => (finger, fingerX) = (index, x);

    /// <summary>A finger or the mouse moved.</summary>
    public void Drag(int index, float x)
    {
        if (index == finger)
            Aim = Math.Clamp(Aim + (x - fingerX) * Sensitivity, -Reach, Reach);
        Touch(index, x);
    }

    /// <param name="direction">−1 for the left, 1 for the right.</param>
    public void Press(int direction)
    {
        (heldDirection, secondsHeld) = (direction, 0);
        GoToNextLane();
    }

    public void Release(int direction)
    {
        if (heldDirection == direction)
            heldDirection = 0;
    }

    public void Advance(float seconds)
    {
        secondsHeld += seconds;
        if (heldDirection != 0 && secondsHeld >= SecondsToNextLane)
        {
            secondsHeld -= SecondsToNextLane;
            GoToNextLane();
        }
        X += (Aim - X) * (float)(1 - Math.Pow(LeftAfterFrame, seconds * 60));
    }

    public void StandAt(float x) => (Aim, X) = (x, x);

    private void GoToNextLane()
    {
        var lane = Aim / LaneWidth;
        var next = heldDirection < 0 ? MathF.Ceiling(lane - 0.01f) - 1 : MathF.Floor(lane + 0.01f) + 1;
        Aim = Math.Clamp(next * LaneWidth, -OutermostLane, OutermostLane);
    }
}
