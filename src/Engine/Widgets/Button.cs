namespace Quadrille.Engine;

/// <summary>Does something when it is pressed.</summary>
public sealed class Button : Pressable
{
    /// <summary>What the scene or template bound; copied along with the button.</summary>
    public SceneEvent OnClick { get; set; } = new();

    /// <summary>What is bound at run time. Runs after the scene's listeners; a copy starts without.</summary>
    public event Action? Clicked;

    /// <summary>False leaves only the listeners that were added at run time.</summary>
    public bool SceneListenersEnabled { get; set; } = true;

    /// <summary>Removes all listeners that were added at run time.</summary>
    public void RemoveListeners() => Clicked = null;

    protected override void OnPress()
    {
        if (SceneListenersEnabled)
            OnClick.Invoke();
        Clicked?.Invoke();
    }
}
