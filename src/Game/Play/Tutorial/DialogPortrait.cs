using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Game.Play.Tutorial;

/// <summary>Moves the face of whoever speaks.</summary>
internal static class DialogPortrait
{
    private static readonly Vector2 FaceSize = new(200);

    /// <summary>Gives the player's portrait, made for the singer whom everybody has, the face and the name of another one in use.</summary>
    public static void ShowSingerInUse(SceneObject? portrait)
    {
        var inUse = RepositoryHub.Instance.PlayerInfoRepository;
        if (!inUse.IsCustomBoyfriend || GameContent.GetCharacters("boyfriends").Present.Find(inUse.BoyfriendInUse) is not { Icon: { } icon } singer)
            return;
        if (portrait?.Find("window/singer")?.Get<Image>() is not { } face || portrait.Find("name/text")?.Get<Text>() is not { } name)
            return;
        portrait.Get<Animator>()?.DestroyNow();
        (face.Sprite, name.Content) = (icon, singer.name.ToUpperInvariant());
        face.Rect.Place(new(0.5f), Vector2.Zero, FaceSize);
    }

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

    /// <summary>One that has no clips of its own looks the same whatever is said.</summary>
    public static bool Has(SceneObject? portrait, string expression) =>
        portrait?.Get<Animator>() is not { } animator || animator.Clips.Any(clip => Fits(clip, expression));

    /// <summary>Of several clips that fit, the last one stays.</summary>
    private static void Play(Animator animator, string expression)
    {
        foreach (var clip in animator.Clips)
        {
            if (Fits(clip, expression))
                animator.Play(clip.Name);
        }
    }

    private static bool Fits(AnimationClip clip, string expression) => clip.Name.Contains(expression, StringComparison.OrdinalIgnoreCase);
}
