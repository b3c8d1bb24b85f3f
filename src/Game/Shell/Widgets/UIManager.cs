using Quadrille.Engine;

namespace Quadrille.Game.Shell.Widgets;

/// <summary>Changes from the menu of a screen to what lies behind it.</summary>
public sealed class UIManager : Singleton<UIManager>
{
    public Animator menuAnim = null!;
    public SceneObject gameUI = null!;

    public void CloseMenu()
    {
        menuAnim.SetTrigger("Close");
        gameUI.SetActive(true);
    }
}
