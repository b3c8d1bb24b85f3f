using Quadrille.Engine;

namespace Quadrille.Game.Shell.Triggers;

/// <summary>Plays the first clip of animators: of all, or of some that chance picks.</summary>
public sealed class AnimationClipTrigger : DoTrigger
{
    public Animator?[] animations = [];

    /// <summary>How many play; below 1 all of them.</summary>
    public int numAnimationRandom;

    public override void Trigger()
    {
        foreach (var animation in numAnimationRandom < 1 ? animations : (IEnumerable<Animator?>)ListUtil.TakeRandom(animations, numAnimationRandom))
        {
            if (animation.IsAlive() && animation.Clips.Count > 0)
                animation.Play(animation.Clips[0].Name);
        }
    }
}
