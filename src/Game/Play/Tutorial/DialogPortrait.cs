using Quadrille.Engine;

namespace Quadrille.Game.Play.Tutorial;

/// <summary>Moves the face of whoever speaks.</summary>
internal static class DialogPortrait
{
    public static void PlayAnimationByName(SceneObject? portrait, string expression)
    {
        portrait?.Get<FrameAnimation>()?.Play();
        if (portrait?.Get<Animator>() is not { } animator)
            return;
        animator.Enabled = true;
        Play(animator, expression);
    }

    /// <summary>Lets it rest on the first picture of the expression.</summary>
    public static void StopAnimation(SceneObject? portrait, string expression)
    {
        portrait?.Get<FrameAnimation>()?.Stop();
        if (portrait?.Get<Animator>() is not { } animator)
            return;
        if (animator.Enabled)
            Play(animator, expression);
        animator.Enabled = false;
    }

    /// <summary>Of several clips that fit, the last one stays.</summary>
    private static void Play(Animator animator, string expression)
    {
        foreach (var clip in animator.Clips)
        {
            if (clip.Name.Contains(expression, StringComparison.OrdinalIgnoreCase))
                animator.Play(clip.Name);
        }
    }
}
