using System.Buffers.Binary;
using System.Diagnostics;

namespace Quadrille.Tests.Desktop;

/// <summary>A screen that exists in memory only: programs open their windows on it, keys are pressed on it, and its pixels can be read.</summary>
internal sealed class VirtualScreen : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("quadrille-screen").FullName;
    private readonly Process server;

    public VirtualScreen(int width, int height)
    {
        server = Process.Start(new ProcessStartInfo("Xvfb", $"-displayfd 1 -screen 0 {width}x{height}x24 -fbdir {folder} -nolisten tcp")
        {
            RedirectStandardOutput = true,
            RedirectStandardError = true,
        })!;
        Name = ":" + server.StandardOutput.ReadLine();
    }

    /// <summary>The name under which programs find the screen.</summary>
    public string Name { get; }

    /// <summary>Starts a program that shows itself here.</summary>
    public Process Start(string program, params string[] arguments)
    {
        var start = new ProcessStartInfo(program, arguments) { RedirectStandardOutput = true, RedirectStandardError = true };
        start.Environment["DISPLAY"] = Name;
        // Nobody may hear the test, and the computer may have no sound card.
        start.Environment["SDL_AUDIODRIVER"] = "dummy";
        return Process.Start(start)!;
    }

    /// <summary>Moves the mouse or presses keys: "keydown d", "mousemove 10 20".</summary>
    public void Do(string action)
    {
        using var doing = Start("xdotool", action.Split(' '));
        doing.WaitForExit();
        Assert.Equal(0, doing.ExitCode);
    }

    public ScreenPicture Read() => new(File.ReadAllBytes(Path.Combine(folder, "Xvfb_screen0")));

    public void Dispose()
    {
        server.Kill();
        server.WaitForExit();
        server.Dispose();
        Directory.Delete(folder, recursive: true);
    }
}

/// <summary>What a screen showed at one moment, in the X window dump format.</summary>
internal sealed class ScreenPicture(byte[] dump)
{
    private const int ColorEntryLength = 12;

    public int Width => Field(4);

    public int Height => Field(5);

    /// <summary>Red, green and blue of a pixel, 8 bits each.</summary>
    public int this[int x, int y] =>
        BinaryPrimitives.ReadInt32LittleEndian(dump.AsSpan(Field(0) + Field(19) * ColorEntryLength + y * Field(12) + x * 4)) & 0xFFFFFF;

    private int Field(int number) => BinaryPrimitives.ReadInt32BigEndian(dump.AsSpan(number * 4));
}
