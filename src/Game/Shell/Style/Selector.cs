using Quadrille.Engine;

namespace Quadrille.Game.Shell.Style;

/// <summary>Shows one of several values; arrows go to the next and the one before, around the ends.</summary>
public sealed class Selector : Component
{
    private readonly List<string> options = [];

    /// <summary>Raised when an arrow has chosen another value.</summary>
    public event Action<int>? Changed;

    public Text? Label { get; set; }

    public Button? Previous { get; set; }

    public Button? Next { get; set; }

    public IReadOnlyList<string> Options => options;

    /// <summary>Index of the value that is shown; setting it tells nobody.</summary>
    public int Selected
    {
        get;
        set
        {
            field = value;
            Show();
        }
    }

    public void SetOptions(params ReadOnlySpan<string> values)
    {
        options.Clear();
        options.AddRange(values);
        Selected = Math.Clamp(Selected, 0, Math.Max(0, options.Count - 1));
    }

    public void GoBack() => Go(-1);

    public void GoOn() => Go(1);

    private void Go(int step)
    {
        if (options.Count < 2)
            return;
        Selected = (Selected + step + options.Count) % options.Count;
        Changed?.Invoke(Selected);
    }

    private void Show()
    {
        if (Label != null)
            Label.Content = Selected < options.Count ? options[Selected] : "";
    }
}
