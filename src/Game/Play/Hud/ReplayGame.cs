using Quadrille.Engine;

namespace Quadrille.Game.Play.Hud;

/// <summary>Offers a way back into a lost song: for nothing, for an ad, or not at all.</summary>
public sealed class ReplayGame : Component
{
    private const float CountdownSeconds = 3;

    /// <summary>Counts down to an ad that starts by itself; only the automatic screen has it.</summary>
    public Text? txtCountDown;
    public SceneObject? btnRevival;
    public SceneObject? btnFreeRevival;

    private double adStartsAt;
    private int shownSeconds;

    private static GameController Play => GameController.THIS!;

    private static bool IsRightAfterStart => Play.musicController.GetCurrentTimePlay() <= GameConstants.TIMEPSFR;

    public void FreeRevival()
    {
        var isHalf = IsRightAfterStart;
        Object.SetActive(false);
        Play.Revival(isHalf);
        AudioManager2.Instance.StopBGM();
    }

    public void Skip()
    {
        Object.SetActive(false);
        Play.gameOver();
    }

    protected override void OnEnable()
    {
        adStartsAt = Clock.RealNow + CountdownSeconds;
        shownSeconds = -1;
        if (btnRevival == null || btnFreeRevival == null)
            return;
        var isReturning = PlayerProgressPrefs.isFreeReplayUsed || PlayerProgressPrefs.GetGamePlayCount() > GameConstants.TIMEPGFR;
        var costsAd = (isReturning && !IsRightAfterStart) || LevelController.ins!.gameMode == GameMode.Food;
        btnRevival.SetActive(costsAd);
        btnFreeRevival.SetActive(!costsAd);
    }

    protected override void OnStep()
    {
        if (txtCountDown == null)
            return;
        var seconds = (int)Math.Ceiling(adStartsAt - Clock.RealNow);
        if (seconds < 0)
        {
            Object.SetActive(false);
            AdsManager.Instance.ShowRewardedInterstitialAd(static () => Play.Revival(halfHealth: false), static () => Play.gameOver(), static () => Play.gameOver());
        }
        else if (seconds != shownSeconds)
        {
            shownSeconds = seconds;
            txtCountDown.SetNumber(seconds);
        }
    }
}
