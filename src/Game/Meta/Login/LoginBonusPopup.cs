using Quadrille.Engine;

namespace Quadrille.Game.Meta.Login;

/// <summary>The days of a campaign as lanterns on a string.</summary>
public sealed class LoginBonusPopup : Component
{
    public SceneObject container = null!;

    /// <summary>Makes the lantern of a day: the first number is its place in the list, the second how many there are.</summary>
    public Func<SceneObject, int, int, LoginBonusItem> makeItem = null!;
    public Text loginDayTxt = null!;

    /// <summary>Promises a lantern for each further day.</summary>
    public SceneObject promise = null!;
    public Action onHide = static () => { };

    private string? shownMasterId;

    public void Show(LoginBonusMaster campaign)
    {
        if (campaign.id != shownMasterId)
            Build(campaign);
        Object.SetActive(true);
    }

    public void Hide()
    {
        Object.SetActive(false);
        onHide();
    }

    private void Build(LoginBonusMaster campaign)
    {
        foreach (var item in container.Children.ToList())
            item.DestroyNow();
        for (var i = 0; i < campaign.days.Count; i++)
            makeItem(container, i, campaign.days.Count).Init(campaign.id, campaign.days[i]);
        var count = PlayerProgressPrefs.GetLoginDay(campaign.id);
        loginDayTxt.SetText($"Day {count}");
        promise.SetActive(campaign.days.Exists(day => day.day > count));
        shownMasterId = campaign.id;
    }
}
