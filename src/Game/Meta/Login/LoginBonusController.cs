using Quadrille.Engine;

namespace Quadrille.Game.Meta.Login;

/// <summary>Counts the days on which the player comes by, and shows what they give once in each run of the game.</summary>
public sealed class LoginBonusController : Component
{
    public LoginBonusCollection loginBonusCollection = new();
    public SceneObject btnLoginBonus = null!;

    private LoginBonusMaster? currentLoginBonusMaster;
    private LoginBonusPopup? loginBonusPopup;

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
        if (currentLoginBonusMaster is { } campaign)
            (loginBonusPopup ??= LoginPaper.BuildPopup()).Show(campaign);
    }

    protected override void OnStart()
    {
        currentLoginBonusMaster = GameConstants.ISLOGINBE < 1 ? null : loginBonusCollection.GetCurrentLoginBonusMaster().FirstOrDefault();
        btnLoginBonus.SetActive(currentLoginBonusMaster != null);
        CalculateLoginBonusReward();
        if (PlayerProgressPrefs.isLoginBonusShown || currentLoginBonusMaster?.HasRewardToClaim != true)
            return;
        ShowLoginBonusPopup();
        PlayerProgressPrefs.isLoginBonusShown = true;
    }
}
