using Quadrille.Engine;

namespace Quadrille.Game.Play.Stages;

/// <summary>Keeps a stage in time with its song: a second of its clips lasts a beat, and they begin anew with every bar.</summary>
/// <remarks>Only clips whose speed is called "BeatSpeed" follow; the others keep their own pace.</remarks>
public sealed class StageBeat : Component, ITick
{
    private const int BeatsInBar = 4;

    public Animator[] animators = [];

    private int beat;

    public void Tick(int bpm)
    {
        var isNewBar = beat++ % BeatsInBar == 0;
        foreach (var animator in animators)
        {
            animator.SetFloat("BeatSpeed", bpm / 60f);
            if (isNewBar && animator.CurrentClip is { Speed: "BeatSpeed" } clip)
                animator.Play(clip.Name);
        }
    }
}
