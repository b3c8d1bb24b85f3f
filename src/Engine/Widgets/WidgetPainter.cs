/*
 * Walks the object tree of a canvas depth first and paints on the way, so the order of the walk
 * decides what covers what. At each object the working branch roots first change the inherited
 * state, then the object's own widgets draw with the result, and then the active children get it
 * passed on. The painter hands itself to each widget it draws, which can take its draw state and
 * matrix from it.
 */
using System.Numerics;

namespace Quadrille.Engine;

/// <summary>Draws the widgets of one canvas: parents behind children, first children behind later ones.</summary>
internal readonly struct WidgetPainter(DrawList list, DrawState state)
{
    public DrawList List { get; } = list;

    public void Draw(SceneObject branch, Inheritance inheritance)
    {
        var components = branch.Components;
        for (var i = 0; i < components.Count; i++)
        {
            // Roots go before the first widget, so a group that is listed after a widget on the
            // same object still fades it.
            if (components[i] is IBranchRoot root && components[i].IsWorking)
                root.Bequeath(ref inheritance);
        }
        // Ends the whole branch, children included.
        if (inheritance.IsHidden)
            return;
        for (var i = 0; i < components.Count; i++)
        {
            if (components[i] is Widget { IsWorking: true } widget && IsSeen(widget, inheritance))
                widget.Draw(this, inheritance);
        }
        var children = branch.Children;
        for (var i = 0; i < children.Count; i++)
        {
            if (children[i].IsActive)
                Draw(children[i], inheritance);
        }
    }

    /// <summary>What to draw a widget's picture with.</summary>
    public DrawState StateFor(Texture texture, in Inheritance inheritance) => state with { Texture = texture, Clip = inheritance.Clip };

    /// <summary>From a widget's own measures to the place around the canvas.</summary>
    public static Matrix3x2 MatrixOf(Widget widget, in Inheritance inheritance)
    {
        var matrix = widget.Transform.WorldMatrix;
        matrix.Translation += inheritance.Shift;
        return matrix;
    }

    private static bool IsSeen(Widget widget, in Inheritance inheritance)
    {
        // A clear colour skips this widget alone; its children are still visited.
        if (widget.Color.A <= 0)
            return false;
        if (inheritance.Clip is not { } clip)
            return true;
        // The clip is compared on the screen, so the widget's own rectangle goes through its
        // matrix and then through the canvas.
        var corner = widget.Rect.LocalMin;
        return clip.Overlaps(inheritance.Canvas.ToScreen(Bounds.Of(corner, corner + widget.Rect.Size, MatrixOf(widget, inheritance))));
    }
}
