using System.Diagnostics;

namespace Quadrille.Tests.Desktop;

/// <summary>The real program in its real window.</summary>
[Trait("Category", "Window")]
public sealed class WindowTests : IDisposable
{
    private const int Night = 0x170C2E;
    private const int Paper = 0xFBF1DE;

    /// <summary>The window of 540 by 960 stands in the middle of this screen.</summary>
    private static readonly (int Width, int Height) ScreenSize = (800, 1100);

    private static readonly (int X, int Y) Corner = (130, 70);

    /// <summary>Where the sampler shows the lamp of the key D.</summary>
    private static readonly (int Left, int Top, int Size) Lamp = (Corner.X + 20, Corner.Y + 655, 110);

    /// <summary>The button that answers the question whether to leave with yes.</summary>
    private static readonly (int X, int Y) Yes = (Corner.X + 167, Corner.Y + 532);

    private readonly VirtualScreen screen = new(ScreenSize.Width, ScreenSize.Height);
    private readonly DirectoryInfo data = Directory.CreateTempSubdirectory("quadrille-data");
    private Process? game;

    public void Dispose()
    {
        game?.Kill();
        game?.WaitForExit();
        game?.Dispose();
        screen.Dispose();
        data.Delete(recursive: true);
    }

    /// <param name="output">Where the game's words go; none for a test that hears them.</param>
    [Theory]
    [InlineData("")]
    [InlineData("exec &> /dev/full")]
    [InlineData("mkfifo $DATA/pipe; exec 3<> $DATA/pipe; head -c 65536 /dev/zero >&3; exec >&3 2>&3")]
    public void TheWindowOpensAndLightsTheLampOfAPressedKeyWhoeverTakesItsWords(string output)
    {
        Open("Sampler", output);
        var dark = Brightness(WaitFor(static picture => picture[Corner.X + 2, Corner.Y + 2] == Night && Brightness(picture) > 30));
        screen.Do("keydown d");
        WaitFor(picture => Brightness(picture) > dark * 1.3);
        screen.Do("keyup d");
        WaitFor(picture => Brightness(picture) < dark * 1.1);
    }

    /// <summary>Nobody frames windows on this screen, nor makes them larger.</summary>
    [Fact]
    public void TheWindowFillsTheScreenAndComesBack()
    {
        Open("Sampler");
        WaitFor(static picture => picture[Corner.X + 2, Corner.Y + 2] == Night && picture[2, 2] != Night);
        foreach (var isFull in new[] { true, false })
        {
            screen.Do("key F11");
            WaitFor(picture => picture[2, 2] == Night == isFull && picture[ScreenSize.Width - 3, ScreenSize.Height - 3] == Night == isFull);
        }
    }

    [Fact]
    public void AClosedGameEndsThoughItsSoundCardHangs()
    {
        // What is played goes into a pipe that nobody reads.
        var pipe = Path.Combine(data.FullName, "pipe");
        using (var making = screen.Start("mkfifo", pipe))
            making.WaitForExit();
        Open("Motion", $"export SDL_AUDIODRIVER=disk SDL_DISKAUDIOFILE={pipe}");
        WaitFor(static picture => picture[Corner.X + 2, Corner.Y + 2] == Night);
        screen.Do("key Escape");
        WaitFor(static picture => picture[Yes.X, Yes.Y - 50] == Paper);
        screen.Do($"mousemove {Yes.X} {Yes.Y} click 1");
        Assert.True(game!.WaitForExit(TimeSpan.FromSeconds(30)), "The closed game is still there.");
    }

    /// <param name="before">What a shell does before it starts the game.</param>
    private void Open(string scene, string before = "") => game = screen.Start(
        "bash", "-c", $"DATA={data.FullName}\n{before}\nexec dotnet '{Path.Combine(AppContext.BaseDirectory, "Quadrille.dll")}' --scene {scene} --data $DATA");

    private ScreenPicture WaitFor(Func<ScreenPicture, bool> isShown)
    {
        for (var watch = Stopwatch.StartNew(); watch.Elapsed.TotalSeconds < 60; Thread.Sleep(50))
        {
            Assert.False(game!.HasExited, "The game has closed its window.");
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
