using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Game.Shell.Animations;

/// <summary>Brings an object of the world into view, in game time. It can't fade.</summary>
public sealed class ShowAnimationTranform : EntranceAnimation
{
    protected override Vector2 PresentPlace => new(Transform.LocalX, Transform.LocalY);

    protected override Tween MoveXTo(float x, float seconds) => Transform.LocalMoveXTo(x, seconds);

    protected override Tween MoveYTo(float y, float seconds) => Transform.LocalMoveYTo(y, seconds);

    protected override Tween FadeTo(float alpha, float seconds) => default;
}
