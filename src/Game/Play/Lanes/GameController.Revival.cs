namespace Quadrille.Game.Play.Lanes;

/// <summary>The way back into a lost song.</summary>
public partial class GameController
{
    private const float RewindDelaySeconds = 0.5f;

    /// <summary>How this song can go on once it is lost. Whatever speaks of that asks here.</summary>
    public RevivalOffer RevivalOffer =>
        LevelController.ins!.numRevival >= GameConstants.NUMREVIVAL ? RevivalOffer.None
        : HasFreeRevival && musicController.GetCurrentTimePlay() <= GameConstants.TIMEPSFR ? RevivalOffer.HalfHealth
        : HasFreeRevival && IsNewPlayer ? RevivalOffer.FullHealth
        : GameConstants.REPLDLGTYPE == 0 && AdsManager.Instance.IsRewardedInterstitialAdReady() ? RevivalOffer.BreakByItself
        : RevivalOffer.Break;

    /// <summary>Whoever has just begun the song, or is new to the game, sings on without a break.</summary>
    protected virtual bool HasFreeRevival => true;

    /// <summary>What a revival that costs a break gives, as the offer says it.</summary>
    public virtual string RevivedWith => "full health";

    private static bool IsNewPlayer => !PlayerProgressPrefs.isFreeReplayUsed && PlayerProgressPrefs.GetGamePlayCount() <= GameConstants.TIMEPGFR;

    /// <summary>Offers the way back, or ends the play where there is none.</summary>
    public void CheckAndShowRevivalPopup()
    {
        if (RevivalOffer == RevivalOffer.None)
            gameOver();
        else
            gameUI.ShowReplayScreen();
    }

    /// <summary>Goes back a little in the song and plays on.</summary>
    public virtual void Revival(bool halfHealth)
    {
        LevelController.ins!.numRevival++;
        healthBar.SetPlayerHealth(healthBar.MAX_HEALTH * (halfHealth ? 0.5f : 1));
        PlayerHealth2.ins?.RecoverFull();
        var back = FindWayBack();
        musicController.SetTimePlayMusic(back);
        StartRoutine(DelayedCall.WaitThenInvoke(RewindDelaySeconds, () => RewindAfterRevival(back)));
    }

    /// <summary>Song time at which a revived player goes on.</summary>
    protected virtual float FindWayBack() =>
        Math.Max(musicController.StartTime, musicController.GetCurrentTimePlay() - GameConstants.TIMEMRBAR);

    private void RewindAfterRevival(float songTime)
    {
        StandBefore(songTime);
        undyingUntilTime = songTime + GameConstants.TIMEUDAR;
        startGame(0);
    }
}
