using Quadrille.Engine;

namespace Quadrille.Game.Shell.Popups;

/// <summary>Asks at the back key whether the player wants to leave the game.</summary>
public sealed class ExitGamePopup : Component
{
    public Button btnYes = null!;
    public Button btnNo = null!;

    /// <summary>What is shown and hidden; this component's own object stays on and hears the key.</summary>
    public SceneObject gShow = null!;

    public void Show() => gShow.SetActive(true);

    public void Hide() => gShow.SetActive(false);

    public void OnYes() => World.Quit();

    public void OnNo() => Hide();

    protected override void OnCreate()
    {
        btnYes.Clicked += OnYes;
        btnNo.Clicked += OnNo;
        Object.Add<BackKey>(key => key.Pressed = Show);
    }
}
