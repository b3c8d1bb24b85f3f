using Quadrille.Engine;

namespace Quadrille.Desktop;

/// <summary>Where the game's picture lies in the window. Pixels, from the upper left corner.</summary>
internal readonly record struct PictureArea(int X, int Y, int Width, int Height)
{
    private const float Slimmest = 9 / 21f;
    private const float Widest = 3 / 4f;

    /// <summary>The largest picture of a shape that the game can fill, in the middle of the window.</summary>
    public static PictureArea Fit(int windowWidth, int windowHeight, ScreenOrientation orientation)
    {
        var (slimmest, widest) = orientation == ScreenOrientation.Portrait ? (Slimmest, Widest) : (1 / Widest, 1 / Slimmest);
        var width = Math.Min(windowWidth, (int)MathF.Round(windowHeight * widest));
        var height = Math.Min(windowHeight, (int)MathF.Round(windowWidth / slimmest));
        width = Math.Max(width, 1);
        height = Math.Max(height, 1);
        return new PictureArea((windowWidth - width) / 2, (windowHeight - height) / 2, width, height);
    }

    /// <summary>Gives the game's screen this shape.</summary>
    public void Shape(Screen screen)
    {
        screen.Resize(Width, Height);
        screen.SideMargin = X;
    }
}
