using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Game.Play.Boosts;

/// <summary>Something in a play that can be caught and then helps for a while.</summary>
/// <remarks>It helps in real time: neither a pause nor slow motion makes it last longer.</remarks>
public abstract class LuckyItem : Component
{
    /// <summary>Half of the size within which it is caught, in world units.</summary>
    public float offsetTouchX = 2;
    public float offsetTouchY = 2;

    protected LuckyItemInfo luckyItemInfo = new();
    protected bool isStarted;
    protected bool isActivated;
    private double activatedTime;

    /// <summary>It can be caught.</summary>
    public bool IsStarted => isStarted;

    /// <summary>It has been caught and helps.</summary>
    public bool IsActivating => isActivated && activatedTime + luckyItemInfo.timeActivating > Clock.RealNow;

    public float ScoreBoostRate => luckyItemInfo.scoreBoostRate;

    public bool IsNotLoseHpWhenTouchWrong => luckyItemInfo.isNotLoseHpWhenTouchWrong;

    public bool IsNotLoseHpWhenMissNote => luckyItemInfo.isNotLoseHPWhenMissNote;

    public virtual void Init(LuckyItemInfo info) => (luckyItemInfo, isStarted, isActivated) = (info, true, false);

    public bool IsTouched(Vector2 point) =>
        MathF.Abs(point.X - Transform.X) <= offsetTouchX && MathF.Abs(point.Y - Transform.Y) <= offsetTouchY;

    /// <summary>It has been caught. Once it has, another touch changes nothing.</summary>
    public virtual void OnActivate()
    {
        if (!isActivated)
            (isActivated, activatedTime) = (true, Clock.RealNow);
    }

    /// <summary>Takes it out of the play.</summary>
    public void End()
    {
        isStarted = false;
        Object.SetActive(false);
    }

    protected override void OnStep()
    {
        if (!isActivated || IsActivating)
            return;
        isActivated = false;
        OnFinishActivating();
    }

    protected virtual void OnFinishActivating()
    {
        World.Tweens.Kill(this);
        Object.SetActive(false);
    }

    /// <summary>The place at the end of the health bar where a helping item rests, clear of time and pause button.</summary>
    protected static Vector2 RestPlace()
    {
        var bar = GameController.THIS!.healthBar.fillImage.Rect;
        var end = bar.ToWorld(bar.LocalMin + bar.Size * new Vector2(1, 0.5f));
        return Camera.Main!.ScreenToWorld(end) + new Vector2(0.5f, -1.15f);
    }

    protected void Pulse() => World.Tweens.Sequence(this).SetLoops(-1)
        .Append(Transform.ScaleTo(0.7f, 0.2f))
        .Append(Transform.ScaleTo(0.5f, 0.2f));
}
