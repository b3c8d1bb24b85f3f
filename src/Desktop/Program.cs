/*
 * Starts the game from the command line and turns the ways a start can fail into an exit code and
 * a message. Main reads the options and finds the content folder, then builds the world on a pool
 * thread while the window host is made on its own. Once both exist, it reports trouble with the
 * saved game and opens the host. An unknown song, stage or scene surfaces in the pool thread as a
 * StartException, which reaches Main through the task's result.
 */
using Microsoft.Xna.Framework.Graphics;
using Quadrille.Engine;
using Quadrille.Game;
using Quadrille.Game.Data;
using Quadrille.Game.Menus.Commands;

namespace Quadrille.Desktop;

/// <summary>The start of the program.</summary>
internal static class Program
{
    private static int Main(string[] arguments)
    {
        if (!StartOptions.TryParse(arguments, out var options, out var problem))
            return Refuse(problem);
        if (GameFolders.FindContent() is not { } content)
        {
            PlayerNotice.Show("Quadrille can't find its songs and pictures. The folder \"content\" belongs beside the program.");
            return 2;
        }
        // Has to come before Task.Run, since it sets an environment variable that other threads
        // could be reading.
        SdlSoundCard.AskForSpareBuffers();
        try
        {
            // Making the game and opening the window both take their time, so each has a thread.
            var making = Task.Run(() => MakeGame(options, content));
            // The world ends first: the window takes the system library along, on whose threads the sound card plays.
            using var host = new DesktopHost(making);
            // Blocks until MakeGame has finished. What it threw comes out here wrapped in an
            // AggregateException, hence the filter on InnerException below.
            using var world = making.Result;
            if (!Display.IsThere)
                return Refuse("Quadrille finds no screen to open its window on.");
            if (world.Store.ReadOnlyReason is { } reason)
                PlayerNotice.Show($"{reason} You can play, but nothing of this game will be kept.");
            if (world.Store.RepairNote is { } note)
                PlayerNotice.Show(note);
            // Only "Try again" gives true; Escape gives false, and so does a box that can't be
            // shown.
            world.Store.WantsAnotherTry = static () => PlayerNotice.Ask(
                "What you reached last can't be saved. Perhaps the disk is full, or another program holds the saved game.", "Try again", "Close anyway");
            host.Open();
            return 0;
        }
        catch (AggregateException fault) when (fault.InnerException is StartException start)
        {
            return Refuse(start.Message);
        }
        catch (NoSuitableGraphicsDeviceException fault)
        {
            // The terminal gets the whole exception, the player a plain sentence. Exit code 1 sets
            // this apart from the 2 of a refused start.
            Terminal.Write(fault.ToString(), isProblem: true);
            PlayerNotice.Show("Quadrille can't draw on this computer, because OpenGL does not work here. A newer driver for the graphics card usually mends that.");
            return 1;
        }
    }

    private static World MakeGame(StartOptions options, string content)
    {
        var world = new World(new WorldOptions
        {
            Log = ConsoleLog(),
            ContentFolder = content,
            DataFolder = options.DataFolder ?? GameFolders.Data,
            SoundCard = new SdlSoundCard(),
            HasWindow = true,
        });
        world.Services.Links = new BrowserLinks(world.Log);
        world.Services.Calm = new CollectorCalm();
        world.Services.Clipboard = new SdlClipboard();
        world.Services.Keyboard = new SdlKeyboard();
        // They lie on this computer, and the first scene begins with them.
        ((LocalRemoteValues)world.Services.RemoteValues).Read();
        GameSetup.Prepare(world);
        GameSetup.Begin(world);
        if (options.HasConsole)
            DebugList.AddTo(ConsolePaper.Build());
        Begin(world, options);
        return world;
    }

    /// <summary>Goes to the scene or the song that was asked for, or to the game's own beginning.</summary>
    private static void Begin(World world, StartOptions options)
    {
        // Song is tested before mode because both may be given: "--song x --mode y" plays x in
        // mode y, and the other order would drop the song.
        if (options.Song is { } song)
        {
            if (!GameSetup.TryStartSong(song, options.Mode ?? GameMode.FreePlay, options.Difficulty, options.IsBot))
                throw new StartException($"There is no song \"{song}\". There are: {string.Join(", ", GameSetup.SongIds)}");
            return;
        }
        if (options.Mode is { } mode)
        {
            GameSetup.StartMode(mode, options.Difficulty, options.IsBot);
            return;
        }
        if (options.Stage is { } stage)
        {
            // Takes no difficulty: StartOptions refuses one that comes without a song or mode.
            if (!GameSetup.TryStartStage(stage, options.IsBot))
                throw new StartException($"There is no stage \"{stage}\" in content/stages.");
            return;
        }
        if (options.Music is { } music)
        {
            GameSetup.StartOwnMusic(music);
            return;
        }
        // A start without arguments ends here too, as Scene is then SceneTable.First.
        if (!world.Scenes.Has(options.Scene))
            throw new StartException($"There is no scene \"{options.Scene}\". There are: {string.Join(", ", world.Scenes.Names)}");
        world.Scenes.Load(options.Scene);
    }

    private static int Refuse(string problem)
    {
        // On Windows the program has no console.
        if (OperatingSystem.IsWindows())
            PlayerNotice.Show(problem);
        else
            Terminal.Write(problem, isProblem: true);
        return 2;
    }

    private static Log ConsoleLog()
    {
        var log = new Log();
        // Everything but Info goes to the error stream. Write only queues the line, so logging
        // doesn't hold up the thread that logs.
        log.Written += static (level, text) => Terminal.Write(text, isProblem: level != LogLevel.Info);
        return log;
    }
}

/// <summary>What was asked for on the command line is not there.</summary>
internal sealed class StartException(string message) : Exception(message);
