using System.Numerics;

namespace Quadrille.Engine;

/// <summary>Knows everything that is seen and lays it into a draw list from back to front.</summary>
public sealed class DrawingOrder
{
    private readonly List<Renderer> renderers = [];
    private readonly List<IOverlay> overlays = [];
    private bool isSorted = true;

    internal DrawingOrder()
    {
    }

    /// <summary>Collects the picture of the present moment: the world first, then the overlays.</summary>
    public void Fill(DrawList list)
    {
        list.Begin(Camera.Main?.ToScreen ?? Matrix3x2.Identity);
        DrawWorld(list);
        foreach (var overlay in overlays)
            overlay.Draw(list);
        list.Finish();
    }

    /// <summary>Draws everything but the overlays.</summary>
    internal void DrawWorld(DrawList list)
    {
        Sort();
        foreach (var renderer in renderers)
            renderer.Draw(list);
    }

    internal void Add(Renderer renderer)
    {
        renderers.Add(renderer);
        isSorted = false;
    }

    internal void Remove(Renderer renderer) => renderers.Remove(renderer);

    internal void MarkOrderChanged() => isSorted = false;

    /// <summary>Adds a layer over the world, behind those of a higher order.</summary>
    internal void Add(IOverlay overlay)
    {
        overlays.Add(overlay);
        isSorted = false;
    }

    internal void Remove(IOverlay overlay) => overlays.Remove(overlay);

    private void Sort()
    {
        if (isSorted)
            return;
        renderers.Settle(IsInFront);
        overlays.Settle(static (one, other) => one.Order > other.Order);
        isSorted = true;
    }

    internal static bool IsInFront(Renderer one, Renderer other)
    {
        if (one.SortingLayer != other.SortingLayer)
            return one.SortingLayer > other.SortingLayer;
        return one.Order != other.Order ? one.Order > other.Order : one.Number > other.Number;
    }
}

/// <summary>A layer of screen pixels over the world.</summary>
internal interface IOverlay
{
    int Order { get; }

    void Draw(DrawList list);
}
