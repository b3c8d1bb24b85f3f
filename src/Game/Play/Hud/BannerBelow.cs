using Quadrille.Engine;

namespace Quadrille.Game.Play.Hud;

/// <summary>Shows the banner below a panel that stops the play.</summary>
public sealed class BannerBelow : Component
{
    protected override void OnEnable()
    {
        // A picture that lies on its side is too low for both.
        if (World.Screen.Orientation == ScreenOrientation.Portrait)
            AdsManager.Instance.showBannerView();
    }

    protected override void OnDisable() => AdsManager.Instance.hideBannerView(force: !LevelController.ins!.gameMode.Record.HasBanner);
}
