using System.Diagnostics.CodeAnalysis;
using Microsoft.Xna.Framework.Graphics;
using Quadrille.Engine;
using Quadrille.Game.Shell;

namespace Quadrille.Desktop;

/// <summary>The start of the program.</summary>
internal static class Program
{
    private static int Main(string[] arguments)
    {
        if (!StartOptions.TryParse(arguments, out var options, out var problem))
            return Refuse(problem);
        using var world = new World(new WorldOptions
        {
            Log = ConsoleLog(),
            ContentFolder = GameFolders.FindContent(),
            DataFolder = options.DataFolder ?? GameFolders.Data,
            SoundCard = new SdlSoundCard(),
            HasWindow = true,
        });
        world.Services.Links = new BrowserLinks(world.Log);
        GameSetup.Prepare(world);
        GameSetup.Begin(world);
        return TryBegin(world, options, out problem) ? Run(world) : Refuse(problem);
    }

    /// <summary>Goes to the scene or the song that was asked for, or to the game's own beginning.</summary>
    private static bool TryBegin(World world, StartOptions options, [NotNullWhen(false)] out string? problem)
    {
        problem = null;
        if (options.Song is { } song)
        {
            if (!GameSetup.TryStartSong(song, options.Difficulty, options.IsBot))
                problem = $"There is no song \"{song}\". There are: {string.Join(", ", GameSetup.SongIds)}";
        }
        else if (options.Stage is { } stage)
        {
            if (!GameSetup.TryStartStage(stage, options.IsBot))
                problem = $"There is no stage \"{stage}\" in content/stages.";
        }
        else if (world.Scenes.Has(options.Scene))
        {
            world.Scenes.Load(options.Scene);
        }
        else
        {
            problem = $"There is no scene \"{options.Scene}\". There are: {string.Join(", ", world.Scenes.Names)}";
        }
        return problem == null;
    }

    private static int Run(World world)
    {
        try
        {
            using var host = new DesktopHost(world);
            if (world.Store.ReadOnlyReason is { } reason)
                PlayerNotice.Show($"{reason} You can play, but nothing of this game will be kept.");
            host.Run();
            // The game ends before the window takes the system library along, on whose threads the sound card plays.
            world.Dispose();
            return 0;
        }
        catch (NoSuitableGraphicsDeviceException fault)
        {
            world.Log.Error(fault.ToString());
            PlayerNotice.Show("Quadrille can't draw on this computer, because OpenGL does not work here. A newer driver for the graphics card usually mends that.");
            return 1;
        }
    }

    private static int Refuse(string problem)
    {
        Console.Error.WriteLine(problem);
        return 2;
    }

    private static Log ConsoleLog()
    {
        var log = new Log();
        log.Written += static (level, text) => (level == LogLevel.Info ? Console.Out : Console.Error).WriteLine(text);
        return log;
    }
}
