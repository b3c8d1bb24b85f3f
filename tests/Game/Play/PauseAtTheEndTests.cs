using Quadrille.Engine;

namespace Quadrille.Tests.Game.Play;

/// <summary>Somebody pauses just as a play ends by itself, in whichever frame: it ends all the same, and nothing of the pause stays.</summary>
public sealed class PauseAtTheEndTests : IDisposable
{
    /// <summary>Between whatever ends a play and its way out.</summary>
    private const int Frames = 4;

    private readonly GameDriver game = new();

    private static GameController Play => GameController.THIS!;

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData(GameMode.FreePlay)]
    [InlineData(GameMode.BounderFreePlay)]
    [InlineData(GameMode.FreePlayShottingGame)]
    public void ABrokenPromiseLeadsToItsResult(GameMode mode)
    {
        var challenge = ChallengeRoadMap.Instance.StartChallenge;
        var goal = challenge.ChallengeAchievements[0];
        goal.filters = [Rules.MissesBelow(1)];
        for (var frame = 0; frame < Frames; frame++)
        {
            challenge.SetPlaying(goal);
            game.Play(GameDriver.Choose("quillop", GameMode.Challenge) with { ChallengeMode = mode });
            Play.MissPressButton(1, isDownToUp: false);
            PauseAt(frame);
            AssertComesTo(SceneController.SCENE_CHALLENGE_GAME_RESULT);
        }
    }

    /// <summary>The break of a second chance begins by itself, and is closed.</summary>
    [Fact]
    public void ARefusedBreakLeadsToTheResult()
    {
        PlayerProgressPrefs.isFreeReplayUsed = true;
        GameConstants.TIMEPSFR.Set(0);
        for (var frame = 0; frame < Frames; frame++)
        {
            game.Play("quillop");
            game.RunUntil(static () => Play.ChartTime > 0.1f);
            Play.healthBar.Decrease(1000, 0);
            game.RunUntil(() => game.Shows("SECOND CHANCE"));
            game.Press("SECOND CHANCE");
            game.Run(1);
            // Its time is over in the coming frame.
            game.World.Find<TimeCountDown>()!.time = -1;
            PauseAt(frame);
            game.Run(0.5);
            game.PressBack();
            AssertComesTo(SceneController.SCENE_GAME_RESULT);
        }
    }

    /// <summary>The break after a song leads on to its result, also when the player has left by the pause and the play is gone.</summary>
    [Fact]
    public void NobodyPausesWhereABreakIsOnItsWay()
    {
        ((LocalAds)game.World.Services.Ads).OffersAll = true;
        for (var song = 0; song < GameConstants.NTPGCSADS; song++)
            PlayerProgressPrefs.IncrementSongPlayCount();
        game.Play("quillop");
        game.RunUntil(static () => Play.ChartTime > 4);
        // It ends in the coming frame.
        Play.musicController.currentSong.endTime = Play.ChartTime;
        game.PressBack();
        Assert.Equal((true, false), (AdsManager.Instance.IsBreakOn, Play.gameUI.pauseScreen.Object.IsActive));
    }

    private void PauseAt(int frame)
    {
        game.Run(frame * game.FrameSeconds);
        game.PressBack();
    }

    private void AssertComesTo(string scene)
    {
        game.RunUntil(() => SceneLoading.Instance.IsAwaited, limit: 1);
        game.Run(0.05);
        Assert.False(Play.gameUI.pauseScreen.Object.IsActive);
        game.RunUntil(() => game.Scene == scene, limit: 5);
        Assert.Equal(1, game.World.Clock.Scale);
    }
}
