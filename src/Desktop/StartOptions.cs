using System.Diagnostics.CodeAnalysis;
using Quadrille.Game.Data;
using Quadrille.Game;

namespace Quadrille.Desktop;

/// <summary>What the command line asks for.</summary>
internal sealed class StartOptions
{
    private const string Usage = "Usage: ./play [--scene NAME | --music FILE | --stage ID [--bot] | [--mode NAME] [--song ID] [--difficulty easy|normal|hard] [--bot]] [--data FOLDER] [--console]";

    private bool hasScene;
    private bool hasDifficulty;

    /// <summary>What a player is told whose line makes no sense.</summary>
    private string refusal = Usage;

    /// <summary>The scene to begin with, for whoever works on it.</summary>
    public string Scene { get; private set; } = SceneTable.First;

    /// <summary>Id of a song to play at once.</summary>
    public string? Song { get; private set; }

    /// <summary>The kind of play to begin with, or to play the song in.</summary>
    public GameMode? Mode { get; private set; }

    /// <summary>Id of a stage to try with some song.</summary>
    public string? Stage { get; private set; }

    /// <summary>A sound file, or the address of one, to play to in one free play.</summary>
    public string? Music { get; private set; }

    public GameDifficulty Difficulty { get; private set; } = GameDifficulty.normal;

    /// <summary>The game plays the song itself.</summary>
    public bool IsBot { get; private set; }

    /// <summary>F1 opens a console with the log and commands.</summary>
    public bool HasConsole { get; private set; }

    /// <summary>Where the game keeps what it remembers, when not in the player's own folder.</summary>
    public string? DataFolder { get; private set; }

    public static bool TryParse(string[] arguments, out StartOptions options, [NotNullWhen(false)] out string? problem)
    {
        options = new StartOptions();
        var waiting = new Queue<string>(arguments);
        var isRight = true;
        while (isRight && waiting.TryDequeue(out var name))
            isRight = options.TryTake(name, waiting);
        isRight &= options.MakesSense();
        problem = isRight ? null : options.refusal;
        return isRight;
    }

    /// <summary>There is one way to begin, and nothing is asked for that it doesn't have.</summary>
    private bool MakesSense()
    {
        var isPlay = Song != null || Mode != null;
        bool[] ways = [hasScene, Music != null, Stage != null, isPlay];
        return ways.Count(static isWanted => isWanted) <= 1 && (isPlay || !hasDifficulty) && (isPlay || Stage != null || !IsBot);
    }

    private bool TryTake(string name, Queue<string> waiting)
    {
        if (name == "--bot")
            return IsBot = true;
        if (name == "--console")
            return HasConsole = true;
        if (!waiting.TryDequeue(out var value) || value.Length == 0)
            return false;
        switch (name)
        {
            case "--scene":
                Scene = value;
                return hasScene = true;
            case "--song":
                Song = value;
                return true;
            case "--stage":
                Stage = value;
                return true;
            case "--music":
                Music = value;
                return true;
            case "--data":
                DataFolder = value;
                return true;
            case "--mode" when Enum.TryParse<GameMode>(value, ignoreCase: true, out var mode) && Enum.IsDefined(mode):
                Mode = mode;
                return true;
            case "--mode":
                refusal = $"There is no mode \"{value}\". There are: {string.Join(", ", Enum.GetNames<GameMode>())}";
                return false;
            case "--difficulty" when Enum.TryParse<GameDifficulty>(value, ignoreCase: true, out var difficulty) && Enum.IsDefined(difficulty):
                Difficulty = difficulty;
                return hasDifficulty = true;
            default:
                return false;
        }
    }
}
