namespace Quadrille.Engine;

/// <summary>A switch that a press turns over.</summary>
public sealed class Toggle : Pressable
{
    private readonly List<Widget> painted = [];
    private readonly List<Color> offColors = [];
    private readonly List<Color> onColors = [];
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
            Show();
        }
    }

    /// <summary>Gives a widget one colour while the switch is off and another while it is on.</summary>
    public void Paint(Widget widget, Color off, Color on)
    {
        painted.Add(widget);
        offColors.Add(off);
        onColors.Add(on);
        Show();
    }

    public void SetSilently(bool value)
    {
        isOn = value;
        Show();
    }

    protected override void OnPress() => IsOn = !isOn;

    private void Show()
    {
        mark?.SetActive(isOn);
        for (var i = 0; i < painted.Count; i++)
            painted[i].Color = isOn ? onColors[i] : offColors[i];
    }
}
