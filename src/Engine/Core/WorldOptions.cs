namespace Quadrille.Engine;

/// <summary>What a host gives a game when it starts one.</summary>
public sealed class WorldOptions
{
    /// <summary>Where the log goes; a new one when absent.</summary>
    public Log? Log { get; init; }

    /// <summary>Width of the picture in pixels, until the window tells another.</summary>
    public int ScreenWidth { get; init; } = 1080;

    public int ScreenHeight { get; init; } = 1920;

    /// <summary>The folder with songs, pictures and sounds; without one every look-up finds nothing.</summary>
    public string? ContentFolder { get; init; }

    /// <summary>Where the game keeps what it remembers; without one it forgets all at its end.</summary>
    public string? DataFolder { get; init; }

    /// <summary>Where the sound goes; without one the game runs in silence.</summary>
    public ISoundCard? SoundCard { get; init; }

    /// <summary>Tells date and time, and is the stopwatch behind time stamps.</summary>
    public TimeProvider Time { get; init; } = TimeProvider.System;

    /// <summary>True reads the files of coming scenes on other threads while the game goes on. Without a window they are there at once.</summary>
    public bool HasWindow { get; init; }

    /// <summary>Start value of the game's random numbers.</summary>
    public int Seed { get; init; } = Environment.TickCount;

    /// <summary>Tests let a fault in a hook come out of the frame; players get a line in the log and a game that goes on.</summary>
    public bool FaultsThrow { get; init; }
}
