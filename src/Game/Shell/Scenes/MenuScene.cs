using Quadrille.Engine;

namespace Quadrille.Game.Shell.Scenes;

/// <summary>A screen outside the plays: the fair at night behind it, one page, a title with the way back, and the message box.</summary>
public abstract class MenuScene : Scene
{
    /// <summary>Height of the strip at the top that belongs to the title and the way back.</summary>
    protected const float HeaderHeight = 200;

    public override IEnumerable<string> Needs =>
        ["pictures/icons", FairNight.Pictures, MenuMusic.Tune, .. PressSounds.Files, "sounds/clickText", "sounds/confirmMenu"];

    /// <summary>Places the screen's own parts and its controller.</summary>
    /// <param name="page">Clear of notches and no wider than the design.</param>
    protected abstract void Fill(SceneObject page);

    /// <summary>Makes what stands behind the page, with the camera that sees it.</summary>
    protected virtual void BuildBackdrop() => MenuBackdrop.Build();

    public sealed override void Build()
    {
        BuildBackdrop();
        Fill(Paper.Page(Canvas.Make("page")));
        CommonPopupCanvas.Build();
    }

    /// <summary>The title of a screen, with the round button that leads back; the back key does the same.</summary>
    /// <param name="hasCoins">The title leaves room on its right for what the player has.</param>
    public static Button AddHeader(SceneObject page, string title, Action onBack, bool hasCoins = false)
    {
        var text = AddTitle(page, title);
        if (hasCoins)
            text.Rect.Place(new(0.5f, 1), new(-55, -108), new(570, 130));
        return AddWayBack(page, onBack);
    }

    protected static Text AddTitle(SceneObject page, string title)
    {
        var text = Paper.Title(page, title);
        (text.Rect.Pivot, text.FitBox) = (new(0.5f), true);
        text.Rect.Place(new(0.5f, 1), new(0, -108), new(690, 130));
        return text;
    }

    /// <summary>The round button at the top left that leads back, and the back key.</summary>
    public static Button AddWayBack(SceneObject page, Action onBack)
    {
        var back = Paper.RoundButton(page, "left", onBack);
        back.Rect.Place(new(0, 1), new(95, -115), new(146));
        back.Sound = ButtonSoundType.se_bt_cancel;
        page.Add<BackKey>(key => key.Pressed = onBack);
        return back;
    }

    /// <summary>The round button that opens the settings.</summary>
    protected static void AddSettings(SceneObject page) =>
        Paper.RoundButton(page, "settings", SettingScreen.Open).Rect.Place(new(1, 1), new(-95, -115), new(146));
}
