using System.Numerics;

namespace Quadrille.Engine;

public enum LayoutDirection
{
    /// <summary>From left to right.</summary>
    Horizontal,

    /// <summary>From top to bottom.</summary>
    Vertical,

    /// <summary>Row by row, in cells of one size.</summary>
    Grid,
}

/// <summary>Puts its active children side by side, below each other or in a grid.</summary>
public sealed class LayoutGroup : Component, ILayoutPart
{
    [NotCopied] private LayoutPass? layout;

    public LayoutDirection Direction { get; set; }

    /// <summary>Distance between two children; a grid uses it both ways.</summary>
    public float Spacing { get; set; }

    /// <summary>Free space between the edges and the children.</summary>
    public Border Padding { get; set; }

    /// <summary>Where the children stand together when there is room left.</summary>
    public TextAlign Align { get; set; } = TextAlign.TopLeft;

    /// <summary>Makes the own rectangle as wide as the children need.</summary>
    public bool FitWidth { get; set; }

    /// <summary>Makes the own rectangle as high as the children need.</summary>
    public bool FitHeight { get; set; }

    /// <summary>Gives the children equal parts of the own rectangle along the direction.</summary>
    public bool ShareAlong { get; set; }

    /// <summary>Makes the children as large as the own rectangle across the direction.</summary>
    public bool FillAcross { get; set; }

    /// <summary>Size of a grid's cells.</summary>
    public Vector2 CellSize { get; set; } = new(100);

    /// <summary>Cells in a grid's row; 0 for as many as fit.</summary>
    public int Columns { get; set; }

    int ILayoutPart.Depth { get; set; }

    private Vector2 PaddingSize => new(Padding.Left + Padding.Right, Padding.Top + Padding.Bottom);

    void ILayoutPart.FitSelf()
    {
        if (!FitWidth && !FitHeight)
            return;
        var needed = MeasureChildren() + PaddingSize;
        var size = Object.Rect.Size;
        Object.Rect.Size = new Vector2(FitWidth ? needed.X : size.X, FitHeight ? needed.Y : size.Y);
    }

    void ILayoutPart.PlaceChildren()
    {
        SizeChildren();
        var free = Object.Rect.Size - PaddingSize - MeasureChildren();
        var left = Padding.Left + free.X * Align.Across();
        var top = Padding.Top + free.Y * (1 - Align.Up());
        if (Direction == LayoutDirection.Grid)
            PlaceInGrid(left, top);
        else
            PlaceInLine(left, top);
    }

    protected override void OnEnable()
    {
        layout = Object.GetInParents<Canvas>()?.Layout;
        layout?.Add(this);
    }

    protected override void OnDisable() => layout?.Remove(this);

    /// <summary>Puts a child's upper left corner at a place counted from the own one.</summary>
    private static void Place(UiRect child, float left, float top)
    {
        var size = child.Size;
        child.AnchorMin = child.AnchorMax = new Vector2(0, 1);
        child.SizeDelta = size;
        child.AnchoredPosition = new Vector2(left, -top) + size * (child.Pivot - new Vector2(0, 1));
    }

    private Vector2 MeasureChildren()
    {
        var count = 0;
        var along = 0f;
        var across = 0f;
        var isRow = Direction == LayoutDirection.Horizontal;
        for (var i = 0; i < Object.Children.Count; i++)
        {
            if (!Object.Children[i].ActiveSelf)
                continue;
            var size = Object.Children[i].Rect.Size;
            along += isRow ? size.X : size.Y;
            across = Math.Max(across, isRow ? size.Y : size.X);
            count++;
        }
        if (Direction == LayoutDirection.Grid)
            return MeasureGrid(count);
        along += Spacing * Math.Max(0, count - 1);
        return isRow ? new Vector2(along, across) : new Vector2(across, along);
    }

    private Vector2 MeasureGrid(int count)
    {
        var columns = Math.Min(CountColumns(), count);
        var cells = new Vector2(columns, columns == 0 ? 0 : (count + columns - 1) / columns);
        return Vector2.Max(Vector2.Zero, cells * (CellSize + new Vector2(Spacing)) - new Vector2(Spacing));
    }

    private int CountColumns() => Columns > 0
        ? Columns
        : Math.Max(1, (int)((Object.Rect.Size.X - PaddingSize.X + Spacing + 0.01f) / (CellSize.X + Spacing)));

    private void SizeChildren()
    {
        if (Direction != LayoutDirection.Grid && !ShareAlong && !FillAcross)
            return;
        var count = 0;
        for (var i = 0; i < Object.Children.Count; i++)
            count += Object.Children[i].ActiveSelf ? 1 : 0;
        var room = Object.Rect.Size - PaddingSize;
        var isRow = Direction == LayoutDirection.Horizontal;
        var share = ((isRow ? room.X : room.Y) - Spacing * (count - 1)) / Math.Max(1, count);
        for (var i = 0; i < Object.Children.Count; i++)
        {
            var child = Object.Children[i];
            if (!child.ActiveSelf)
                continue;
            var size = child.Rect.Size;
            var along = ShareAlong ? share : isRow ? size.X : size.Y;
            var across = FillAcross ? (isRow ? room.Y : room.X) : isRow ? size.Y : size.X;
            child.Rect.Size = Direction == LayoutDirection.Grid ? CellSize : isRow ? new Vector2(along, across) : new Vector2(across, along);
        }
    }

    private void PlaceInLine(float left, float top)
    {
        var line = MeasureChildren();
        for (var i = 0; i < Object.Children.Count; i++)
        {
            if (!Object.Children[i].ActiveSelf)
                continue;
            var child = Object.Children[i].Rect;
            var size = child.Size;
            if (Direction == LayoutDirection.Horizontal)
            {
                Place(child, left, top + (line.Y - size.Y) * (1 - Align.Up()));
                left += size.X + Spacing;
            }
            else
            {
                Place(child, left + (line.X - size.X) * Align.Across(), top);
                top += size.Y + Spacing;
            }
        }
    }

    private void PlaceInGrid(float left, float top)
    {
        var columns = CountColumns();
        var cell = 0;
        for (var i = 0; i < Object.Children.Count; i++)
        {
            if (!Object.Children[i].ActiveSelf)
                continue;
            var (row, column) = Math.DivRem(cell++, columns);
            Place(Object.Children[i].Rect, left + column * (CellSize.X + Spacing), top + row * (CellSize.Y + Spacing));
        }
    }
}
