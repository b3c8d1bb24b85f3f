/*
 * Derives a singer's points from its live picture, or from its transform when there is none. Side,
 * top and bottom points start from GetCenterPosition, so an override of that shifts them too.
 * Placement goes by the feet instead: SetPosition moves the whole object by the gap between the
 * wanted point and GetFootPosition.
 */
using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Game.Songs.Characters;

/// <summary>Where a singer stands, and where the view looks for it.</summary>
public partial class Character
{
    public virtual Vector3 GetCenterPosition() =>
        picture.IsAlive() ? new Vector3(picture.Bounds.Center, picture.Transform.Position.Z) : Transform.Position;

    public virtual Vector3 GetLeftPosition() => GetCenterPosition() - OrStay(new Vector3(offsetShowCam, 0, 0));

    public virtual Vector3 GetRightPosition() => GetCenterPosition() + OrStay(new Vector3(offsetShowCam, 0, 0));

    public Vector3 GetTopPosition() => GetCenterPosition() + HalfHeight;

    public virtual Vector3 GetBottomPosition() => GetCenterPosition() - HalfHeight;

    public virtual Vector3 GetFootPosition() => (footTranform.OrNone()?.Transform ?? Transform).Position;

    /// <summary>Moves the character so that its feet stand on a point.</summary>
    public virtual void SetPosition(Vector3 point) => Transform.Position += point - GetFootPosition();

    /// <summary>Gives the character the feet of another.</summary>
    public void SetFootTransform(SceneObject? foot)
    {
        if (!foot.IsAlive())
            return;
        // A live foot marker is kept and only moved below; a copy is made just when there is none.
        if (!footTranform.IsAlive())
            footTranform = foot.Copy(Object);
        footTranform.Transform.LocalPosition = foot.Transform.LocalPosition;
    }

    public void SetFocusTransform(SceneObject? focus) => focusCameraTranform = focus;

    public virtual SceneObject? GetFocusTransform() => focusCameraTranform.OrNone();

    public virtual Vector3 GetFocusScale() => Vector3.One;

    private Vector3 HalfHeight => picture.IsAlive() ? new Vector3(0, picture.Bounds.Size.Y / 2, 0) : Vector3.Zero;

    /// <summary>
    /// Without a picture the offset becomes zero, so left and right fall on the centre.
    /// </summary>
    private Vector3 OrStay(Vector3 offset) => picture.IsAlive() ? offset : Vector3.Zero;
}
