/*
 * Plays a challenge in its bounder form and leaves it twice, first by going home and then by
 * breaking the goal. Enter prepares the goal and waits until play has begun, so both rounds start
 * alike.
 */
using Quadrille.Game.Modes.Bounder;

namespace Quadrille.Tests.Game.Modes.Bounder;

public sealed class BounderChallengeTests
{
    [Fact]
    public void ABrokenPromiseEndsTheHoppingAtOnceAndTheRoadIsTheWayBack()
    {
        using var game = new GameDriver();
        game.GoTo(SceneController.SCENE_CHALLENGE);
        game.Run(0.5);
        var play = Enter(game);
        play.GoToHome();
        game.RunUntil(() => game.Scene == SceneController.SCENE_CHALLENGE);

        play = Enter(game);
        // Held at the far left, the ball misses boards. The goal asks for fewer than two misses,
        // so the second one ends play with missCount at exactly 2.
        play.manager.player.Steering.Aim = -Steering.Reach;
        game.RunUntil(() => game.Scene == SceneController.SCENE_CHALLENGE_GAME_RESULT, limit: 60);
        Assert.Equal((MatchOutcome.CHALLENGE_BROKEN, 2), (DataTransaction.Instance!.gameResult, DataTransaction.Instance.matchRecorder!.missCount));
        Assert.Equal(GameMode.Challenge, LevelController.ins!.gameMode);
        Faults.None(game.Errors);
    }

    /// <summary>
    /// The goal's filters are replaced before SetPlaying and EnterGame, so play starts under the
    /// new rule.
    /// </summary>
    private static BounderGameController Enter(GameDriver game)
    {
        var challenge = ChallengeRoadMap.Instance.StartChallenge;
        var goal = challenge.ChallengeAchievements[0];
        goal.filters = [Rules.MissesBelow(2)];
        challenge.SetPlaying(goal);
        SceneController.ins!.EnterGame(GameDriver.Choose("quillop", GameMode.Challenge) with { ChallengeMode = GameMode.BounderFreePlay, Difficulty = GameDifficulty.hard });
        game.RunUntil(() => game.Scene == SceneController.SCENE_GAME_CHALLENGE_BOUNDER && GameController.THIS!.isPlaying());
        return (BounderGameController)GameController.THIS!;
    }
}
