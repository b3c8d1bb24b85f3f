namespace Quadrille.Engine;

/// <summary>Something on a canvas that sizes itself or places its children.</summary>
internal interface ILayoutPart
{
    SceneObject Object { get; }

    /// <summary>Steps below the root, counted anew in every pass.</summary>
    int Depth { get; set; }

    /// <summary>Takes the size that the content needs.</summary>
    void FitSelf();

    /// <summary>Gives the children their places, and the sizes that follow from the own one.</summary>
    void PlaceChildren();
}

/// <summary>Lays out one canvas: sizes go up from the leaves, places come down from the root, each part once a way.</summary>
internal sealed class LayoutPass
{
    private readonly List<ILayoutPart> parts = [];

    public void Add(ILayoutPart part) => parts.Add(part);

    public void Remove(ILayoutPart part) => parts.Remove(part);

    public void Run()
    {
        foreach (var part in parts)
            part.Depth = DepthOf(part.Object);
        parts.Settle(static (one, other) => one.Depth > other.Depth);
        // Widths that come from above decide where texts break, and so their heights.
        foreach (var part in parts)
            part.PlaceChildren();
        for (var i = parts.Count - 1; i >= 0; i--)
            parts[i].FitSelf();
        foreach (var part in parts)
            part.PlaceChildren();
    }

    private static int DepthOf(SceneObject part)
    {
        var depth = 0;
        for (var above = part.Parent; above != null; above = above.Parent)
            depth++;
        return depth;
    }
}
