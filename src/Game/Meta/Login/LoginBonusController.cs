using Quadrille.Engine;

namespace Quadrille.Game.Meta.Login;

/// <summary>Counts the days on which the player comes by, and shows what they give once in each run of the game.</summary>
public sealed class LoginBonusController : Component
{
    /// <summary>Time to see the fair before the days open by themselves.</summary>
    private const float LookSeconds = 1;

    public LoginBonusCollection loginBonusCollection = new();
    public SceneObject btnLoginBonus = null!;

    private LoginBonusMaster? currentLoginBonusMaster;
    private LoginBonusPopup? loginBonusPopup;
    private bool isAboutToShow;

    /// <summary>Nothing else is open, and nothing else waits to be.</summary>
    private bool IsFairInFront =>
        Object.Need<BackKey>().IsInFront && SceneController.ins is { HasTimeForNews: true } && RewardSystem.pendingPopups.AreOver;

    /// <summary>Counts today for the campaign that runs, if it hasn't been counted yet.</summary>
    public void CalculateLoginBonusReward()
    {
        if (currentLoginBonusMaster is not { } campaign)
            return;
        var today = GameClock.Now.Date;
        var isNewDay = (today - PlayerProgressPrefs.GetLastLoginTime()).Days > 0;
        World.Store.Together(() =>
        {
            PlayerProgressPrefs.SetLoginDay(campaign.id, PlayerProgressPrefs.GetLoginDay(campaign.id) + (isNewDay ? 1 : 0));
            PlayerProgressPrefs.SetLastLoginTime(today);
        });
    }

    public void ShowLoginBonusPopup()
    {
        if (SceneController.ins is { isSwitchingScene: true })
            return;
        isAboutToShow = false;
        LightLantern(false);
        if (currentLoginBonusMaster is { } campaign)
            (loginBonusPopup ??= LoginPaper.BuildPopup(NoteSeen)).Show(campaign);
    }

    protected override void OnStart()
    {
        currentLoginBonusMaster = GameConstants.ISLOGINBE < 1 ? null : loginBonusCollection.GetCurrentLoginBonusMaster().FirstOrDefault();
        ShowButton();
        // Who comes for the first time looks around undisturbed.
        var isFirstVisit = PlayerProgressPrefs.GetLastLoginTime() == DateTime.MinValue;
        CalculateLoginBonusReward();
        var isWaiting = currentLoginBonusMaster?.HasRewardToClaim == true;
        LightLantern(isWaiting);
        isAboutToShow = isWaiting && !isFirstVisit && !PlayerProgressPrefs.isLoginBonusShown;
    }

    protected override void OnStep()
    {
        if (!isAboutToShow || Clock.SinceSceneLoad < LookSeconds || !IsFairInFront)
            return;
        ShowLoginBonusPopup();
    }

    private void NoteSeen()
    {
        PlayerProgressPrefs.isLoginBonusShown = true;
        ShowButton();
    }

    private void ShowButton() => btnLoginBonus.SetActive(currentLoginBonusMaster is { IsOver: false });

    /// <summary>The sign on the button glows while something waits that nobody has looked at.</summary>
    private void LightLantern(bool isLit) =>
        btnLoginBonus.GetInChildren<Image>(includeInactive: true)!.Color = isLit ? PaperColors.Amber : PaperColors.Paper;
}
