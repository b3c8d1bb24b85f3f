using Quadrille.Engine;

namespace Quadrille.Game.Play.Hud;

/// <summary>The settings that a player wants to try out in a play: each holds at once.</summary>
public sealed class PauseSettings : Component
{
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
    }
}
