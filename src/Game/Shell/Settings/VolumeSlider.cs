using Quadrille.Engine;

namespace Quadrille.Game.Shell.Settings;

/// <summary>Sets a volume that is heard while the slider moves, and keeps the switch beside it true.</summary>
internal sealed class VolumeSlider : Component
{
    /// <summary>Least time between two samples of the effects' new volume.</summary>
    private const double SampleSeconds = 0.12;

    private Slider slider = null!;
    private double nextSample;

    internal enum Kind
    {
        Music,
        Effects,
    }

    public Kind Of { get; set; }

    public CheckBoxAnimation Switch { get; set; } = null!;

    private static AudioManager2 Sounds => AudioManager2.Instance;

    /// <summary>Shows the volume that the switch has set.</summary>
    public void Refresh() => slider.SetValueSilently(Of == Kind.Music ? Sounds.musicVolume : Sounds.sfxVolume);

    protected override void OnCreate()
    {
        slider = Object.Need<Slider>();
        slider.Changed += Apply;
        Refresh();
    }

    private void Apply(float volume)
    {
        if (volume > 0 != Switch.isEnable)
            Switch.Toggle();
        if (Of == Kind.Music)
        {
            SettingController.SetMusicVolume(volume);
            return;
        }
        SettingController.SetEffectsVolume(volume);
        if (Clock.RealNow < nextSample)
            return;
        nextSample = Clock.RealNow + SampleSeconds;
        Sounds.PlaySFX("clickText");
    }
}
