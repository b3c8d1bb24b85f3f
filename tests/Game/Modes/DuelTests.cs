/*
 * Tests the mode for two players, from the options and the singers' panel to the result. Both
 * halves share one play, and duelMatchResult keeps their counts apart as Lower and Upper. Notes
 * are met by the bot, by scripted players or by fed fingers and keys. The main rules checked are
 * that flawless players end equal, that neither half disturbs the other, and that the picture
 * stays still.
 */
using System.Numerics;
using Quadrille.Engine;
using Quadrille.Game.Modes.Duel;
using Quadrille.Tests.Game.Play;

namespace Quadrille.Tests.Game.Modes;

public sealed class DuelTests
{
    [Fact]
    [Trait("Category", "Slow")]
    public void OnEveryChartBothSingersKeepTheirHalvesAndFlawlessPlayersEndEqual()
    {
        using var game = new GameDriver { FrameSeconds = 1 / 20.0 };
        var level = LevelController.ins!;
        var songs = level.allSongs.Select(static song => song.id!).ToList();
        foreach (var difficulty in Enum.GetValues<GameDifficulty>())
        {
            foreach (var song in songs)
            {
                // The choice of singer changes with every song, so both arrangements are played.
                level.isSelectPlayer1 = !level.isSelectPlayer1;
                var play = Start(game, song, difficulty, isBot: true);
                // Made once play has begun, since it records the picture to compare with.
                var picture = new HeldPicture(play);
                // IsHeld stands first so that it is evaluated at each check, not only once the
                // song is over.
                game.RunUntil(() => picture.IsHeld() && play.gameState == GameState.PRE_GAME_OVER, limit: 150);
                var (lower, upper) = (play.duelMatchResult!.Lower, play.duelMatchResult.Upper);
                var notes = play.musicController.levelData.boxes.Count;
                Assert.True(lower.PerfectCount + upper.PerfectCount == notes && lower.MissCount + upper.MissCount == 0,
                    $"{song}, {difficulty}: {lower.PerfectCount} and {upper.PerfectCount} of {notes} notes.");
                // Two flawless players should share the points evenly; a hundredth of the total
                // either way is allowed.
                Assert.InRange((float)lower.Score / (lower.Score + upper.Score), 0.49f, 0.51f);
                game.RunUntil(() => game.Scene == SceneController.SCENE_TWO_DUELIST_GAME_RESULT);
            }
        }
        Faults.None(game.Errors);
    }

    /// <summary>Only what is really played counts, also where fast notes appear late and where a side has next to none.</summary>
    [Theory]
    [InlineData("quillop", 0, 20)]
    [InlineData("last-lamp-out", 30, 45)]
    [InlineData("faster-said-the-crow", 50, 0)]
    [InlineData("seven-teeth", 900, 0)]
    public void FlawlessPlayersEndEqualInAPartOfASongToo(string song, int start, int end)
    {
        using var game = new GameDriver { FrameSeconds = 1 / 20.0 };
        var play = (TwoDuelistGameController)game.Play(
            GameDriver.Choose(song, GameMode.TwoDuelist) with { Difficulty = GameDifficulty.hard, IsBotPlay = true, StartTime = start, EndTime = end });
        game.RunUntil(() => play.gameState == GameState.PRE_GAME_OVER, limit: 150);
        var (lower, upper) = (play.duelMatchResult!.Lower, play.duelMatchResult.Upper);
        // The notes promised to a side must be just those it could play, so notes outside the
        // chosen part may not be counted.
        Assert.Equal((lower.NoteCount, upper.NoteCount), (lower.PerfectCount, upper.PerfectCount));
        // One point of difference is left for rounding.
        Assert.InRange(lower.Score - upper.Score, -1, 1);
        // Two scores of zero would be equal as well.
        Assert.True(lower.Score > 0);
    }

    /// <summary>The ways out of the result lie where the lower player's lanes were.</summary>
    [Fact]
    public void WhoPlaysOnAfterTheSongReadsWhoHasWon()
    {
        using var game = new GameDriver();
        game.World.Screen.Resize(540, 960);
        var play = Start(game, "quillop", GameDifficulty.normal);
        // The place on the screen is taken while the lanes are in play, because the later taps
        // must hit this very spot.
        var lane = play.mainCamera.WorldToScreen(play.GetPressPoint(1, isUpper: false));
        play.EndSong();
        // Two seconds of steady tapping, as by a player who has not noticed the end.
        for (var tap = 0; tap < 20; tap++)
        {
            game.Tap(lane);
            game.Run(0.1);
        }
        game.Run(1);
        // Neither the taps nor the quiet second after them may have left the result. Then a single
        // tap at the same spot does.
        Assert.Equal(SceneController.SCENE_TWO_DUELIST_GAME_RESULT, game.Scene);
        game.Tap(lane);
        game.RunUntil(() => game.Scene != SceneController.SCENE_TWO_DUELIST_GAME_RESULT);
    }

    /// <summary>Persian writes "0٫93", and the font has no such sign.</summary>
    [Fact, Culture("fa-IR")]
    public void WhatTheNotesAreWorthIsWrittenTheSameInEveryLanguage()
    {
        using var game = new GameDriver();
        game.Play("quillop", GameMode.TwoDuelist);
        var ratios = game.World.FindAll<Text>().FindAll(static text => text.Content.StartsWith("Score ×", StringComparison.Ordinal));
        Assert.Equal(2, ratios.Count);
        // Asks for a point between the digits, whatever the culture of the thread writes.
        Assert.All(ratios, static ratio => Assert.Matches(@"^Score ×[01]\.[0-9]+\n", ratio.Content));
    }

    [Fact]
    public void TheOptionsLeadToThePanelOfTheSingersAndThatToThePlay()
    {
        using var game = new GameDriver();
        game.GoTo(SceneController.SCENE_LEVEL_SELECT_TWO_DUELIST);
        game.Run(0.1);
        // Set before the row is played, as the panel arranges the singers by it.
        LevelController.ins!.isSelectPlayer1 = false;
        var row = ListSongController.ins!.scroller.FindRow(0)!.Need<SongUI>();
        var cast = SongCast.Of(row.song!);
        var panel = TwoDuelistSongUIDetail.ins!;
        row.Play();
        // The first singer is in the first place but turned by 180 degrees, which is upside down.
        Assert.Equal((cast.First, 180f), (panel.character1.Sprite, panel.character1.Transform.LocalAngle));
        // Kept to compare with the count for a part of the song.
        var allNotes = panel.numNotesText1.Content;
        panel.Hide();

        row.OnClickCustomSongOptionPopup();
        var options = SongOptionPopup.ins!;
        options.OnSelectCharacter2();
        (options.startTime.Content, options.endTime.Content) = ("10", "30");
        options.Play();
        Assert.Equal((cast.Second, cast.First, 0f), (panel.character1.Sprite, panel.character2.Sprite, panel.character1.Transform.LocalAngle));
        // The singers have changed places, so the count kept from the first text is compared with
        // the second one.
        Assert.NotEqual(allNotes, panel.numNotesText2.Content);
        panel.PlaySong();
        game.RunUntil(() => GameController.THIS is { } play && play.isPlaying());
        var duel = ((TwoDuelistGameController)GameController.THIS!).duelMatchResult!;
        // What the panel announced must match what the running duel counts for each half.
        Assert.Equal((panel.numNotesText1.Content, panel.numNotesText2.Content), ($"{duel.Lower.NoteCount} notes", $"{duel.Upper.NoteCount} notes"));
        Assert.Equal((10, 30, true), (LevelController.ins.startTimeCustom, LevelController.ins.endTimeCustom, LevelController.ins.isSwapCharacter));
    }

    [Fact]
    public void PlayWaitsForChanceAndNotForADrawThatWasLeft()
    {
        using var game = new GameDriver();
        game.GoTo(SceneController.SCENE_LEVEL_SELECT_TWO_DUELIST);
        game.Run(0.1);
        var row = ListSongController.ins!.scroller.FindRow(0)!.Need<SongUI>();
        row.Play();
        game.Press("RANDOM");
        game.Run(1);
        // While the draw is running, PLAY stays hidden.
        Assert.False(game.Shows("PLAY"));
        // Closing the panel in the middle of a draw must not leave PLAY hidden when it opens
        // again.
        TwoDuelistSongUIDetail.ins!.Hide();
        row.Play();
        Assert.True(game.Shows("PLAY"));
        game.Press("RANDOM");
        // A draw that is not interrupted has to end and bring PLAY back within the limit.
        game.RunUntil(() => game.Shows("PLAY"), limit: 4);
    }

    [Fact]
    [Trait("Category", "Slow")]
    public void TheSameFingersGiveTheSameDuelAtEveryFrameRate()
    {
        // The run at 60 frames serves as the measure for the other rates.
        var expected = Play(60, isLowerThere: true, isUpperThere: true);
        foreach (var rate in new[] { 30, 144, 240 })
            Assert.Equal(expected, Play(rate, isLowerThere: true, isUpperThere: true));
        // With the other player absent, a half must end exactly as before, which shows that no
        // press or note crosses over.
        Assert.Equal(expected.Lower, Play(60, isLowerThere: true, isUpperThere: false).Lower);
        Assert.Equal(expected.Upper, Play(60, isLowerThere: false, isUpperThere: true).Upper);
    }

    [Fact]
    public void EightFingersComeDownAtOnceAndEachHalfCountsItsOwn()
    {
        using var game = new GameDriver();
        var play = Start(game, "quillop", GameDifficulty.normal);
        // Fingers 0 to 3 touch the lower lanes and 4 to 7 the upper ones. They come right after
        // the start with no note to meet, so each counts as a miss.
        for (var finger = 0; finger < 8; finger++)
            Touch(game.World, play, finger, FingerPhase.Began);
        game.Run(0.1);
        Assert.Equal((4, 4), (play.duelMatchResult!.Lower.MissCount, play.duelMatchResult.Upper.MissCount));
        // Finger 6 is in the upper half. Lifting it costs nothing, and setting it down again adds
        // one miss there alone, making 5.
        Touch(game.World, play, 6, FingerPhase.Ended);
        game.Run(0.1);
        Touch(game.World, play, 6, FingerPhase.Began);
        game.Run(0.1);
        Assert.Equal((4, 5), (play.duelMatchResult.Lower.MissCount, play.duelMatchResult.Upper.MissCount));
        Assert.Equal(0, play.score);
    }

    [Fact]
    public void KeysPlayByTheirPlaceAndShowWhatIsWrittenThere()
    {
        using var game = new GameDriver();
        // The keyboard is exchanged before the play starts, so the key caps are lettered from it.
        game.World.Services.Keyboard = new FrenchKeyboard();
        var play = Start(game, "quillop", GameDifficulty.normal);
        foreach (var ground in new[] { play.laneGround, play.laneGround2 })
        {
            var names = ground.Object.GetInChildren<KeyCaps>(includeInactive: true)!.letters.Select(static letter => letter.Content);
            Assert.Equal(ground == play.laneGround ? "Q S D F" : "J K L M", string.Join(' ', names));
        }
        // The key carries the letter Q but lies where A is on other keyboards. The miss in the
        // lower half shows that the place decides; the M at the semicolon does the same for the
        // upper half.
        game.World.Input.FeedKey(Key.Q, isDown: true, game.World.Audio.Now, place: Key.A);
        game.World.Input.FeedKey(Key.M, isDown: true, game.World.Audio.Now, place: Key.Semicolon);
        game.Run(0.1);
        Assert.Equal((1, 1), (play.duelMatchResult!.Lower.MissCount, play.duelMatchResult.Upper.MissCount));
    }

    [Fact]
    public void ASideWithoutNotesLeavesTheOtherItsPoints()
    {
        // A single note for the first side and none for the second: both ratios must stay 1,
        // though a balance between 1 and 0 has no meaningful quotient.
        var balance = new DuelNoteBalance(new LevelData { boxes = { new BoxBaseData { mustHitSection = true } } }, null, range: (0, 0), isSwapped: false);
        Assert.Equal((1, 0, 1f, 1f), (balance.firstNoteCount, balance.secondNoteCount, balance.firstScoreRatio, balance.secondScoreRatio));
    }

    /// <summary>
    /// The cast holds because the mode is fixed here.
    /// </summary>
    private static TwoDuelistGameController Start(GameDriver game, string song, GameDifficulty difficulty, bool isBot = false) =>
        (TwoDuelistGameController)game.Play(song, GameMode.TwoDuelist, difficulty, isBot);

    /// <summary>
    /// Turns a finger number into a lane and a half: finger 5 is lane 1 of the upper half. The
    /// place is worked out anew from the camera, and the touch carries the current audio time.
    /// </summary>
    private static void Touch(World world, GameController play, int finger, FingerPhase phase)
    {
        var place = play.mainCamera.WorldToScreen(play.GetPressPoint(finger % 4, isUpper: finger >= 4));
        world.Input.Feed(new Finger(finger, phase, place, world.Audio.Now));
    }

    /// <summary>
    /// Plays the start of a song, up to 40 seconds, with either or both scripted players and
    /// returns what each half achieved. An absent player is null and feeds nothing.
    /// </summary>
    private static (string Lower, string Upper) Play(int framesPerSecond, bool isLowerThere, bool isUpperThere)
    {
        using var game = new GameDriver { EndTime = 40 };
        var play = Start(game, "quillop", GameDifficulty.hard);
        var lower = isLowerThere ? new ScriptedPlayer(game.World, play) : null;
        var upper = isUpperThere ? new ScriptedPlayer(game.World, play, isUpper: true) : null;
        while (play.gameState != GameState.PRE_GAME_OVER)
        {
            // Fingers are fed before the step, so they are there for the frame they belong to.
            lower?.Feed(1.0 / framesPerSecond);
            upper?.Feed(1.0 / framesPerSecond);
            game.World.Step(1.0 / framesPerSecond);
        }
        return (Tell(play.duelMatchResult!.Lower), Tell(play.duelMatchResult.Upper));
    }

    /// <summary>
    /// Puts all the counts into one text, so a single comparison covers them and a failure shows
    /// both sides in full.
    /// </summary>
    private static string Tell(DuelPlayerStats side) => $"{side.PerfectCount} perfect, {side.GoodCount} good, {side.CoolCount} cool, {side.BadCount} bad, "
        + $"{side.MissCount} missed, score {side.Score}, combo {side.Combo}";

    /// <summary>What two players see must stay where it is, whatever the stage does for one.</summary>
    private sealed class HeldPicture
    {
        private readonly TwoDuelistGameController play;
        /// <summary>
        /// Holds inactive singers too, so one that appears later is noticed.
        /// </summary>
        private readonly List<Character> singers = [];
        private readonly List<Character> seen;
        private readonly List<float> places;
        private readonly (Vector3, Vector3, float) view;
        private readonly float size;

        public HeldPicture(TwoDuelistGameController play)
        {
            // The order matters: Seen needs the collected singers, and Places needs both the play
            // and the singers seen.
            this.play = play;
            play.background.CollectInChildren(singers, includeInactive: true);
            seen = Seen();
            (places, view, size) = (Places(), View(), play.mapData!.Transform.LocalScale.X);
            Assert.Equal(2, seen.Count);
        }

        /// <summary>
        /// Returns true or fails by an assertion, so it can stand inside a condition. The
        /// comparisons have no tolerance: even a slight movement counts.
        /// </summary>
        public bool IsHeld()
        {
            Assert.Equal(seen, Seen());
            Assert.Equal(view, View());
            Assert.Equal(size, play.mapData!.Transform.LocalScale.X);
            Assert.Equal(places, Places());
            return true;
        }

        private (Vector3, Vector3, float) View() =>
            (play.background.Transform.Position, play.background.Transform.LocalScale, play.mainCamera.OrthographicSize);

        /// <summary>
        /// Destroyed singers are passed over before their object is asked for.
        /// </summary>
        private List<Character> Seen() => singers.FindAll(static singer => singer.IsAlive() && singer.Object.IsActive);

        /// <summary>
        /// Reads the singers recorded at the start, so the order of the numbers stays comparable.
        /// </summary>
        private List<float> Places() => [.. seen.SelectMany(static singer => new[] { singer.Transform.X, singer.Transform.Y })];
    }

    /// <summary>
    /// Differs from the plain layout only at the two places the test needs; elsewhere the key's own
    /// value is its letter.
    /// </summary>
    private sealed class FrenchKeyboard : IKeyboard
    {
        public int LetterAt(Key place) => place switch
        {
            Key.A => 'q',
            Key.Semicolon => 'm',
            _ => (int)place,
        };
    }
}
