using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Game.Play.Boosts;

/// <summary>The star that was taken along: it waits beside the health bar, and a tap or the space bar lights it.</summary>
public sealed class LuckyStarBoostItem : LuckyItem
{
    public SpriteRenderer iconOn = null!;
    public SpriteRenderer iconOff = null!;
    public SpriteRenderer iconHand = null!;
    public OnTapSprite tap = null!;
    public AudioClip? activateSoundEff;

    public override void Init(LuckyItemInfo info)
    {
        base.Init(info);
        Transform.Position = new Vector3(RestPlace(), 0);
        Transform.UniformScale = 0.5f;
        Light(false);
        World.Tweens.Kill(this);
        World.Tweens.Sequence(this).SetLoops(-1).Append(iconOff.FadeTo(0.5f, 1)).Append(iconOff.FadeTo(1, 1));
        iconHand.Object.SetActive(true);
        World.Tweens.Sequence(this).SetLoops(10)
            .Append(iconHand.Transform.LocalMoveYTo(-0.5f, 0.3f))
            .Append(iconHand.Transform.LocalMoveYTo(-0.8f, 0.3f))
            .OnDone(HideHand);
    }

    public override void OnActivate()
    {
        if (!isActivated)
        {
            World.Tweens.Kill(this);
            HideHand();
            Light(true);
            isStarted = false;
            Pulse();
            AudioManager2.Instance.PlaySFX(activateSoundEff, "");
        }
        base.OnActivate();
    }

    protected override void OnStep()
    {
        base.OnStep();
        if (isStarted && World.Input.WasPressed(Key.Space))
            OnActivate();
    }

    private void HideHand() => iconHand.Object.SetActive(false);

    private void Light(bool isOn)
    {
        iconOn.Object.SetActive(isOn);
        iconOff.Object.SetActive(!isOn);
        tap.Enabled = !isOn;
    }
}
