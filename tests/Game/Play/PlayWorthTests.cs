/*
 * Plays songs from start to end, or to an early stop, and checks what is left behind: coins,
 * earned achievements and a high score. The constructor swaps in four achievements of its own, so
 * the expected names depend on nothing but these. Each row names a mode and a way to play; Begin
 * turns the way into a choice of song times, music and bot, and Go then acts it out with the
 * running controller. A way therefore often has a part in both methods, and a new one must be
 * checked against the default branch of each.
 */
using Quadrille.Engine;
using Quadrille.Tests.Engine.Sound;

namespace Quadrille.Tests.Game.Play;

/// <summary>What a play brings, in every mode and however it goes: coins, achievements and records.</summary>
public sealed class PlayWorthTests : IDisposable
{
    private readonly GameDriver game = new() { FrameSeconds = 1 / 30.0 };

    public PlayWorthTests()
    {
        // With this filter an achievement needs an accuracy above 0, so a play without a single
        // hit earns "lost" but not "lost well".
        var anyFigure = Rules.AccuracyAbove(0);
        // The order matters: the test joins the names of collected achievements in the order of
        // this list, so "finished" must stand before "sung well".
        AchievementCollection.Instance.allAchievements =
        [
            new GeneralAchievement { id = "finished" },
            new GeneralAchievement { id = "sung well", filters = [anyFigure] },
            new LostGameAchievement { id = "lost" },
            new LostGameAchievement { id = "lost well", filters = [anyFigure] },
        ];
        AchievementCollection.Instance.allAchievements.ToList().ForEach(static achievement => achievement.icon = "pictures/badges#mode");
    }

    public void Dispose() => game.Dispose();

    /// <summary>
    /// A whole play brings 10 coins in most modes, 15 in a challenge, 5 in the bounder, shotting
    /// and character test modes and 0 in a duel. The duel is the one row that is finished without
    /// leaving a record, and the character tests finish without "sung well".
    /// </summary>
    [Theory]
    [InlineData(GameMode.FreePlay, "whole", 10, "finished, sung well", true)]
    [InlineData(GameMode.FreePlay, "seconds", 0, "", false)]
    [InlineData(GameMode.FreePlay, "untouched", 0, "", false)]
    [InlineData(GameMode.FreePlay, "without notes", 0, "", false)]
    [InlineData(GameMode.FreePlay, "to short music", 0, "", false)]
    [InlineData(GameMode.FreePlay, "lost", 0, "lost, lost well", false)]
    [InlineData(GameMode.FreePlay, "lost untouched", 0, "lost", false)]
    [InlineData(GameMode.FreePlay, "lost, then home", 0, "lost", false)]
    [InlineData(GameMode.FreePlay, "bot", 0, "", false)]
    [InlineData(GameMode.FreePlay, "left", 0, "", false)]
    [InlineData(GameMode.FreePlay, "whole, with a note behind the music", 10, "finished, sung well", true)]
    [InlineData(GameMode.FreePlay, "whole, with an end before its start", 10, "finished, sung well", true)]
    [InlineData(GameMode.StoryMode, "whole, with a start and an end", 10, "finished, sung well", true)]
    [InlineData(GameMode.StoryMode, "whole", 10, "finished, sung well", true)]
    [InlineData(GameMode.EventMode, "whole", 10, "finished, sung well", true)]
    [InlineData(GameMode.Challenge, "whole", 15, "finished, sung well", true)]
    [InlineData(GameMode.FreePlayNoteUp, "whole", 10, "finished, sung well", true)]
    [InlineData(GameMode.StoryModeNoteUp, "whole", 10, "finished, sung well", true)]
    [InlineData(GameMode.FreePlayLandscape, "whole", 10, "finished, sung well", true)]
    [InlineData(GameMode.FreePlayNoteUpLandscape, "whole", 10, "finished, sung well", true)]
    [InlineData(GameMode.BounderFreePlay, "whole", 5, "finished, sung well", true)]
    [InlineData(GameMode.BounderFreePlay, "seconds", 0, "", false)]
    [InlineData(GameMode.FreePlayShottingGame, "whole", 5, "finished, sung well", true)]
    [InlineData(GameMode.CharacterTest, "whole", 5, "finished", true)]
    [InlineData(GameMode.CharacterTestV2, "whole", 5, "finished", true)]
    [InlineData(GameMode.TwoDuelist, "whole", 0, "finished", false)]
    public void APlayBringsWhatItIsWorth(GameMode mode, string way, int coins, string earned, bool isRecord)
    {
        // Coins are compared as a difference, so whatever the purse held before does not count.
        var purse = PlayerProgressPrefs.GetCoins();
        var play = Begin(mode, way);
        Go(play, way);
        game.Run(0.1);

        // All of it is kept when the play ends, before any result is there to show it.
        var titles = AchievementCollection.Instance.allAchievements.Where(static achievement => achievement.Collected).Select(static achievement => achievement.id);
        Assert.Equal((coins, earned, isRecord), (PlayerProgressPrefs.GetCoins() - purse, string.Join(", ", titles), LevelController.ins!.GetHighScore(play.songID) > 0));
        // Leaving the play scene and waiting another second must not pay again: the difference
        // from the same purse has to stay what it was when the play ended.
        game.RunUntil(() => SceneController.ins is { IsPlay: false });
        game.Run(1);
        Assert.Equal(coins, PlayerProgressPrefs.GetCoins() - purse);
        Faults.None(game.Errors);
    }

    private GameController Begin(GameMode mode, string way)
    {
        GameConstants.ICOINSE.Set(1);
        // An event is entered through its own scene and START button and returns here, so the song
        // times, music and bot flag below do not apply to it. Its only row is "whole".
        if (mode == GameMode.EventMode)
        {
            game.GoTo("MoonParade");
            game.Run(0.5);
            game.Press("START");
            game.RunUntil(static () => GameController.THIS?.isPlaying() == true);
            return GameController.THIS!;
        }
        if (mode == GameMode.Challenge)
            BaseChallenge.EnsurePlaying();
        var choice = GameDriver.Choose("quillop", mode);
        // What the record and the chart of a song say. Its music is 73.18 s long.
        (choice.Song.startTime, choice.Song.endTime) = way switch
        {
            "whole, with a start and an end" => (8, 24),
            "whole, with an end before its start" => (56, 8),
            "whole, with a note behind the music" => (56, 0),
            _ => (0, 0),
        };
        // The added note lies at 73.2 s, 0.02 s after the music has ended, so it can't be waited
        // for in the music. The chart is written before the play is started below.
        if (way == "whole, with a note behind the music")
            game.World.Files.WriteWhole("quillop.json", GameContent.GetChart("quillop")!.Replace("\"o1\":[[", "\"o1\":[[{\"b1\":73.2,\"f1\":true},", StringComparison.Ordinal));
        // An end at 9 s leaves only a stretch of the song to sing, and one at 1 s is the way
        // without notes. The short music lasts 12 s; null is passed in all other ways.
        return game.Play(choice with
        {
            IsBotPlay = way == "bot",
            Music = way == "to short music" ? AudioClip.Open("short", static () => new MemoryStream(OnsetFinderTests.MakeStrokes(seconds: 12, gap: 0.5, hum: 0)), World.Current.Log) : null,
            EndTime = way switch { "seconds" => 9, "without notes" => 1, _ => 0 },
        });
    }

    private void Go(GameController play, string way)
    {
        switch (way)
        {
            case "left":
                game.Run(5);
                play.GoToHome();
                break;
            case "lost" or "lost untouched":
                // Five hits lift the accuracy above 0 before the play is lost, which is the whole
                // difference between "lost, lost well" and "lost".
                if (way == "lost")
                    new GoodSinger(game, play).Sing(hits: 5);
                game.Lose(play);
                break;
            // With health at 1 and nobody singing, the misses end the play by themselves. HOME is
            // pressed only once RESTART shows, so the loss has already happened and must still
            // count.
            case "lost, then home":
                play.healthBar.SetPlayerHealth(1);
                game.RunUntil(() => game.Shows("RESTART"), limit: 120);
                game.Press("HOME");
                game.Run(1.1);
                break;
            // Nobody touches a note here, so without notDie the misses could lose the play before
            // the song reaches its end.
            case "untouched" or "without notes":
                GameController.notDie = true;
                game.RunUntil(() => play.gameState == GameState.PRE_GAME_OVER, limit: 120);
                break;
            // Besides the whole plays, this takes "seconds", "to short music" and "bot": they are
            // sung as well as the others and still expected to bring nothing.
            default:
                // The second test draws a stretch of its own.
                if (way == "whole" && play.musicController.StartTime == 0)
                    GoodSinger.CutSong(play);
                new GoodSinger(game, play).Sing();
                break;
        }
    }
}
