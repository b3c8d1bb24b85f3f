using Quadrille.Engine;

namespace Quadrille.Game.Shell.Widgets;

/// <summary>Shows or hides its object together with others, and the other way round with a second group.</summary>
public sealed class ObjectDisplayController : Component
{
    /// <summary>Shown with the object.</summary>
    public List<SceneObject?> listObjectsEnable = [];

    /// <summary>Hidden while the object is shown.</summary>
    public List<SceneObject?> listObjectsDisable = [];

    [HookCall]
    public void Show() => Switch(true);

    [HookCall]
    public void Hide() => Switch(false);

    private void Switch(bool isShown)
    {
        Object.SetActive(isShown);
        foreach (var other in listObjectsEnable)
            other.OrNone()?.SetActive(isShown);
        foreach (var other in listObjectsDisable)
            other.OrNone()?.SetActive(!isShown);
    }
}
