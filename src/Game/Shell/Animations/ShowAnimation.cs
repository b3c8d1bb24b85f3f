using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Game.Shell.Animations;

/// <summary>Brings a widget into view. It runs in real time, since panels also open while the game stands still.</summary>
public sealed class ShowAnimation : EntranceAnimation
{
    /// <summary>Seconds before the widget begins to show.</summary>
    public float delayTime;

    /// <summary>Where the widget is when it is shown, seen from its anchors. Setting it moves nothing; the next showing uses it.</summary>
    public Vector3 DefaultPosition
    {
        get => new(ShownPlace, 0);
        set => ShownPlace = new Vector2(value.X, value.Y);
    }

    protected override Vector2 PresentPlace => Object.Rect.AnchoredPosition;

    protected override float ShowDelay => delayTime;

    protected override bool IsRealTime => true;

    /// <summary>Takes the widget out of view again. Its object stays on until somebody switches it off.</summary>
    [HookCall]
    public void HideAnimation() => Hide();

    protected override Tween MoveXTo(float x, float seconds) => Object.Rect.AnchorMoveXTo(x, seconds);

    protected override Tween MoveYTo(float y, float seconds) => Object.Rect.AnchorMoveYTo(y, seconds);

    protected override Tween FadeTo(float alpha, float seconds) => Object.Get<Image>()?.FadeTo(alpha, seconds) ?? default;
}
