/*
 * Asks for the player's country once at the start and shows bg if it is known and matches an entry
 * of the comma-separated COUNTRYNCA exactly, spaces included.
 */
using Quadrille.Engine;

namespace Quadrille.Game.Menus.ModeSelect;

/// <summary>Shows a notice to players in some countries.</summary>
public sealed class NoticeContactAdmin : Component
{
    public SceneObject bg = null!;

    protected override void OnStart() => StartRoutine(GeoCountry.GetCurrentGeoCountry(OnCountryResult));

    private void OnCountryResult(bool isKnown, string countryCode)
    {
        string countries = GameConstants.COUNTRYNCA;
        if (isKnown && countries.Split(',').Contains(countryCode))
            bg.SetActive(true);
    }
}
