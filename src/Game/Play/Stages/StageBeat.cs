using Quadrille.Engine;

namespace Quadrille.Game.Play.Stages;

/// <summary>Keeps a stage in time with its music: a second of its clips lasts a beat, and they begin with the song's bars.</summary>
/// <remarks>Only clips whose speed is called "BeatSpeed" follow; the others keep their own pace.</remarks>
public sealed class StageBeat : Component
{
    private const string Speed = "BeatSpeed";

    public Animator[] animators = [];

    /// <summary>Set off with the music: what blinks in time, unless the player wants no flashes.</summary>
    public DoTrigger[] begins = [];

    [NotCopied] private bool hasBegun;

    protected override void OnStep()
    {
        // Without a tempo the clips keep their own pace, too.
        if (((BPMTick?)GameController.THIS?.musicController ?? MenuMusic.ins) is not { bpm: > 0 } music)
            return;
        if (!hasBegun)
        {
            hasBegun = true;
            foreach (var trigger in begins)
                trigger.Trigger();
        }
        foreach (var animator in animators)
        {
            // While a song is counted in, or stands still, its stage goes on by itself.
            var isLed = music.GoesOn && animator.CurrentClip is { Speed: Speed, Loop: true };
            animator.SetFloat(Speed, isLed ? 0 : music.bpm / 60f);
            if (isLed)
                animator.LeadTo(music.Beat);
        }
    }
}
