namespace Quadrille.Engine;

/// <summary>Switches of which exactly one is on, each with a page that it shows.</summary>
public sealed class TabGroup : Component
{
    private readonly List<Toggle> tabs = [];
    private readonly List<SceneObject?> pages = [];

    /// <summary>Raised with the index of the tab that was chosen, by a finger or by code; also when it is on already, to show its page afresh.</summary>
    public event Action<int>? Changed;

    public IReadOnlyList<Toggle> Tabs => tabs;

    /// <summary>Index of the tab that is on.</summary>
    public int Selected { get; private set; }

    public void Add(Toggle tab, SceneObject? page = null)
    {
        tabs.Add(tab);
        pages.Add(page);
        if (IsWorking)
            tab.Changed += FollowTabs;
        Show();
    }

    public void Clear()
    {
        foreach (var tab in tabs)
            tab.Changed -= FollowTabs;
        tabs.Clear();
        pages.Clear();
        Selected = 0;
    }

    public void Select(int index)
    {
        Selected = index;
        Show();
        tabs[index].Object.GetInParents<ScrollView>()?.Reveal(tabs[index].Rect);
        Changed?.Invoke(index);
    }

    protected override void OnEnable()
    {
        foreach (var tab in tabs)
            tab.Changed += FollowTabs;
    }

    protected override void OnDisable()
    {
        foreach (var tab in tabs)
            tab.Changed -= FollowTabs;
    }

    /// <summary>A press on the tab that is on already turns it off for the moment; it is turned on again.</summary>
    private void FollowTabs(bool isOn)
    {
        var chosen = tabs.FindIndex(tab => tab.IsOn && tab != tabs[Selected]);
        Select(chosen < 0 ? Selected : chosen);
    }

    private void Show()
    {
        for (var i = 0; i < tabs.Count; i++)
        {
            tabs[i].SetSilently(i == Selected);
            pages[i]?.SetActive(i == Selected);
        }
    }
}
