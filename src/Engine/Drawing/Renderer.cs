using System.Numerics;

namespace Quadrille.Engine;

/// <summary>A component that is seen in the world, in its place of the drawing order.</summary>
public abstract class Renderer : Component, ITinted
{
    [NotCopied] private DrawingOrder? drawing;
    private int order;
    private int layer;
    [NotCopied] private DepthView? view;

    public Color Color { get; set; } = Color.White;

    public float Alpha
    {
        get => Color.A;
        set => Color = Color.WithAlpha(value);
    }

    /// <summary>Higher is nearer to the viewer; among equals the younger one is.</summary>
    public int Order
    {
        get => order;
        set
        {
            if (order == value)
                return;
            order = value;
            MarkOrderChanged();
        }
    }

    /// <summary>Goes before the order: everything on a higher layer lies over everything on a lower one.</summary>
    public int SortingLayer
    {
        get => layer;
        set
        {
            if (layer == value)
                return;
            layer = value;
            MarkOrderChanged();
        }
    }

    public MaskMode Mask { get; set; }

    /// <summary>What the picture covers in the world.</summary>
    public abstract Bounds Bounds { get; }

    /// <summary>From the picture's own measures to those that the draw list takes: the world's, or in a view the picture's own sheet of paper.</summary>
    internal ref readonly Matrix3x2 Sheet => ref view == null ? ref Transform.WorldMatrix : ref DepthView.BareSheet;

    /// <summary>In a view: what decides how near the picture is.</summary>
    [field: NotCopied] internal Transform Bottom { get; private set; } = null!;

    /// <summary>In a view: how far away that is.</summary>
    [field: NotCopied] internal float Distance { get; set; }

    internal abstract void Draw(DrawList list);

    /// <summary>Moves to where the pictures of its object's group are drawn now.</summary>
    internal void FollowHome()
    {
        if (drawing == null || drawing == Object.Home.Drawing)
            return;
        drawing.Remove(this);
        drawing = Object.Home.Drawing;
        drawing.Add(this);
    }

    protected override void OnEnable()
    {
        view = DepthView.Above(Object);
        if (view != null)
        {
            Bottom = DepthView.BottomOf(this);
            view.Add(this);
            return;
        }
        drawing = Object.Home.Drawing;
        drawing.Add(this);
    }

    protected override void OnDisable()
    {
        view?.Remove(this);
        drawing?.Remove(this);
        drawing = null;
    }

    private void MarkOrderChanged() => drawing?.MarkOrderChanged();
}
