using System.Text.Json;
using Quadrille.Engine;
using Quadrille.Game;

namespace Quadrille.Tests.Game.Evenings;

/// <summary>One evening of a random player: the game is opened and closed again and again, and must keep its laws all the time.</summary>
internal sealed class Evening(int seed) : IDisposable
{

    private const int ToldActions = 20;

    private readonly Random random = new(seed);
    private readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("quadrille-evening");
    private readonly Queue<string> actions = [];
    private Dictionary<string, int> earned = [];
    private double now;

    /// <summary>Each with what the player did before it.</summary>
    public List<string> Faults { get; } = [];

    public void Play(double minutes)
    {
        while (now < minutes * 60)
        {
            PlayUntilClosed(Math.Min(minutes * 60, now + random.Next(20, 900)));
            CheckEarned();
        }
    }

    public void Dispose() => folder.Delete(recursive: true);

    private void PlayUntilClosed(double end)
    {
        Remember("opens the game");
        if (seed % 3 == 0)
            Meddle();
        using var game = new GameDriver(folder.FullName, random.Next(), faultsThrow: false);
        // Every fifth player sees ads of all kinds.
        ((LocalAds)game.World.Services.Ads).OffersAll = seed % 5 == 0;
        var player = new RandomPlayer(game.World, random, Remember);
        if (now == 0 && seed % 2 == 0)
            BeAnOldHand();
        game.World.Scenes.Load(seed % 2 == 0 ? PickList(game.World.Scenes) : SceneTable.First);
        var laws = new Laws(game, Tell);
        var frame = random.Next(4) == 0 ? 1 / 60.0 : 1 / 30.0;
        try
        {
            while (now < end && !game.World.WantsToQuit && !laws.IsStuck)
            {
                var seconds = random.Next(2000) == 0 ? 0.7 : frame;
                now += seconds;
                player.Step(seconds);
                game.World.Step(seconds);
                laws.Check(seconds);
            }
        }
        catch (Exception fault)
        {
            Tell($"The game ends with {fault}");
        }
    }

    /// <summary>Every other player has seen the story: all modes are open, and there are coins to spend.</summary>
    private static void BeAnOldHand()
    {
        LevelController.UnlockWeek(LevelController.ins!.GetMaxWeek());
        PlayerProgressPrefs.SetCoins(99_999);
    }

    /// <summary>An old hand goes to any mode's songs, so that each mode has its evenings.</summary>
    private string PickList(SceneManager scenes)
    {
        var lists = Enum.GetValues<GameMode>().Select(static mode => mode.Record.ListScene).OfType<string>().Where(scenes.Has).Append(SceneTable.First).ToArray();
        return lists[random.Next(lists.Length)];
    }

    /// <summary>Every third player has odd values in the saved game and from outside.</summary>
    private void Meddle()
    {
        var meddler = new Meddler(folder.FullName, random, Remember);
        meddler.SendRemoteValues();
        meddler.ChangeStore();
        earned.Clear();
    }

    private void Remember(string action)
    {
        actions.Enqueue($"{now:F1} s, {action}");
        if (actions.Count > ToldActions)
            actions.Dequeue();
    }

    private void Tell(string fault) => Faults.Add($"{fault}\nEvening {seed}, {now:F1} s, after:\n  {string.Join("\n  ", actions)}");

    /// <summary>What is open, won or reached stays so.</summary>
    private void CheckEarned()
    {
        var before = earned;
        using var store = JsonDocument.Parse(File.ReadAllBytes(Path.Combine(folder.FullName, "store.json")));
        earned = store.RootElement.GetProperty("ints").EnumerateObject().Where(static entry => IsEarned(entry.Name))
            .ToDictionary(static entry => entry.Name, static entry => entry.Value.GetInt32());
        foreach (var (key, value) in before)
        {
            if (earned.GetValueOrDefault(key) < value)
                Tell($"\"{key}\" was {value} and is {earned.GetValueOrDefault(key)}.");
        }
    }

    /// <summary>An event that was won to its end begins anew: its present week goes back, what it gave stays.</summary>
    private static bool IsEarned(string key) =>
        !key.Contains("current-week")
        && (key.Contains("unlock", StringComparison.OrdinalIgnoreCase) || key.StartsWith("WeekComplete") || key.StartsWith("high_score") || key.Contains("claimed"));
}
