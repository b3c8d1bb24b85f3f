/*
 * Enters a play in each way that Ways lists and compares what the play gets, where it leads back
 * to and which difficulty is chosen then. Enter does what a player would do on the screen in
 * question, or calls what the screen would call, and returns as soon as the play has been asked
 * for; the tests wait for the scene themselves. The other tests follow a song that is bought on
 * the result screen, and the place of the song list on the way back. All work on the
 * LevelController of the running game, so a GameDriver has to exist before a choice can be made.
 */
using Quadrille.Engine;
using Quadrille.Game;
using Quadrille.Game.Modes.Challenge;

namespace Quadrille.Tests.Game.Menus;

/// <summary>However a play is entered, it is what was asked for, and the player's own choices are there afterwards.</summary>
public sealed class PlayDoorTests : IDisposable
{
    private readonly GameDriver game = new();

    public void Dispose() => game.Dispose();

    private static LevelController Level => LevelController.ins!;

    /// <summary>
    /// Makes a new choice at each call and needs a running game for its song. That is why Ways
    /// holds functions: the table is built before a game is there, and the test calls them later.
    /// </summary>
    private static PlayChoice Usual => new(Level.allSongs[0]) { Difficulty = GameDifficulty.easy };

    /// <summary>The way in, what the play gets, where it leads back to, and the difficulty that is chosen then. It was easy.</summary>
    public static TheoryData<string, Func<PlayChoice>, string, GameDifficulty> Ways => new()
    {
        { "row", () => Usual, SceneController.SCENE_LEVEL_SELECT, GameDifficulty.easy },
        { "row, harder and swapped", () => Usual with { Difficulty = GameDifficulty.normal, IsSwapped = true }, SceneController.SCENE_LEVEL_SELECT, GameDifficulty.normal },
        { "options", () => Usual with { IsBotPlay = true, EndTime = 12 }, SceneController.SCENE_LEVEL_SELECT, GameDifficulty.easy },
        { "story", () => Usual with { Mode = GameMode.StoryMode }, SceneController.SCENE_MODE_SELECT, GameDifficulty.easy },
        { "meal", () => Usual with { Mode = GameMode.Food, Difficulty = GameDifficulty.normal }, SceneController.SCENE_MODE_SELECT, GameDifficulty.easy },
        { "event", () => Usual with { Mode = GameMode.EventMode, Difficulty = GameDifficulty.hard }, "MoonParade", GameDifficulty.easy },
        {
            "challenge", () => Usual with { Mode = GameMode.Challenge, ChallengeMode = GameMode.FreePlayShottingGame, Difficulty = GameDifficulty.hard },
            SceneController.SCENE_CHALLENGE, GameDifficulty.easy
        },
        { "first test", () => Usual with { Mode = GameMode.CharacterTest }, SceneController.SCENE_LEVEL_SELECT_CHARACTER_TEST, GameDifficulty.easy },
        {
            "second test", () => Usual with { Mode = GameMode.CharacterTestV2, Difficulty = GameDifficulty.hard },
            SceneController.SCENE_LEVEL_SELECT_CHARACTER_TEST_V2, GameDifficulty.easy
        },
        { "first start", () => Usual with { Difficulty = GameDifficulty.easy, IsFirstPlay = true }, SceneController.SCENE_MODE_SELECT, GameDifficulty.easy },
        { "command line", () => Usual with { Mode = GameMode.TwoDuelist, Difficulty = GameDifficulty.hard, IsBotPlay = true }, SceneController.SCENE_LEVEL_SELECT_TWO_DUELIST, GameDifficulty.easy },
    };

    /// <summary>
    /// The functions in the rows can't be written down as text for a list of tests, so the rows are
    /// only read when the test runs.
    /// </summary>
    [Theory, MemberData(nameof(Ways), DisableDiscoveryEnumeration = true)]
    public void EachWayInBringsItsOwnPlayAndLeavesThePlayersChoice(string way, Func<PlayChoice> expected, string back, GameDifficulty chosen)
    {
        // The difficulty goes one step down from normal to easy, so that the player's own choice
        // differs from the usual one and a way in that overwrites it gives itself away.
        game.GoTo(SceneController.SCENE_MODE_SELECT);
        game.Run(0.1);
        ((ModeSelectController)SceneController.ins!).selectMode.PreviousMode();
        // Whatever this one was must be forgotten.
        Level.StartGame(new PlayChoice(Level.allSongs[2])
        {
            Mode = GameMode.StoryMode,
            ChallengeMode = GameMode.FreePlayNoteUp,
            IsSwapped = true,
            IsBotPlay = true,
            StartTime = 20,
            EndTime = 30,
            IsTryWeek = true,
            Music = game.World.Content.GetClip("music/menu"),
        });
        // Nearly all of the choice above differs from what the ways bring, so whatever is left of
        // it shows in the comparison.
        Enter(way);
        // This is the screen that Enter has left behind. The wait is for another controller that
        // is a play, so it relies on the scene change not being finished when Enter returns.
        var fair = SceneController.ins;
        game.RunUntil(() => SceneController.ins is { IsPlay: true } play && play != fair);
        var song = Level.GetCurrentSong();
        // Compares the whole choice at once, so a forgotten bot, end time or piece of music fails
        // too. The song is taken from the play itself, since the table doesn't say which one each
        // way leads to.
        Assert.Equal(expected() with { Song = song }, Level.Choice);
        Assert.Equal(Level.Choice.Mode, Level.gameMode);

        GameController.THIS!.GoToHome();
        game.RunUntil(() => game.Scene == back);
        Assert.Equal(chosen, Level.ChosenDifficulty);
        game.GoTo(SceneController.SCENE_MODE_SELECT);
        game.Run(0.1);
        // The selector on the screen has to agree with the stored choice. A meal is played on
        // normal and still leaves easy behind, while a row that the player set to normal leaves
        // normal.
        Assert.Equal(chosen, ((ModeSelectController)SceneController.ins!).selectMode.currentDifficultMode);
        Faults.None(game.Errors);
    }

    /// <summary>The coins buy the next song: it is played, with rising notes if those are open for it, and is open in the list.</summary>
    [Theory]
    [InlineData(true, GameMode.FreePlayNoteUp)]
    [InlineData(false, GameMode.FreePlay)]
    public void ASongBoughtAfterRisingNotesIsOpenInTheList(bool isRisingOpen, GameMode played)
    {
        GameConstants.NATUSONG.Set(3);
        var (song, next) = (Level.allSongs[1], Level.allSongs[2]);
        next.unlockType = SongUnlockType.BY_COIN;
        song.SetUnlocked();
        // The player has exactly the price, so the 0 at the end shows that it was paid in full.
        PlayerProgressPrefs.SetCoins(next.GetCoinPrice());
        // Decides the mode of the next play: rising notes go on only if they are open for the next
        // song too, otherwise it becomes plain free play.
        if (isRisingOpen)
            next.SetNoteUpUnlocked();
        Level.StartGame(new PlayChoice(song) { Mode = GameMode.FreePlayNoteUp });
        // The outcome is set by hand in place of a finished play, and before the result screen is
        // entered, which shows it.
        DataTransaction.Instance!.gameResult = MatchOutcome.WIN;
        game.GoTo(SceneController.SCENE_GAME_RESULT);
        game.Run(0.1);
        game.World.Find<GameResultUI>()!.OnClickButtonUnlockByCoinAndNext();
        game.RunUntil(() => SceneController.ins is { IsPlay: true });
        Assert.Equal((next, played, 0), (Level.GetCurrentSong(), Level.gameMode, PlayerProgressPrefs.GetCoins()));
        Assert.True(next.IsUnlocked());
    }

    /// <summary>The list stands at the song from which the player comes; whoever looks in anew finds it near the first locked one.</summary>
    [Fact]
    public void TheWayBackLeadsToTheSong()
    {
        // The second song lies near the top, far enough from the first locked one that both rows
        // aren't there at the same time.
        var song = Level.allSongs[1];
        game.Play(new PlayChoice(song));
        GameController.THIS!.GoToHome();
        game.RunUntil(() => game.Scene == SceneController.SCENE_LEVEL_SELECT);
        game.Run(0.1);
        Assert.NotNull(FindRow(song));
        game.GoTo(SceneController.SCENE_MODE_SELECT);
        // This time the player comes from the mode select and not from a play, so the list goes to
        // the first locked song.
        game.GoTo(SceneController.SCENE_LEVEL_SELECT);
        game.Run(0.1);
        Assert.Null(FindRow(song));
        Assert.NotNull(FindRow(Level.allSongs[GameStatic.ins!.getFirstSongLock()]));

        // The scroller has objects only for rows near the visible part, so null means that the
        // list stands somewhere else. The index is that of the shown list, not of allSongs.
        static SceneObject? FindRow(Song song) => ListSongController.ins!.scroller.FindRow(ListSongController.ins.listSongs.IndexOf(song));
    }

    /// <summary>
    /// The names are those in the first column of Ways. One without a case of its own, such as
    /// "command line", ends in the default.
    /// </summary>
    private void Enter(string way)
    {
        switch (way)
        {
            case "row" or "row, harder and swapped" or "options":
                Visit(SceneController.SCENE_LEVEL_SELECT);
                var row = FirstRow();
                if (way == "options")
                {
                    // The popup starts the play by itself, so this way leaves before row.Play is
                    // reached. The text "12" becomes the end time 12 in the choice.
                    row.OnClickCustomSongOptionPopup();
                    (SongOptionPopup.ins!.botPlay.IsOn, SongOptionPopup.ins.endTime.Content) = (true, "12");
                    SongOptionPopup.ins.Play();
                    break;
                }
                if (way != "row")
                {
                    // One step up from easy gives the normal that the table expects.
                    row.selectMode.NextMode();
                    row.swapCharacterSelect.SwapCharacter();
                }
                row.Play();
                break;
            case "story":
                Visit(SceneController.SCENE_MODE_SELECT);
                game.Press("STORY");
                game.Press("START");
                break;
            case "meal":
                Visit(SceneController.SCENE_MODE_SELECT);
                ((ModeSelectController)SceneController.ins!).OnClickFoodMode();
                break;
            case "event":
                Visit("MoonParade");
                // The data of the week is changed to hard, so that the play differs from the
                // player's easy and shows where its difficulty comes from.
                Level.eventSongData!.eventData!.GetWeekSetting(0)!.hardMode = GameDifficulty.hard;
                game.Press("START");
                break;
            case "challenge":
                Visit(SceneController.SCENE_CHALLENGE);
                var (challenge, goal) = (ChallengeRoadMap.Instance.StartChallenge, ChallengeRoadMap.Instance.StartChallenge.ChallengeAchievements[0]);
                // As with the event, the goal's own difficulty must reach the play without
                // becoming the player's choice.
                goal.difficultMode = GameDifficulty.hard;
                var detail = game.World.Find<ChallengeController>()!.challengeAchievementDetail;
                // The detail has to know challenge and goal before a way of playing can be picked
                // for them, and Play comes last.
                detail.Show(challenge, goal);
                detail.SelectWay(GameMode.FreePlayShottingGame);
                detail.OnPlayButtonClicked();
                break;
            case "first test":
                Visit(SceneController.SCENE_LEVEL_SELECT_CHARACTER_TEST);
                // The songs belong to a singer here, so one has to be opened before a row can be
                // played.
                game.World.FindAll<Quadrille.Game.Modes.SingerTest.CharacterItemUI>()[0].ShowCharacterDetail();
                FirstRow().Play();
                break;
            case "second test":
                Visit(SceneController.SCENE_LEVEL_SELECT_CHARACTER_TEST_V2);
                FirstRow().Play();
                break;
            case "first start":
                Visit(SceneController.SCENE_HOME);
                game.Press("TAP TO PLAY");
                break;
            default:
                GameSetup.TryStartSong(Level.allSongs[0].id, GameMode.TwoDuelist, GameDifficulty.hard, isBot: true);
                break;
        }
    }

    /// <summary>
    /// The half second lets the screen build its rows and buttons before Enter reaches for them.
    /// </summary>
    private void Visit(string scene)
    {
        game.GoTo(scene);
        game.Run(0.5);
    }

    /// <summary>
    /// Inactive rows are passed over, since a press on one would be nothing that a player could do.
    /// </summary>
    private SongUI FirstRow() => game.World.FindAll<SongUI>().Find(static row => row.Object.IsActive)!;
}
