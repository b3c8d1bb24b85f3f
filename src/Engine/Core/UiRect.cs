using System.Numerics;

namespace Quadrille.Engine;

/// <summary>The place of a widget: a rectangle that hangs on its parent's rectangle. Canvas units, y up.</summary>
public sealed class UiRect : Transform
{
    private Vector2 anchorMin = new(0.5f);
    private Vector2 anchorMax = new(0.5f);
    private Vector2 pivot = new(0.5f);
    private Vector2 anchoredPosition;
    private Vector2 sizeDelta = new(100);
    private float z;
    private Vector2 size;
    private bool isSizeKnown;

    internal UiRect(SceneObject owner) : base(owner)
    {
    }

    /// <summary>Lower left anchor, as fractions of the parent's rectangle.</summary>
    public Vector2 AnchorMin
    {
        get => anchorMin;
        set => Change(ref anchorMin, value);
    }

    /// <summary>Upper right anchor, as fractions of the parent's rectangle.</summary>
    public Vector2 AnchorMax
    {
        get => anchorMax;
        set => Change(ref anchorMax, value);
    }

    /// <summary>The point of the rectangle, as fractions of it, that stands at the position and is turned and scaled around.</summary>
    public Vector2 Pivot
    {
        get => pivot;
        set => Change(ref pivot, value);
    }

    /// <summary>Where the pivot stands, seen from the anchors.</summary>
    public Vector2 AnchoredPosition
    {
        get => anchoredPosition;
        set => Change(ref anchoredPosition, value);
    }

    /// <summary>What the rectangle is larger than the space between its anchors.</summary>
    public Vector2 SizeDelta
    {
        get => sizeDelta;
        set => Change(ref sizeDelta, value);
    }

    /// <summary>Full width and height.</summary>
    public Vector2 Size
    {
        get
        {
            if (!isSizeKnown)
                (size, isSizeKnown) = (sizeDelta + (anchorMax - anchorMin) * ParentSize, true);
            return size;
        }
        set => SizeDelta = value - (anchorMax - anchorMin) * ParentSize;
    }

    /// <summary>Distance of the lower left corner from the lower left anchor.</summary>
    public Vector2 OffsetMin
    {
        get => anchoredPosition - sizeDelta * pivot;
        set
        {
            var corner = OffsetMax;
            SizeDelta = corner - value;
            AnchoredPosition = value + sizeDelta * pivot;
        }
    }

    /// <summary>Distance of the upper right corner from the upper right anchor.</summary>
    public Vector2 OffsetMax
    {
        get => anchoredPosition + sizeDelta * (Vector2.One - pivot);
        set
        {
            var corner = OffsetMin;
            SizeDelta = value - corner;
            AnchoredPosition = corner + sizeDelta * pivot;
        }
    }

    /// <summary>The lower left corner in the widget's own measures.</summary>
    public Vector2 LocalMin => -pivot * Size;

    public override Vector3 LocalPosition
    {
        get => new(AnchorPoint + anchoredPosition, z);
        set
        {
            z = value.Z;
            AnchoredPosition = new Vector2(value.X, value.Y) - AnchorPoint;
        }
    }

    private UiRect? ParentRect => Parent as UiRect;

    private Vector2 ParentSize => ParentRect?.Size ?? Vector2.Zero;

    private Vector2 AnchorPoint
    {
        get
        {
            if (ParentRect is not { } parent)
                return Vector2.Zero;
            return (anchorMin + (anchorMax - anchorMin) * pivot - parent.Pivot) * parent.Size;
        }
    }

    /// <summary>Places the widget by one anchor point.</summary>
    public UiRect Place(Vector2 anchor, Vector2 position, Vector2 size)
    {
        anchorMin = anchorMax = anchor;
        anchoredPosition = position;
        sizeDelta = size;
        Invalidate();
        return this;
    }

    /// <summary>Fills the parent's rectangle up to a margin on each side.</summary>
    public UiRect Fill(float left = 0, float bottom = 0, float right = 0, float top = 0) =>
        Stretch(Vector2.Zero, Vector2.One, left, bottom, right, top);

    /// <summary>Fills a part of the parent's rectangle, given by fractions, up to a margin on each side.</summary>
    public UiRect Stretch(Vector2 min, Vector2 max, float left = 0, float bottom = 0, float right = 0, float top = 0)
    {
        anchorMin = min;
        anchorMax = max;
        sizeDelta = new Vector2(-left - right, -bottom - top);
        anchoredPosition = new Vector2(left, bottom) + sizeDelta * pivot;
        Invalidate();
        return this;
    }

    /// <summary>True where a world point (for an overlay: screen pixels) lies on the widget.</summary>
    public bool Contains(Vector2 worldPoint)
    {
        // What is shrunk to nothing has no place inside.
        if (WorldMatrix.GetDeterminant() == 0)
            return false;
        var point = ToLocal(worldPoint) - LocalMin;
        var size = Size;
        return point.X >= 0 && point.Y >= 0 && point.X <= size.X && point.Y <= size.Y;
    }

    internal override void Invalidate()
    {
        ForgetSize();
        base.Invalidate();
    }

    internal override void CopyFrom(Transform source)
    {
        var other = (UiRect)source;
        anchorMin = other.anchorMin;
        anchorMax = other.anchorMax;
        pivot = other.pivot;
        anchoredPosition = other.anchoredPosition;
        sizeDelta = other.sizeDelta;
        z = other.z;
        base.CopyFrom(source);
    }

    /// <summary>A size is only known while the parent's is, so below an unknown one there is nothing to forget.</summary>
    private void ForgetSize()
    {
        if (!isSizeKnown)
            return;
        isSizeKnown = false;
        var children = Object.Children;
        for (var i = 0; i < children.Count; i++)
            (children[i].Transform as UiRect)?.ForgetSize();
    }

    private void Change(ref Vector2 field, Vector2 value)
    {
        if (field == value)
            return;
        field = value;
        Invalidate();
    }
}
