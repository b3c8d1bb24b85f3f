using System.Numerics;

namespace Quadrille.Engine;

/// <summary>Something that is seen or touched on a canvas, in the rectangle of its object.</summary>
public abstract class Widget : Component, ITinted
{
    public Color Color { get; set; } = Color.White;

    public float Alpha
    {
        get => Color.A;
        set => Color = Color.WithAlpha(value);
    }

    /// <summary>True when a finger on this widget doesn't reach what lies behind it.</summary>
    public bool TakesTouch { get; set; }

    public UiRect Rect => Object.Rect;

    /// <summary>The canvas above; none for a widget that stands outside of one.</summary>
    public Canvas? Canvas => Object.GetInParents<Canvas>();

    /// <summary>True where a point around the canvas (for an overlay: a screen pixel) lies on the widget.</summary>
    internal virtual bool Contains(Vector2 point) => Rect.Contains(point);

    internal virtual void Draw(in WidgetPainter painter, in Inheritance inheritance)
    {
    }
}
