using Quadrille.Engine;

namespace Quadrille.Game.Menus.ModeSelect;

/// <summary>The choice between easy, normal and hard. It begins with what was chosen last; its owner reads it when a play begins.</summary>
public sealed class SelectMode : Component
{
    private Selector selector = null!;

    /// <summary>Called when the player has chosen another difficulty.</summary>
    public Action? onValueChanged;

    /// <summary>Setting it tells nobody.</summary>
    public GameDifficulty currentDifficultMode
    {
        get => (GameDifficulty)selector.Selected;
        set => selector.Selected = (int)value;
    }

    /// <summary>Makes the choice the player's own, with which all others begin from now on.</summary>
    public GameDifficulty Keep() => LevelController.ins!.ChosenDifficulty = currentDifficultMode;

    /// <summary>Makes the selector with its arrows.</summary>
    public static SelectMode Build(SceneObject parent)
    {
        var made = PaperControls.Selector(parent, Enum.GetNames<GameDifficulty>());
        return made.Object.Add<SelectMode>(mode => mode.selector = made);
    }

    public void NextMode() => selector.GoOn();

    public void PreviousMode() => selector.GoBack();

    protected override void OnCreate()
    {
        currentDifficultMode = LevelController.ins!.ChosenDifficulty;
        selector.Changed += OnChanged;
    }

    private void OnChanged(int index)
    {
        onValueChanged?.Invoke();
        AdsManager.Instance.ShowAdsAndLoading(isMain: false, null, null);
    }
}
