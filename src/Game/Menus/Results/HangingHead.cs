using Quadrille.Engine;

namespace Quadrille.Game.Menus.Results;

/// <summary>Lets a singer mourn a lost song: the face of a miss, and a long sigh over and over.</summary>
public sealed class HangingHead : Component
{
    /// <summary>All singers miss by this trigger; the clip behind it may have a name of its own.</summary>
    private const string Trigger = "MissNote0";
    private const float Slowness = 0.12f;

    /// <summary>The start of the clip.</summary>
    private const float Shaking = 0.4f;

    private Animator singer = null!;
    private AnimationClip? sigh;
    private Character mourner = null!;

    public static void AddTo(Character? singer)
    {
        if (singer.OrNone()?.animator is { } animator && animator.HasParameter(Trigger))
            animator.Object.Add<HangingHead>(head => head.mourner = singer!);
    }

    /// <summary>For better news: the singer cheers instead.</summary>
    public void LiftUp()
    {
        singer.Speed = 1;
        Destroy();
        Cheers.Begin(mourner);
    }

    protected override void OnStart()
    {
        singer = Object.Need<Animator>();
        singer.Speed = Slowness;
    }

    protected override void OnStep()
    {
        if (sigh != null && singer.CurrentClip == sigh)
            return;
        singer.SetTrigger(Trigger);
        sigh = singer.CurrentClip!;
        singer.Play(sigh.Name, Shaking);
    }
}
