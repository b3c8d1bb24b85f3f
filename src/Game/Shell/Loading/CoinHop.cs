using Quadrille.Engine;

namespace Quadrille.Game.Shell.Loading;

/// <summary>Lets a widget hop from one side to the other for as long as it is seen.</summary>
public sealed class CoinHop : Component
{
    private const float Height = 90;
    private const float Tilt = 10;

    /// <summary>Seconds from the ground to the highest point.</summary>
    private const float RiseTime = 0.26f;

    private float ground;

    protected override void OnCreate() => ground = Object.Rect.AnchoredPosition.Y;

    protected override void OnEnable()
    {
        Transform.LocalAngle = Tilt;
        Repeat(Object.Rect.AnchorMoveYTo(ground + Height, RiseTime));
        Repeat(Transform.RotateTo(-Tilt, RiseTime * 2).SetEase(Ease.InOutSine));
    }

    protected override void OnDisable()
    {
        World.Tweens.Kill(this);
        Object.Rect.AnchoredPosition = Object.Rect.AnchoredPosition with { Y = ground };
    }

    private void Repeat(Tween move) => move.SetLoops(-1, LoopKind.PingPong).SetRealTime().SetId(this);
}
