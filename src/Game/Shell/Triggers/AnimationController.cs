using Quadrille.Engine;

namespace Quadrille.Game.Shell.Triggers;

/// <summary>Plays clips of the object's own animator, for buttons and clip events to call.</summary>
public sealed class AnimationController : Component
{
    public AnimationClip[] animationClips = [];

    private Animator? animator;

    public void PlayAnimation(AnimationClip clip) => PlayAnimation(clip.Name);

    [HookCall]
    public void PlayAnimation(string clipName) => animator.OrNone()?.Play(clipName);

    [HookCall]
    public void PlayRandomAnimation()
    {
        if (animationClips.Length > 0)
            PlayAnimation(ListUtil.PickRandom(animationClips));
    }

    protected override void OnStart() => animator = Object.Get<Animator>();
}
