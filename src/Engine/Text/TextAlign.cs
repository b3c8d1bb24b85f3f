namespace Quadrille.Engine;

/// <summary>Where a text stands in its box.</summary>
public enum TextAlign
{
    Center,
    Left,
    Right,
    Top,
    TopLeft,
    TopRight,
    Bottom,
    BottomLeft,
    BottomRight,
}

internal static class TextAlignParts
{
    /// <summary>0 at the left edge, 1 at the right one.</summary>
    public static float Across(this TextAlign align) => align switch
    {
        TextAlign.Left or TextAlign.TopLeft or TextAlign.BottomLeft => 0,
        TextAlign.Right or TextAlign.TopRight or TextAlign.BottomRight => 1,
        _ => 0.5f,
    };

    /// <summary>0 at the lower edge, 1 at the upper one.</summary>
    public static float Up(this TextAlign align) => align switch
    {
        TextAlign.Bottom or TextAlign.BottomLeft or TextAlign.BottomRight => 0,
        TextAlign.Top or TextAlign.TopLeft or TextAlign.TopRight => 1,
        _ => 0.5f,
    };
}
