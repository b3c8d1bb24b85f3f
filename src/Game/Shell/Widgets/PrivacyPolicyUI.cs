using Quadrille.Engine;

namespace Quadrille.Game.Shell.Widgets;

/// <summary>Opens the privacy policy; its object hides where there is none.</summary>
public sealed class PrivacyPolicyUI : Component
{
    public void OnClick() => World.Services.OpenLink(GameConstants.POLICYURL);

    protected override void OnStart() => Object.SetActive(GameConstants.POLICYURL.Value.Length > 0);
}
