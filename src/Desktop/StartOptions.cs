using System.Diagnostics.CodeAnalysis;
using Quadrille.Game.Core.LanePlay;

namespace Quadrille.Desktop;

/// <summary>What the command line asks for.</summary>
internal sealed class StartOptions
{
    private const string Usage = "Usage: ./play [--scene NAME] [--song ID [--difficulty easy|normal|hard] [--bot]]";

    /// <summary>The scene to begin with, for whoever works on it; none for the game's own beginning.</summary>
    public string? Scene { get; private set; }

    /// <summary>Id of a song to play at once.</summary>
    public string? Song { get; private set; }

    public GameDifficulty Difficulty { get; private set; } = GameDifficulty.normal;

    /// <summary>The game plays the song itself.</summary>
    public bool IsBot { get; private set; }

    public static bool TryParse(string[] arguments, [NotNullWhen(true)] out StartOptions? options, [NotNullWhen(false)] out string? problem)
    {
        options = new StartOptions();
        for (var i = 0; i < arguments.Length; i++)
        {
            var value = i + 1 < arguments.Length ? arguments[i + 1] : null;
            if (arguments[i] == "--bot")
                options.IsBot = true;
            else if (value != null && options.TryTake(arguments[i], value))
                i++;
            else
                options = null;
            if (options == null)
                break;
        }
        problem = options == null ? Usage : null;
        return options != null;
    }

    private bool TryTake(string name, string value)
    {
        switch (name)
        {
            case "--scene":
                Scene = value;
                return true;
            case "--song":
                Song = value;
                return true;
            case "--difficulty" when Enum.TryParse<GameDifficulty>(value, ignoreCase: true, out var difficulty):
                Difficulty = difficulty;
                return true;
            default:
                return false;
        }
    }
}
