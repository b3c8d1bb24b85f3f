using System.Diagnostics;

namespace Quadrille.Tests.Desktop;

/// <summary>The real program in its real window.</summary>
[Trait("Category", "Window")]
public sealed class WindowTests : IDisposable
{
    private const int Night = 0x170C2E;
    private const int Paper = 0xFBF1DE;

    /// <summary>The first two numbers of a countdown.</summary>
    private const int Three = 0x5B8CFF;
    private const int Two = 0x19CDBB;
    private const int Sight = 0xFF4F79;
    private const int Bright = 0x808080;
    private const int VolumeKey = 123;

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
        Open("--scene Sampler", output);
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
        Open("--scene Sampler");
        WaitFor(static picture => picture[Corner.X + 2, Corner.Y + 2] == Night && picture[2, 2] != Night);
        foreach (var isFull in new[] { true, false })
        {
            screen.Do("key F11");
            WaitFor(picture => picture[2, 2] == Night == isFull && picture[ScreenSize.Width - 3, ScreenSize.Height - 3] == Night == isFull);
        }
    }

    /// <summary>In a play by keys, while the mouse lies somewhere over the window.</summary>
    [Fact]
    public void ASongWaitsForWhoeverLooksAwayAndTheSightForTheirKeys()
    {
        Open("--mode FreePlayShottingGame --song quillop --difficulty easy");
        WaitFor(picture =>
        {
            screen.Do("key Left");
            return AimsAtFirstLane(picture);
        });

        // For long enough to be seen by a slow computer.
        screen.Do("search --maxdepth 0 .* windowfocus sleep 0.5 search --name ^Quadrille$ windowfocus");
        Assert.True(AimsAtFirstLane(WaitFor(static picture => NumberAt(picture) == Three)));

        using (new KeyTaker(screen, VolumeKey))
        {
            screen.Do($"keydown {VolumeKey}");
            WaitFor(static picture => NumberAt(picture) == Two);
            screen.Do($"keyup {VolumeKey}");
        }
        using (new KeyTaker(screen))
        {
            // There are short gaps between the numbers, too.
            var gap = 0;
            WaitFor(picture => (gap = (NumberAt(picture) & Bright) == 0 ? gap + 1 : 0) > 10);
        }
        Assert.True(AimsAtFirstLane(WaitFor(static picture => NumberAt(picture) == Three)));

        screen.Do("key F11");
        WaitFor(static picture => picture[Corner.X - 5, ScreenSize.Height / 2] != 0);
        screen.Do("key F11");
        WaitFor(static picture => picture[Corner.X - 5, ScreenSize.Height / 2] == 0 && AimsAtFirstLane(picture));
    }

    [Fact]
    public void AClosedGameEndsThoughItsSoundCardHangs()
    {
        // What is played goes into a pipe that nobody reads.
        var pipe = Path.Combine(data.FullName, "pipe");
        using (var making = screen.Start("mkfifo", pipe))
            making.WaitForExit();
        Open("--scene Motion", $"export SDL_AUDIODRIVER=disk SDL_DISKAUDIOFILE={pipe}");
        WaitFor(static picture => picture[Corner.X + 2, Corner.Y + 2] == Night);
        screen.Do("key Escape");
        WaitFor(static picture => picture[Yes.X, Yes.Y - 50] == Paper);
        screen.Do($"mousemove {Yes.X} {Yes.Y} click 1");
        Assert.True(game!.WaitForExit(TimeSpan.FromSeconds(30)), "The closed game is still there.");
    }

    /// <param name="way">What the command line asks for.</param>
    /// <param name="before">What a shell does before it starts the game.</param>
    private void Open(string way, string before = "") => game = screen.Start(
        "bash", "-c", $"DATA={data.FullName}\n{before}\nexec dotnet '{Path.Combine(AppContext.BaseDirectory, "Quadrille.dll")}' {way} --data $DATA");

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

    /// <summary>The colour in the middle of a countdown's numbers. No note comes by there.</summary>
    private static int NumberAt(ScreenPicture picture) => picture[Corner.X + 272, Corner.Y + 510];

    /// <summary>The left mark of the sight reaches the window's edge only there.</summary>
    private static bool AimsAtFirstLane(ScreenPicture picture) => picture[Corner.X + 3, Corner.Y + 665] == Sight;

    /// <summary>Mean green of the lamp, 0 to 255.</summary>
    private static double Brightness(ScreenPicture picture)
    {
        var sum = 0;
        for (var i = 0; i < Lamp.Size * Lamp.Size; i++)
            sum += picture[Lamp.Left + i % Lamp.Size, Lamp.Top + i / Lamp.Size] >> 8 & 0xFF;
        return (double)sum / (Lamp.Size * Lamp.Size);
    }
}
