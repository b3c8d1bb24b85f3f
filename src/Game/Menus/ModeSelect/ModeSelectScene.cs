using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Game.Menus.ModeSelect;

/// <summary>The stalls of the fair: one for each way to play.</summary>
public sealed class ModeSelectScene : MenuScene
{
    private const float StallHeight = 300;

    protected override void Fill(SceneObject page)
    {
        var controller = new SceneObject("modes").Add<ModeSelectController>();
        var warning = SomethingWentWrongCanvas.Build();
        controller.modes = page.Child("modes", modes =>
        {
            modes.Rect.Fill();
            AddHeader(modes, "THE FAIR", controller.OnClickHome);
            AddStalls(modes, controller, warning);
        });
        controller.weekSelect = WeekSelectPanel.Build(page, controller);
        AddHeader(controller.weekSelect.Object, "STORY", controller.CloseWeeks);
        controller.selectMode = SelectMode.Build(page);
        controller.selectMode.Object.Rect.Place(new(0.5f, 0), new(0, 110), new(460, 110));
    }

    private static void AddStalls(SceneObject modes, ModeSelectController controller, SomethingWentWrong warning)
    {
        var scroll = PaperControls.Scroll(modes, LayoutDirection.Vertical, 44, 20);
        scroll.Rect.Fill(0, 220, 0, HeaderHeight + 10);
        foreach (var offer in ModeTable.All.Where(static offer => offer.IsBuilt))
            AddStall(scroll.ContentRect.Object, offer, controller, warning);
    }

    private static void AddStall(SceneObject list, ModeOffer offer, ModeSelectController controller, SomethingWentWrong warning)
    {
        var card = Paper.Card(list).Object;
        card.Name = offer.Title;
        card.Rect.Size = new Vector2(1036, StallHeight);
        Paper.Icon(card, offer.Sign, 150, offer.Color).Rect.Place(new(0, 0.5f), new(140, 0), new(150));
        var title = Paper.Text(card, offer.Title, 84, PaperColors.Ink, TextAlign.Left);
        title.Font = Fonts.Title;
        title.Rect.Stretch(new(0, 0.5f), new(1, 1), 260, 0, 40, 30);
        Paper.Text(card, offer.Line, 42, PaperColors.Mauve, TextAlign.Left).Rect.Stretch(new(0, 0), new(1, 0.5f), 260, 40, 40, 0);
        card.Add<Button>().Clicked += () => offer.Choose(controller);
        if (offer.Lock is not { } modeLock)
            return;
        var lockIcon = Paper.Icon(card, "lock", 90);
        lockIcon.Rect.Place(new(1, 0.5f), new(-90, 0), new(90));
        card.Add<ModeLocker>(locker => (locker.modeLock, locker.lockIcon, locker.modeWarning) = (modeLock, lockIcon.Object, warning));
    }
}
