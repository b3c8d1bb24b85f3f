/*
 * Checks which part of a window PictureArea.Fit gives to the picture, for upright and lying games.
 */
using Quadrille.Desktop;
using Quadrille.Engine;

namespace Quadrille.Tests.Desktop;

public class PictureAreaTests
{
    /// <summary>
    /// Upright, the width stays between 3/7 and 3/4 of the height; lying, the same holds with the
    /// sides swapped. 1920 by 1080 upright gives 1080 * 3 / 4 = 810, centred at (1920 - 810) / 2 =
    /// 555.
    /// </summary>
    [Theory]
    [InlineData(540, 960, ScreenOrientation.Portrait, 0, 0, 540, 960)]
    [InlineData(1920, 1080, ScreenOrientation.Portrait, 555, 0, 810, 1080)]
    [InlineData(300, 1000, ScreenOrientation.Portrait, 0, 150, 300, 700)]
    [InlineData(1920, 1080, ScreenOrientation.Landscape, 0, 0, 1920, 1080)]
    [InlineData(540, 960, ScreenOrientation.Landscape, 0, 277, 540, 405)]
    [InlineData(3000, 900, ScreenOrientation.Landscape, 450, 0, 2100, 900)]
    public void ThePictureKeepsAShapeThatTheGameCanFill(int width, int height, ScreenOrientation orientation, int x, int y, int pictureWidth, int pictureHeight) =>
        Assert.Equal(new PictureArea(x, y, pictureWidth, pictureHeight), PictureArea.Fit(width, height, orientation));
}
