using Quadrille.Engine;

namespace Quadrille.Game.Play.Stages;

/// <summary>Keeps a stage in time with its music: a second of its clips lasts a beat, and they begin with the song's bars.</summary>
/// <remarks>Only clips whose speed is called "BeatSpeed" follow; the others keep their own pace.</remarks>
public sealed class StageBeat : Component
{
    private const string Led = "BeatSpeed";

    public Animator[] animators = [];

    /// <summary>Set off at the beginning: what blinks in time, unless the player wants no flashes.</summary>
    public DoTrigger[] begins = [];

    private static double Beat => GameController.THIS?.musicController.Beat ?? MenuMusic.ins?.Beat ?? 0;

    protected override void OnStart()
    {
        foreach (var trigger in begins)
            trigger.Trigger();
        foreach (var animator in animators)
            animator.SetFloat(Led, 0);
    }

    protected override void OnStep()
    {
        foreach (var animator in animators)
        {
            if (animator.CurrentClip is { Speed: Led, Length: > 0 } clip)
                Lead(animator, clip);
        }
    }

    private static void Lead(Animator animator, AnimationClip clip)
    {
        var ahead = (float)Math.IEEERemainder(Beat - animator.ClipTime, clip.Length);
        if (ahead is > -0.1f and < 1)
            animator.Advance(Math.Max(0, ahead));
        else
            // The song has jumped.
            animator.Play(clip.Name, (float)(Beat / clip.Length - Math.Floor(Beat / clip.Length)));
    }
}
