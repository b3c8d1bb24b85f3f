namespace Quadrille.Engine;

/// <summary>A switch that a press turns over.</summary>
public sealed class Toggle : Pressable
{
    private bool isOn;
    private SceneObject? mark;

    /// <summary>Raised when the switch has changed, by a finger or by code.</summary>
    public event Action<bool>? Changed;

    public bool IsOn
    {
        get => isOn;
        set
        {
            if (isOn == value)
                return;
            SetSilently(value);
            Changed?.Invoke(value);
        }
    }

    /// <summary>Shown while the switch is on.</summary>
    public SceneObject? Mark
    {
        get => mark;
        set
        {
            mark = value;
            mark?.SetActive(isOn);
        }
    }

    public void SetSilently(bool value)
    {
        isOn = value;
        mark?.SetActive(value);
    }

    protected override void OnPress() => IsOn = !isOn;
}
