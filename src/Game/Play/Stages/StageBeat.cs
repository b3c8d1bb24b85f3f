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
        var (pace, beat) = (music.bpm / 60f, music.Beat);
        foreach (var animator in animators)
        {
            // Beside a song that stands still its stage goes on by itself.
            animator.SetFloat(Speed, music.GoesOn ? 0 : pace);
            if (music.GoesOn && animator.CurrentClip is { Speed: Speed, Length: > 0 } clip)
                Lead(animator, clip, beat);
        }
    }

    private static void Lead(Animator animator, AnimationClip clip, double beat)
    {
        var ahead = (float)Math.IEEERemainder(beat - animator.ClipTime, clip.Length);
        if (Math.Abs(ahead) < 1)
            animator.LeadTo(animator.ClipTime + ahead);
        else
            // The song has jumped.
            animator.Play(clip.Name, (float)(beat / clip.Length - Math.Floor(beat / clip.Length)));
    }
}
