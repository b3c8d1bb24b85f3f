using Quadrille.Engine;

namespace Quadrille.Game.Play.Lanes;

/// <summary>A hand that steers instead of tapping lanes: every single move of a finger, the mouse or a key counts at its own moment of the song.</summary>
public abstract class SongHand : Component
{
    private readonly Queue<(double SongTime, Finger Finger)> waiting = new();

    /// <summary>Before the play takes its steps.</summary>
    public override int StepOrder => -1;

    protected abstract GameController Play { get; }

    /// <summary>Plays all moves up to a song time.</summary>
    public void PlayUntil(float songTime)
    {
        while (waiting.TryPeek(out var next) && next.SongTime <= songTime)
            Take(waiting.Dequeue().Finger);
    }

    protected override void OnStep()
    {
        // By number: walking a list by its interface allocates.
        for (var i = 0; i < World.Input.FingerEvents.Count; i++)
        {
            var finger = World.Input.FingerEvents[i];
            if (Hears(finger))
                waiting.Enqueue((Play.musicController.GetChartTimeAt(finger.Time), finger));
        }
        // A pause may have begun before the song came to the last moves: who let go then must not hold on for ever.
        while (!Play.isPlaying() && waiting.TryDequeue(out var next))
            Rest(next.Finger);
    }

    protected override void OnDisable() => World.Input.KeyFingers = null;

    /// <summary>False for what is meant for somebody else.</summary>
    protected virtual bool Hears(in Finger finger) => true;

    /// <summary>Plays a move.</summary>
    protected abstract void Take(in Finger finger);

    /// <summary>Nothing is played, but where the fingers are now counts for their next move.</summary>
    protected abstract void Rest(in Finger finger);
}
