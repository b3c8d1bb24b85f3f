using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Game.Play.Boosts;

/// <summary>The star that was taken along: it waits until the player lights it, by a press on it or by its key.</summary>
public sealed class LuckyStarBoostItem : LuckyItem
{
    public SpriteRenderer iconOn = null!;
    public SpriteRenderer iconOff = null!;
    public SpriteRenderer iconHand = null!;
    public SceneObject keyName = null!;
    public OnTapSprite tap = null!;

    /// <summary>Before everything that a press can end: one that ends a pause or a hint finds the song still standing here.</summary>
    public override int StepOrder => -10;

    public override void Init(LuckyItemInfo info)
    {
        base.Init(info);
        GoToPlace();
        Transform.UniformScale = 0.5f;
        ShowLit(false);
        World.Tweens.Kill(this);
        World.Tweens.Sequence(this).SetLoops(-1).Append(iconOff.FadeTo(0.5f, 1)).Append(iconOff.FadeTo(1, 1));
        iconHand.Object.SetActive(true);
        World.Tweens.Sequence(this).SetLoops(10)
            .Append(iconHand.Transform.LocalMoveYTo(-0.5f, 0.3f))
            .Append(iconHand.Transform.LocalMoveYTo(-0.8f, 0.3f))
            .OnDone(HideHand);
    }

    /// <summary>No press on a lane lights it.</summary>
    public override bool IsTouched(Vector2 point) => false;

    /// <summary>Lights it while the song runs.</summary>
    public void OnPressed()
    {
        if (Play.isPlaying())
            OnActivate();
    }

    protected override void OnEnable() => World.Screen.Resized += GoToPlace;

    protected override void OnDisable() => World.Screen.Resized -= GoToPlace;

    protected override void OnStep()
    {
        if (World.Input.WasPressed(Play.LuckyStarKey))
            OnPressed();
    }

    protected override void OnCaught()
    {
        HideHand();
        ShowLit(true);
        Pulse();
    }

    private void GoToPlace() => Transform.Position = new Vector3(Play.LuckyStarPlace, 0);

    private void HideHand() => iconHand.Object.SetActive(false);

    private void ShowLit(bool isLit)
    {
        iconOn.Object.SetActive(isLit);
        iconOff.Object.SetActive(!isLit);
        keyName.SetActive(!isLit);
        tap.Enabled = !isLit;
    }
}
