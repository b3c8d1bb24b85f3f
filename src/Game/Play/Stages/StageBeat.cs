using Quadrille.Engine;

namespace Quadrille.Game.Play.Stages;

/// <summary>Keeps a stage in time with its song: a second of its clips lasts a beat.</summary>
/// <remarks>
/// Only clips whose speed is called "BeatSpeed" follow; the others keep their own pace. Each begins anew when the song has
/// gone on by its length, so that it never strays from the beat.
/// </remarks>
public sealed class StageBeat : Component, ITick
{
    public Animator[] animators = [];

    /// <summary>Set off with the first beat: what blinks in time, unless the player wants no flashes.</summary>
    public DoTrigger[] begins = [];

    private int beat;

    public void Tick(int bpm)
    {
        if (beat == 0)
        {
            foreach (var trigger in begins)
                trigger.Trigger();
        }
        foreach (var animator in animators)
        {
            animator.SetFloat("BeatSpeed", bpm / 60f);
            if (animator.CurrentClip is { Speed: "BeatSpeed", Length: >= 1 } clip && beat % (int)clip.Length == 0)
                animator.Play(clip.Name);
        }
        beat++;
    }
}
