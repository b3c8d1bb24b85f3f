using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Game.Play.Boosts;

/// <summary>Something in a play that can be caught and then helps for a while.</summary>
public abstract class LuckyItem : Component
{
    /// <summary>Half of the size within which it is caught, in world units.</summary>
    public float offsetTouchX = 2;
    public float offsetTouchY = 2;
    public AudioClip? activateSoundEff;

    protected LuckyItemInfo luckyItemInfo = new();
    private float secondsLeft;

    /// <summary>It can be caught.</summary>
    public bool IsStarted { get; private set; }

    /// <summary>It has been caught and helps.</summary>
    public bool IsActivating => secondsLeft > 0;

    public float ScoreBoostRate => luckyItemInfo.scoreBoostRate;

    public bool IsNotLoseHpWhenTouchWrong => luckyItemInfo.isNotLoseHpWhenTouchWrong;

    public bool IsNotLoseHpWhenMissNote => luckyItemInfo.isNotLoseHPWhenMissNote;

    protected static GameController Play => GameController.THIS!;

    public virtual void Init(LuckyItemInfo info) => (luckyItemInfo, IsStarted, secondsLeft) = (info, true, 0);

    /// <summary>A press on a lane catches it.</summary>
    public virtual bool IsTouched(Vector2 point) =>
        MathF.Abs(point.X - Transform.X) <= offsetTouchX && MathF.Abs(point.Y - Transform.Y) <= offsetTouchY;

    /// <summary>It is caught. Once it has been, another touch changes nothing.</summary>
    public void OnActivate()
    {
        if (!IsStarted)
            return;
        (IsStarted, secondsLeft) = (false, luckyItemInfo.timeActivating);
        World.Tweens.Kill(this);
        AudioManager2.Instance.PlaySFX(activateSoundEff, "");
        OnCaught();
    }

    /// <summary>Called at every step of the song. What stops the song stops the help, too.</summary>
    public void Advance(float seconds)
    {
        if (!IsActivating)
            return;
        secondsLeft -= seconds;
        if (!IsActivating)
            OnFinishActivating();
    }

    /// <summary>Takes it out of the play.</summary>
    public void End()
    {
        IsStarted = false;
        Object.SetActive(false);
    }

    protected abstract void OnCaught();

    protected virtual void OnFinishActivating()
    {
        World.Tweens.Kill(this);
        Object.SetActive(false);
    }

    protected void Pulse() => World.Tweens.Sequence(this).SetLoops(-1)
        .Append(Transform.ScaleTo(0.7f, 0.2f))
        .Append(Transform.ScaleTo(0.5f, 0.2f));
}
