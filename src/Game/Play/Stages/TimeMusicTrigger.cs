using Quadrille.Engine;

namespace Quadrille.Game.Play.Stages;

/// <summary>Fires triggers once, when the song of the play has passed a moment.</summary>
/// <remarks>From then on it leads the animator beside it by the song, which stands still in a pause and goes back after a loss: nothing happens twice.</remarks>
public sealed class TimeMusicTrigger : Component
{
    /// <summary>Seconds of the song's chart.</summary>
    public float timeTrigger;
    public DoTrigger?[] listTrigger = [];

    /// <summary>How many of them chance picks; below 1 all fire.</summary>
    public int numTriggerRandom;

    /// <summary>What begins here waits for the player's hands, so a jump in the song passes it over.</summary>
    public bool isForHands;

    private bool isTriggered;

    /// <summary>What moves by the song, and the clip that has begun here.</summary>
    private Animator? led;
    private AnimationClip? begun;

    public float TimeTrigger => timeTrigger;

    /// <summary>Fires what a jump to a time in the song passes over, in the order of their moments.</summary>
    public static void FireUpTo(float time)
    {
        var triggers = World.Current.FindAll<TimeMusicTrigger>();
        foreach (var trigger in triggers.OrderBy(static trigger => trigger.timeTrigger))
        {
            if (trigger.isForHands)
                trigger.SkipAll(time);
            else
                trigger.CheckAndTrigger(time);
        }
    }

    public void CheckAndTrigger(float time)
    {
        if (isTriggered || time <= timeTrigger)
            return;
        // Set first: a trigger may lead back to here.
        (isTriggered, led) = (true, Object.Get<Animator>());
        led?.Speed = 0;
        foreach (var trigger in numTriggerRandom < 1 ? listTrigger : (IEnumerable<DoTrigger?>)ListUtil.TakeRandom(listTrigger, numTriggerRandom))
            trigger.OrNone()?.Trigger();
        begun = led?.CurrentClip;
    }

    /// <summary>Passes the moment without firing.</summary>
    public void SkipAll(float time) => isTriggered |= time > timeTrigger;

    protected override void OnStep()
    {
        if ((isTriggered && led == null) || GameController.THIS is not { } play)
            return;
        var time = play.ScoreTime;
        CheckAndTrigger(time);
        if (led == null)
            return;
        if (led.CurrentClip != begun)
        {
            // A tap ends it, also while the song stands still.
            led.Speed = 1;
            led = null;
        }
        else
        {
            led.LeadTo(time - timeTrigger);
        }
    }
}
