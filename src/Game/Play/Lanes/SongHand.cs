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
        // A pause may come between a move and its moment of the song: whoever let go must not hold on for ever.
        while (!Play.isPlaying() && waiting.TryDequeue(out var overtaken))
            Rest(overtaken.Finger);
        // By number: walking a list by its interface allocates.
        for (var i = 0; i < World.Input.FingerEvents.Count; i++)
        {
            var finger = World.Input.FingerEvents[i];
            if (!Hears(finger))
                continue;
            if (Play.isPlaying())
                waiting.Enqueue((Play.musicController.GetChartTimeAt(finger.Time), finger));
            else
                Rest(finger);
        }
    }

    protected override void OnDisable() => World.Input.KeyFingers = null;

    /// <summary>False for what is meant for somebody else.</summary>
    protected virtual bool Hears(in Finger finger) => true;

    /// <summary>Plays a move.</summary>
    protected abstract void Take(in Finger finger);

    /// <summary>Nothing is played, but where the fingers are now counts for their next move.</summary>
    protected abstract void Rest(in Finger finger);
}
