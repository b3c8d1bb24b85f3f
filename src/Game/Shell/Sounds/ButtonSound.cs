using Quadrille.Engine;

namespace Quadrille.Game.Shell.Sounds;

/// <summary>The names are those of the effects.</summary>
public enum ButtonSoundType
{
    se_bt = 0,
    se_bt_ok = 1,
    se_bt_cancel = 2,
}

/// <summary>Gives the button or switch of its object a sound, and a pulse on devices that have one.</summary>
public sealed class ButtonSound : Component
{
    public ButtonSoundType buttonType;

    protected override void OnStart()
    {
        if (Object.Get<Button>() is { } button)
            button.Clicked += PlayButtonSound;
        if (Object.Get<Toggle>() is { } toggle)
            toggle.Changed += _ => PlayButtonSound();
    }

    private void PlayButtonSound()
    {
        AudioManager2.Instance.PlaySFX(buttonType switch
        {
            ButtonSoundType.se_bt_ok => nameof(ButtonSoundType.se_bt_ok),
            ButtonSoundType.se_bt_cancel => nameof(ButtonSoundType.se_bt_cancel),
            _ => nameof(ButtonSoundType.se_bt),
        });
        World.Services.Haptics.Play(HapticPulse.Medium);
    }
}
