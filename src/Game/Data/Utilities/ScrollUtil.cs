using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Game.Data.Utilities;

/// <summary>Moves scroll views by code.</summary>
public static class ScrollUtil
{
    /// <summary>Brings a child of the content to the middle of the view, in the directions that scroll.</summary>
    public static void SnapTo(ScrollView view, UiRect child)
    {
        view.Canvas?.LayOut();
        var content = PlaceIn(view, view.ContentRect);
        var way = content - PlaceIn(view, child);
        view.ContentRect.AnchoredPosition = new Vector2(view.Horizontal ? way.X : content.X, view.Vertical ? way.Y : content.Y);
    }

    private static Vector2 PlaceIn(ScrollView view, UiRect rect) => view.Rect.ToLocal(rect.WorldMatrix.Translation);
}
