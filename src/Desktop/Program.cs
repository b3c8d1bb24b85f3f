using Quadrille.Engine;
using Quadrille.Game.Shell;

namespace Quadrille.Desktop;

/// <summary>The start of the program.</summary>
internal static class Program
{
    private static int Main(string[] arguments)
    {
        if (!StartOptions.TryParse(arguments, out var options, out var problem))
        {
            Console.Error.WriteLine(problem);
            return 2;
        }
        using var world = new World(new WorldOptions { ContentFolder = ContentFolder.Find(), HasWindow = true });
        world.Log.Written += static (level, text) => (level == LogLevel.Info ? Console.Out : Console.Error).WriteLine(text);
        GameSetup.Prepare(world);
        GameSetup.Begin(world);
        if (options.Scene is { } scene && !world.Scenes.Has(scene))
        {
            Console.Error.WriteLine($"There is no scene \"{scene}\". These are there: {string.Join(", ", world.Scenes.Names)}.");
            return 2;
        }
        if (options.Song is { } song && !GameSetup.TryStartSong(song, options.Difficulty, options.IsBot))
        {
            Console.Error.WriteLine($"There is no song \"{song}\". These are there: {string.Join(", ", GameSetup.SongIds)}.");
            return 2;
        }
        if (options.Song == null)
            world.Scenes.Load(options.Scene ?? SceneTable.First);
        using var host = new DesktopHost(world);
        host.Run();
        return 0;
    }
}
