/*
 * Replaces one component of a rectangle's offset, size or position and writes the whole vector
 * back, so the other component keeps its value. Left and bottom go into the lower offset as given,
 * right and top into the upper offset negated, so a positive number is an inset on all four sides.
 */
using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Game.Data.Utilities;

/// <summary>Sets one edge or measure of a widget and leaves the others.</summary>
public static class RectUtil
{
    public static void SetLeft(this UiRect rect, float left) => rect.OffsetMin = rect.OffsetMin with { X = left };

    public static void SetBottom(this UiRect rect, float bottom) => rect.OffsetMin = rect.OffsetMin with { Y = bottom };

    /// <summary>
    /// An inset of 20 is stored as an X of -20.
    /// </summary>
    public static void SetRight(this UiRect rect, float right) => rect.OffsetMax = rect.OffsetMax with { X = -right };

    public static void SetTop(this UiRect rect, float top) => rect.OffsetMax = rect.OffsetMax with { Y = -top };

    public static void SetWidth(this UiRect rect, float width) => rect.SizeDelta = rect.SizeDelta with { X = width };

    public static void SetHeight(this UiRect rect, float height) => rect.SizeDelta = rect.SizeDelta with { Y = height };

    /// <summary>Depth becomes 0.</summary>
    public static void SetX(this UiRect rect, float x) => rect.LocalPosition = new Vector3(x, rect.LocalY, 0);

    /// <summary>Depth becomes 0.</summary>
    public static void SetY(this UiRect rect, float y) => rect.LocalPosition = new Vector3(rect.LocalX, y, 0);
}
