using Quadrille.Engine;

namespace Quadrille.Game.Shell.Sounds;

/// <summary>What a press means to the player. The names are those of the effects.</summary>
public enum ButtonSoundType
{
    /// <summary>Chooses, switches or turns a page: whatever has no other meaning.</summary>
    se_bt = 0,

    /// <summary>Goes on or opens something.</summary>
    se_bt_ok = 1,

    /// <summary>Goes back, closes or declines.</summary>
    se_bt_cancel = 2,

    /// <summary>Can't be had yet.</summary>
    se_bt_locked = 3,
}

/// <summary>Gives the button or switch of its object another sound than the usual one.</summary>
public sealed class ButtonSound : Component
{
    public ButtonSoundType buttonType;
}

public static class PressableSound
{
    extension(Pressable pressed)
    {
        public ButtonSoundType Sound
        {
            get => pressed.Object.Get<ButtonSound>()?.buttonType ?? ButtonSoundType.se_bt;
            set => pressed.Object.GetOrAdd<ButtonSound>().buttonType = value;
        }
    }
}
