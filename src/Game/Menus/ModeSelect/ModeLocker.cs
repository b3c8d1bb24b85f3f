using Quadrille.Engine;

namespace Quadrille.Game.Menus.ModeSelect;

/// <summary>Sits on the button of a mode: while the mode is locked it greys the button, and a press tells what is missing.</summary>
public sealed class ModeLocker : Component
{
    public ModeLock modeLock = null!;
    public SceneObject lockIcon = null!;

    /// <summary>The screen's warning panel.</summary>
    public SomethingWentWrong modeWarning = null!;

    /// <summary>Decided once: a mode that opens meanwhile shows it at the next visit.</summary>
    protected override void OnStart()
    {
        var isLocked = modeLock.IsLocked;
        lockIcon.SetActive(isLocked);
        if (!isLocked)
            return;
        var button = Object.Need<Button>();
        button.Colors = button.Colors with { Normal = PaperColors.Grey };
        GeneralUtils.ClearClickListeners(button);
        button.Clicked += OnClickLocked;
    }

    private void OnClickLocked() => modeWarning.ShowWarning(modeLock.Warning);
}
