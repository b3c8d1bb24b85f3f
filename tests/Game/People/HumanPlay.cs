/*
 * Plays one song in a simulated game with made-up people at the controls and sums the play up in a
 * HumanResult. Run opens the game, enters the mode and lets a callback seat the players, who share
 * one Hands with the play. Finish then drives the frames: players plan, the hands carry out what
 * is due, and the clock moves on until the play ends. Only after that are progress and accuracy
 * read, in a way that depends on the kind of controller.
 */
using Quadrille.Game.Modes.Bounder;
using Quadrille.Game.Modes.Duel;
using Quadrille.Game.Modes.Landscape;
using Quadrille.Game.Modes.Meal;
using Quadrille.Game.Modes.Rising;
using Quadrille.Game.Modes.Shooting;
using Quadrille.Game.Modes.SingerTest;
using Quadrille.Tests.Game.Evenings;

namespace Quadrille.Tests.Game.People;

/// <summary>What somebody has come to in a play.</summary>
/// <param name="Reached">Share of the song. Where songs wait for the player, how fast it went; at a meal, the share of dishes; in a duel, of the points.</param>
/// <param name="Accuracy">Percent.</param>
/// <param name="IsFinished">The song came to its end, or the first one of a meal.</param>
internal sealed record HumanResult(double Reached, double Accuracy, bool IsFinished);

/// <summary>One play by one person, or two.</summary>
internal sealed class HumanPlay
{
    /// <summary>Dishes after which a good eater gets up.</summary>
    private const int EnoughDishes = 4;

    private readonly GameDriver game;
    private readonly GameController play;
    private readonly Hands hands;
    private readonly IPlayer[] players;
    /// <summary>
    /// Sum of the frame lengths since Finish began; it is the divisor for songs that wait for the
    /// player.
    /// </summary>
    private double seconds;

    private HumanPlay(GameDriver game, GameController play, Func<GameController, Hands, IPlayer[]> sitDown)
    {
        (this.game, this.play, hands) = (game, play, new Hands(game.World));
        players = sitDown(play, hands);
    }

    /// <summary>Who sits at a play that has begun: two people at a duel.</summary>
    public static IPlayer[] PlayersOf(GameController play, Hands hands, Skill skill, int seed)
    {
        // The seed does two jobs: it feeds the person's chance, and its parity picks the way of
        // playing where a mode has two. Seed 4 touches on the road and holds the trigger, seed 5
        // does neither. In a duel the upper seat is a regular whatever skill is asked for, so
        // results of different skills are measured against the same strength; the shifted seed
        // gives that opponent a chance of their own.
        var person = new Person(skill, seed);
        return play switch
        {
            FoodGameController meal => [new Diner(person, hands, meal)],
            WaitingGameController song => [new WaitingPlayer(person, hands, song)],
            BounderGameController road => [new BallPlayer(person, hands, road, isTouch: seed % 2 == 0)],
            ShottingGameController => [new Shooter(person, hands, play, holds: seed % 2 == 0)],
            DTUGameController => [new MousePlayer(person, hands, play)],
            TwoDuelistGameController =>
            [
                new LanePlayer(person, hands, play, DuelScene.LowerKeys),
                new LanePlayer(new Person(Skill.Regular, seed + 1000), hands, play, DuelScene.UpperKeys, isUpper: true),
            ],
            LandscapeGameController => [new LanePlayer(person, hands, play, keys: [])],
            _ => [new LanePlayer(person, hands, play, LaneKeys.Usual)],
        };
    }

    public static HumanResult Run(GameMode mode, string song, GameDifficulty difficulty, Skill skill, int seed) =>
        Run(mode, song, difficulty, seed, (play, hands) => PlayersOf(play, hands, skill, seed));

    /// <param name="sitDown">Brings whoever plays.</param>
    public static HumanResult Run(GameMode mode, string song, GameDifficulty difficulty, int seed, Func<GameController, Hands, IPlayer[]> sitDown)
    {
        // A frame lasts 0.05 s of game time, which is also how often players look at the notes.
        using var game = new GameDriver(seed: seed) { FrameSeconds = 1 / 20.0 };
        var result = new HumanPlay(game, Enter(game, GameDriver.Choose(song, mode) with { Difficulty = difficulty }), sitDown).Finish();
        Faults.None(game.Errors);
        return result;
    }

    /// <summary>
    /// The meal doesn't start through Play: the choice goes to the LevelController first, then its
    /// scene is opened, and only then is the controller read from THIS.
    /// </summary>
    private static GameController Enter(GameDriver game, PlayChoice choice)
    {
        if (choice.Mode != GameMode.Food)
            return game.Play(choice);
        LevelController.ins!.StartGame(choice);
        game.GoTo(SceneController.SCENE_GAME_FOOD);
        return GameController.THIS!;
    }

    private HumanResult Finish()
    {
        // The hands step after the players, so a press planned for this very moment isn't left for
        // the next frame.
        game.RunUntil(
            () =>
            {
                Array.ForEach(players, static player => player.Step());
                hands.Step(game.FrameSeconds);
                seconds += game.FrameSeconds;
                // The mouse may slip onto the sign of the pause.
                if (play.gameState == GameState.PAUSE && game.Shows("CONTINUE"))
                    game.Press("CONTINUE");
                // GAME_OVER ends any play. Otherwise a meal ends at the fourth dish, and other
                // modes as soon as PRE_GAME_OVER shows, before the game can move on to a later
                // state.
                return play.gameState == GameState.GAME_OVER || (play is FoodGameController ? Dishes >= EnoughDishes : play.gameState == GameState.PRE_GAME_OVER);
            },
            limit: 600);
        // Holds only because the loop has just ended: whatever isn't GAME_OVER got there by the
        // other condition.
        var isFinished = play.gameState != GameState.GAME_OVER;
        var way = play.ChartTime - play.musicController.StartTime;
        // Examples: three of four dishes reach 0.75, and more than four still count as 1. A
        // waiting song that covers 60 s of chart in 80 s of play reaches 0.75. Any other song lost
        // 45 s into 180 s reaches 0.25. A meal ignores isFinished, since one dish is enough for
        // it.
        return play switch
        {
            FoodGameController => new(Math.Min(1, (double)Dishes / EnoughDishes), play.card.Accuracy, Dishes > 0),
            WaitingGameController => new(way / seconds, play.card.Accuracy, isFinished),
            TwoDuelistGameController duel => ResultOf(duel.duelMatchResult!),
            _ => new(isFinished ? 1 : way / play.musicController.PlayedLength, play.card.Accuracy, isFinished),
        };
    }

    private static int Dishes => DataTransaction.Instance!.totalDisk;

    /// <summary>
    /// Judges the lower side, where the person under test sits. Two perfect notes, one cool and one
    /// missed are worth 2.5 of 4, so 62.5 %; a score of 3000 against 1000 reaches 0.75. A duel
    /// counts as finished whoever wins.
    /// </summary>
    private static HumanResult ResultOf(DuelMatchResult duel)
    {
        var side = duel.Lower;
        var notes = side.PerfectCount + side.GoodCount + side.CoolCount + side.BadCount + side.MissCount;
        var worth = side.PerfectCount + 0.75 * side.GoodCount + 0.5 * side.CoolCount + 0.25 * side.BadCount;
        return new((double)side.Score / (side.Score + duel.Upper.Score), 100 * worth / notes, IsFinished: true);
    }
}
