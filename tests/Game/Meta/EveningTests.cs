/*
 * Plays one evening as a chain of songs and compares the achievement tickets after each with what
 * was expected. Sing and Lose enter a song, bring it to the result scene and return the titles
 * read by ReadNews as one string, which Tell logs and checks. The steps build on each other
 * through the progress saved in one folder, also across a restart, so their order can't be changed
 * without changing the expectations.
 */
using Quadrille.Tests.Game.Play;
using Xunit.Abstractions;

namespace Quadrille.Tests.Game.Meta;

/// <summary>A new player's first evening, sung by scripted fingers: what it earns, and in what order.</summary>
public sealed class EveningTests(ITestOutputHelper output) : IDisposable
{
    private const double FrameSeconds = 1 / 20.0;

    private readonly string folder = Directory.CreateTempSubdirectory("quadrille-test-").FullName;
    /// <summary>
    /// Assigned at the start of the test, which also replaces it for the restart.
    /// </summary>
    private GameDriver game = null!;

    public void Dispose()
    {
        game.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public void AFirstEveningEarnsWhatItShould()
    {
        game = new GameDriver(folder);
        // The same song earns "Lights On" in the next step, so this shows that a bot's play
        // doesn't count.
        Tell("With the bot on, Quillop", Sing("quillop", GameMode.FreePlay, isBot: true), "nothing");
        Tell("The first song of her own", Sing("quillop", GameMode.FreePlay), "Lights On");
        Tell("Lost in the waltz", Lose("sawdust-waltz"), "Paper Mends");
        Tell("The story begins: Quillop", Sing("quillop", GameMode.StoryMode, mistakes: true), "nothing");

        // The lamp goes out in the middle of the week, and the player comes back.
        game.Dispose();
        // Opens the same folder, so the week's first song still counts and the crow's song
        // completes it with "Hat Off!".
        game = new GameDriver(folder);
        Tell("After the restart, the waltz", Sing("sawdust-waltz", GameMode.StoryMode), "nothing");
        Tell("The crow's last song", Sing("faster-said-the-crow", GameMode.StoryMode), "Hat Off!");
        Tell("And one more", Sing("hush-hush-hum", GameMode.FreePlay), "Five Lamps Lit, Quiet as a Moth");
        Tell("The same again", Sing("hush-hush-hum", GameMode.FreePlay), "nothing");

        Assert.Equal(
            (true, true, true, false),
            (Has("NOTE-", "carved-wood"), Has("MAP-", "quillop"), Has("GF-", "gf-puppet"), Has("OP-", "op-moth")));
        Faults.None(game.Errors);

        static bool Has(string prefix, string id) => PlayerProgressPrefs.IsCharacterUnlocked(prefix, id);
    }

    private void Tell(string what, string earned, string expected)
    {
        // Written before the check, so the log also holds the step that failed.
        output.WriteLine($"{what}: {earned}.");
        Assert.Equal((what, expected), (what, earned));
    }

    private string Sing(string song, GameMode mode, bool isBot = false, bool mistakes = false)
    {
        var play = Enter(song, mode, isBot);
        var fingers = new ScriptedPlayer(game.World, play, mistakes ? (20, 24) : default, errors: 0.99);
        for (var passed = 0.0; game.Scene != SceneController.SCENE_GAME_RESULT; passed += FrameSeconds)
        {
            Assert.True(passed < 300, $"\"{song}\" doesn't end.");
            // The bot sings by itself; fingers on top of it would spoil the case.
            if (play.isPlaying() && !isBot)
                fingers.Feed(FrameSeconds);
            game.World.Step(FrameSeconds);
        }
        return ReadNews();
    }

    private string Lose(string song)
    {
        game.Lose(Enter(song, GameMode.FreePlay, isBot: false));
        game.RunUntil(() => game.Scene == SceneController.SCENE_GAME_RESULT);
        return ReadNews();
    }

    private GameController Enter(string song, GameMode mode, bool isBot) => game.Play(song, mode, GameDifficulty.easy, isBot);

    /// <summary>The tickets on the result; the player leaves before the presents come.</summary>
    private string ReadNews()
    {
        // Gives the tickets two seconds to appear before they are read.
        game.Run(2);
        var tickets = game.World.FindAll<AchievementNotificationItemController>();
        // The clearing of a week also opens modes, of which there are ever more.
        var titles = tickets.Select(static ticket => ticket.txtTitle.Content).Where(static title => !title.EndsWith("is open", StringComparison.Ordinal)).ToList();
        return titles.Count == 0 ? "nothing" : string.Join(", ", titles);
    }
}
