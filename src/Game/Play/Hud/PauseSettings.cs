/*
 * Ties the controls of the pause panel to the player's settings. OnCreate hooks up the handlers,
 * which write each change through at once; OnEnable loads the present values whenever the panel
 * comes up, silently, so that loading them does not count as a change.
 */
using Quadrille.Engine;

namespace Quadrille.Game.Play.Hud;

/// <summary>The settings that a player wants to try out in a play: each holds at once.</summary>
public sealed class PauseSettings : Component
{
    private const float HiddenAlpha = 0.6f;

    public GameUI hud = null!;
    public Slider effects = null!;
    public Toggle ratings = null!;
    public Toggle combo = null!;
    public Toggle splashes = null!;
    public Toggle time = null!;

    protected override void OnCreate()
    {
        effects.Changed += SettingController.SetEffectsVolume;
        ratings.Changed += static on => SettingController.IsShowRating = on;
        combo.Changed += static on => SettingController.IsShowCombo = on;
        splashes.Changed += static on => SettingController.IsShowNoteSplash = on;
        time.Changed += on =>
        {
            SettingController.IsShowSongLength = on;
            // The setting alone would not move the time bar: GameUI looks at it only in
            // ApplyHudVisibility, which this call runs.
            hud.ApplySetting();
        };
    }

    protected override void OnEnable()
    {
        effects.SetValueSilently(AudioManager2.Instance.sfxVolume);
        ratings.SetSilently(SettingController.IsShowRating);
        combo.SetSilently(SettingController.IsShowCombo);
        splashes.SetSilently(SettingController.IsShowNoteSplash);
        time.SetSilently(SettingController.IsShowSongLength);
        // The settings hide them all together; then there is nothing to switch.
        foreach (var part in (ReadOnlySpan<Toggle>)[ratings, combo, time])
        {
            // The splash toggle is not in this list and stays usable with the HUD off.
            part.Interactable = SettingController.IsShowHUD;
            part.Object.Parent!.GetOrAdd<WidgetGroup>().Alpha = part.Interactable ? 1 : HiddenAlpha;
        }
    }
}
