using Quadrille.Engine;

namespace Quadrille.Game.Menus.Results;

/// <summary>Lets a singer mourn a lost song: the face of a miss, and a long sigh over and over.</summary>
public sealed class HangingHead : Component
{
    private const string Clip = "MissNote0";
    private const float Slowness = 0.12f;

    /// <summary>The start of the clip.</summary>
    private const float Shaking = 0.4f;

    private Animator singer = null!;

    public static void AddTo(Character? singer)
    {
        if (singer.OrNone()?.animator is { } animator && animator.ClipLength(Clip) > 0)
            animator.Object.Add<HangingHead>();
    }

    protected override void OnStart()
    {
        singer = Object.Need<Animator>();
        singer.Speed = Slowness;
    }

    protected override void OnStep()
    {
        if (singer.CurrentClip?.Name != Clip)
            singer.Play(Clip, Shaking);
    }
}
