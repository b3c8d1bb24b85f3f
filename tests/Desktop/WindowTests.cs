using System.Diagnostics;

namespace Quadrille.Tests.Desktop;

/// <summary>The real program in its real window.</summary>
[Trait("Category", "Window")]
public class WindowTests
{
    private const int Night = 0x170C2E;

    /// <summary>The window of 540 by 960 stands in the middle of this screen.</summary>
    private static readonly (int Width, int Height) ScreenSize = (800, 1100);

    private static readonly (int X, int Y) Corner = (130, 70);

    /// <summary>Where the sampler shows the lamp of the key D.</summary>
    private static readonly (int Left, int Top, int Size) Lamp = (Corner.X + 20, Corner.Y + 655, 110);

    [Fact]
    public void TheWindowOpensAndLightsTheLampOfAPressedKey()
    {
        using var screen = new VirtualScreen(ScreenSize.Width, ScreenSize.Height);
        var data = Directory.CreateTempSubdirectory("quadrille-data");
        using var game = screen.Start("dotnet", Path.Combine(AppContext.BaseDirectory, "Quadrille.dll"), "--scene", "Sampler", "--data", data.FullName);
        try
        {
            var dark = Brightness(WaitFor(screen, game, static picture => picture[Corner.X + 2, Corner.Y + 2] == Night && Brightness(picture) > 30));
            screen.Do("keydown d");
            WaitFor(screen, game, picture => Brightness(picture) > dark * 1.3);
            screen.Do("keyup d");
            WaitFor(screen, game, picture => Brightness(picture) < dark * 1.1);
        }
        finally
        {
            game.Kill();
            game.WaitForExit();
            data.Delete(recursive: true);
        }
    }

    private static ScreenPicture WaitFor(VirtualScreen screen, Process game, Func<ScreenPicture, bool> isShown)
    {
        for (var watch = Stopwatch.StartNew(); watch.Elapsed.TotalSeconds < 60; Thread.Sleep(50))
        {
            Assert.False(game.HasExited, "The game has closed its window.");
            var picture = screen.Read();
            if (isShown(picture))
                return picture;
        }
        throw new TimeoutException("The window never showed what was waited for.");
    }

    /// <summary>Mean green of the lamp, 0 to 255.</summary>
    private static double Brightness(ScreenPicture picture)
    {
        var sum = 0;
        for (var i = 0; i < Lamp.Size * Lamp.Size; i++)
            sum += picture[Lamp.Left + i % Lamp.Size, Lamp.Top + i / Lamp.Size] >> 8 & 0xFF;
        return (double)sum / (Lamp.Size * Lamp.Size);
    }
}
