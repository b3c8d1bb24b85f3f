using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Game.Modes.Bounder;

/// <summary>Steers the ball with the mouse, a finger or keys, and lets each of their moves count at its own moment of the song.</summary>
public sealed class BallHand : Component
{
    private readonly Queue<(double SongTime, Finger Finger)> waiting = new();

    public BounderGameManager manager = null!;

    /// <summary>Before the play takes its steps.</summary>
    public override int StepOrder => -1;

    private BounderGameController Play => manager.gameController;

    private Steering Steering => manager.player.Steering;

    /// <summary>Plays all moves up to a song time.</summary>
    public void PlayUntil(float songTime)
    {
        while (waiting.TryPeek(out var next) && next.SongTime <= songTime)
            Take(waiting.Dequeue().Finger);
    }

    protected override void OnEnable()
    {
        // Each key is a finger at its edge of the screen.
        var map = new KeyFingerMap();
        foreach (var key in (Key[])[Key.Left, Key.A])
            map.Add(key, static () => Vector2.Zero);
        foreach (var key in (Key[])[Key.Right, Key.D])
            map.Add(key, () => new Vector2(World.Screen.Width, 0));
        World.Input.KeyFingers = map;
    }

    protected override void OnStep()
    {
        foreach (var finger in World.Input.FingerEvents)
        {
            if (Play.isPlaying())
                waiting.Enqueue((Play.musicController.GetChartTimeAt(finger.Time), finger));
            else
                Rest(finger);
        }
        if (!Play.isPlaying())
            waiting.Clear();
    }

    protected override void OnDisable() => World.Input.KeyFingers = null;

    private void Take(in Finger finger)
    {
        if (!finger.IsKey && finger.Phase == FingerPhase.Moved)
            Steering.Drag(finger.Index, Across(finger));
        else if (finger.IsKey && finger.Phase == FingerPhase.Began)
            Steering.Press(DirectionOf(finger));
        else
            Rest(finger);
    }

    /// <summary>Nothing moves the ball, but where the finger is now counts for its next move.</summary>
    private void Rest(in Finger finger)
    {
        if (!finger.IsKey)
            Steering.Touch(finger.Index, Across(finger));
        else if (!finger.IsDown)
            Steering.Release(DirectionOf(finger));
    }

    private int DirectionOf(in Finger finger) => finger.Position.X > 0 ? 1 : -1;

    private float Across(in Finger finger) => manager.AcrossRoad(Play.mainCamera.ScreenToWorld(finger.Position));
}
