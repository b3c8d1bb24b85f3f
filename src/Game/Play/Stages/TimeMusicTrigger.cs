using Quadrille.Engine;

namespace Quadrille.Game.Play.Stages;

/// <summary>Fires triggers once, when the song of the play has passed a moment.</summary>
public sealed class TimeMusicTrigger : Component
{
    /// <summary>Seconds of the song.</summary>
    public float timeTrigger;
    public DoTrigger?[] listTrigger = [];

    /// <summary>How many of them chance picks; below 1 all fire.</summary>
    public int numTriggerRandom;

    /// <summary>What begins here waits for the player's hands, so a jump in the song passes it over.</summary>
    public bool isForHands;

    private bool isTriggered;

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
        isTriggered = true;
        foreach (var trigger in numTriggerRandom < 1 ? listTrigger : (IEnumerable<DoTrigger?>)ListUtil.TakeRandom(listTrigger, numTriggerRandom))
            trigger.OrNone()?.Trigger();
    }

    /// <summary>Passes the moment without firing.</summary>
    public void SkipAll(float time) => isTriggered |= time > timeTrigger;

    protected override void OnStep()
    {
        if (!isTriggered && GameController.THIS?.musicController.OrNone() is { } music)
            CheckAndTrigger(music.GetCurrentTimePlay());
    }
}
