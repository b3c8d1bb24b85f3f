using Quadrille.Engine;

namespace Quadrille.Game.Menus.ModeSelect;

/// <summary>Sits on the button of a mode: while the mode is locked, a press tells what is missing.</summary>
public sealed class ModeLocker : Component
{
    public ModeOffer offer = null!;

    /// <summary>The screen's warning panel.</summary>
    public SomethingWentWrong modeWarning = null!;

    /// <summary>Decided once: a mode that opens meanwhile shows it at the next visit.</summary>
    protected override void OnStart()
    {
        if (!offer.IsLocked)
            return;
        var button = Object.Need<Button>();
        GeneralUtils.ClearClickListeners(button);
        button.Sound = ButtonSoundType.se_bt_locked;
        button.Clicked += OnClickLocked;
    }

    private void OnClickLocked() => modeWarning.ShowWarning($"{offer.Line}.\n{offer.Lock!.Advice}");
}
