using Quadrille.Engine;
using Quadrille.Game.Modes.Duel;
using Quadrille.Tests.Game.Play;

namespace Quadrille.Tests.Game.Modes;

public sealed class DuelTests
{
    [Fact]
    [Trait("Category", "Slow")]
    public void TwoFlawlessPlayersEndEqualOnEveryChart()
    {
        using var game = new GameDriver { FrameSeconds = 1 / 20.0 };
        var level = LevelController.ins!;
        var songs = level.allSongs.Select(static song => song.id!).ToList();
        foreach (var difficulty in Enum.GetValues<GameDifficulty>())
        {
            foreach (var song in songs)
            {
                level.isSelectPlayer1 = !level.isSelectPlayer1;
                var play = Start(game, song, difficulty, isBot: true);
                game.RunUntil(() => play.gameState == GameState.PRE_GAME_OVER, limit: 150);
                var (lower, upper) = (play.duelMatchResult!.Lower, play.duelMatchResult.Upper);
                var notes = play.musicController.levelData.boxes.Count;
                Assert.True(lower.PerfectCount + upper.PerfectCount == notes && lower.MissCount + upper.MissCount == 0,
                    $"{song}, {difficulty}: {lower.PerfectCount} and {upper.PerfectCount} of {notes} notes.");
                Assert.InRange((float)lower.Score / (lower.Score + upper.Score), 0.49f, 0.51f);
                game.RunUntil(() => game.Scene == SceneController.SCENE_TWO_DUELIST_GAME_RESULT);
            }
        }
        Faults.None(game.Errors);
    }

    [Fact]
    [Trait("Category", "Slow")]
    public void TheSameFingersGiveTheSameDuelAtEveryFrameRate()
    {
        var expected = Play(60, isLowerThere: true, isUpperThere: true);
        foreach (var rate in new[] { 30, 144, 240 })
            Assert.Equal(expected, Play(rate, isLowerThere: true, isUpperThere: true));
        Assert.Equal(expected.Lower, Play(60, isLowerThere: true, isUpperThere: false).Lower);
        Assert.Equal(expected.Upper, Play(60, isLowerThere: false, isUpperThere: true).Upper);
    }

    [Fact]
    public void EightFingersComeDownAtOnceAndEachHalfCountsItsOwn()
    {
        using var game = new GameDriver();
        var play = Start(game, "quillop", GameDifficulty.normal);
        for (var finger = 0; finger < 8; finger++)
            Touch(game.World, play, finger, FingerPhase.Began);
        game.Run(0.1);
        Assert.Equal((4, 4), (play.duelMatchResult!.Lower.MissCount, play.duelMatchResult.Upper.MissCount));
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
        game.World.Services.Keyboard = new FrenchKeyboard();
        var play = Start(game, "quillop", GameDifficulty.normal);
        foreach (var ground in new[] { play.laneGround, play.laneGround2 })
        {
            var names = ground.Object.GetInChildren<KeyCaps>(includeInactive: true)!.letters.Select(static letter => letter.Content);
            Assert.Equal(ground == play.laneGround ? "Q S D F" : "J K L M", string.Join(' ', names));
        }
        game.World.Input.FeedKey(Key.Q, isDown: true, game.World.Audio.Now, place: Key.A);
        game.World.Input.FeedKey(Key.M, isDown: true, game.World.Audio.Now, place: Key.Semicolon);
        game.Run(0.1);
        Assert.Equal((1, 1), (play.duelMatchResult!.Lower.MissCount, play.duelMatchResult.Upper.MissCount));
    }

    [Fact]
    public void ASideWithoutNotesLeavesTheOtherItsPoints()
    {
        var balance = new DuelNoteBalance(new LevelData { boxes = { new BoxBaseData { mustHitSection = true } } }, null, speed: 5, isSwapped: false);
        Assert.Equal((1, 0, 1f, 1f), (balance.firstNoteUnits, balance.secondNoteUnits, balance.firstScoreRatio, balance.secondScoreRatio));
    }

    private static TwoDuelistGameController Start(GameDriver game, string song, GameDifficulty difficulty, bool isBot = false) =>
        (TwoDuelistGameController)game.Play(song, GameMode.TwoDuelist, difficulty, isBot);

    private static void Touch(World world, GameController play, int finger, FingerPhase phase)
    {
        var place = play.mainCamera.WorldToScreen(play.GetPressPoint(finger % 4, isUpper: finger >= 4));
        world.Input.Feed(new Finger(finger, phase, place, world.Audio.Now));
    }

    private static (string Lower, string Upper) Play(int framesPerSecond, bool isLowerThere, bool isUpperThere)
    {
        using var game = new GameDriver { EndTime = 40 };
        var play = Start(game, "quillop", GameDifficulty.hard);
        var lower = isLowerThere ? new ScriptedPlayer(game.World, play) : null;
        var upper = isUpperThere ? new ScriptedPlayer(game.World, play, isUpper: true) : null;
        while (play.gameState != GameState.PRE_GAME_OVER)
        {
            lower?.Feed(1.0 / framesPerSecond);
            upper?.Feed(1.0 / framesPerSecond);
            game.World.Step(1.0 / framesPerSecond);
        }
        return (Tell(play.duelMatchResult!.Lower), Tell(play.duelMatchResult.Upper));
    }

    private static string Tell(DuelPlayerStats side) => $"{side.PerfectCount} perfect, {side.GoodCount} good, {side.CoolCount} cool, {side.BadCount} bad, "
        + $"{side.MissCount} missed, score {side.Score}, combo {side.Combo}";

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
