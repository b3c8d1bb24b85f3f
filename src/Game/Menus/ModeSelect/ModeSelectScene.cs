/*
 * Builds the mode selection page and wires it to one ModeSelectController, which then shows and
 * hides what was built. Fill makes the controller first, because the buttons take its methods as
 * their actions, and hands it the modes, weeks, awards and shared choices through its fields.
 * These must be filled before its OnStart or OpenSubScreen uses them. The stalls come from
 * StallRows, which reads ModeTable.
 */
using Quadrille.Engine;

namespace Quadrille.Game.Menus.ModeSelect;

/// <summary>The stalls of the fair, one for each way to play, and behind them the weeks of the story.</summary>
public sealed class ModeSelectScene : MenuScene
{
    private const float Gap = 36;

    /// <summary>
    /// Singers are listed even for modes that have no stall now, since StallRows may put one up
    /// when remote values arrive. Distinct drops repeats: op-moth, for one, keeps two stalls.
    /// </summary>
    public override IEnumerable<string> Needs =>
        [.. base.Needs, Stall.Pictures, .. LoginPaper.Needs, .. AchievementCenterController.Pictures, .. ModeTable.All.SelectMany(static offer => offer.Keepers).Distinct().Select(static id => $"characters/{id}/sheet")];

    /// <summary>The shade over the fair belongs to the stage of the weeks.</summary>
    protected override void BuildBackdrop() => FairNight.Build();

    protected override void Fill(SceneObject page)
    {
        var controller = new SceneObject("modes").Add<ModeSelectController>();
        controller.modes = page.Child("modes", modes =>
        {
            modes.Rect.Fill();
            AddHeader(modes, "THE FAIR", controller.OnClickHome);
            AddStalls(modes, controller);
            AddSmall(modes, "achievements", "Awards", "pictures/icons#trophy", 1, controller.OpenAchievements);
        });
        controller.weekSelect = WeekSelectPanel.Build(page, controller);
        controller.weekSelect.story = AddTitle(controller.weekSelect.Object, "");
        AddWayBack(controller.weekSelect.Object, controller.CloseWeeks);
        controller.achievements = AchievementCenterController.Build(page, controller.OnClickFreePlay);
        AddHeader(controller.achievements.Object, "AWARDS", controller.CloseAchievements);
        AddSettings(page);
        AddNotice(controller);
        controller.Object.Add<FrcUpdt>();
        AddLoginDays(controller.modes);
        // A group beside the modes, not inside them: opening the weeks hides the modes but leaves
        // the difficulty in use, while OpenAchievements hides both.
        controller.choices = page.Child("choices", choices =>
        {
            choices.Rect.Fill();
            // Decided once, as the page is built; a value that comes later adds no button.
            if (GameConstants.ISSHCHSELEC > 0)
                AddSmall(choices, "singers", "Singers", $"{Bulbs.Pictures}#mask", 0, controller.OnClickCharacter);
            controller.selectMode = SelectMode.Build(choices);
            controller.selectMode.Object.Rect.Place(new(0.5f, 0), new(0, 106), new(460, 110));
        });
    }

    /// <summary>A round button beside the difficulty, with a caption below.</summary>
    /// <param name="place">0 and 1 on the left, 2 and 3 on the right.</param>
    private static SceneObject AddSmall(SceneObject page, string name, string caption, string sign, int place, Action onClick)
    {
        var button = Paper.RoundButton(page, "trophy", onClick);
        button.Object.Name = name;
        // Places 0 to 3 give x = -455, -315, 315 and 455, which leaves the middle free for the
        // difficulty, 460 wide.
        button.Rect.Place(new(0.5f, 0), new((place < 2 ? -455 : 315) + place % 2 * 140, 114), new(124));
        button.Object.GetInChildren<Image>(includeInactive: true)!.Sprite = page.World.Content.GetSprite(sign);
        var below = Paper.Text(button.Object, caption, 30);
        below.Block.Outline = new Outline(PaperColors.Ink, 5);
        below.Rect.Place(new(0.5f, 0), new(0, -28), new(150, 40));
        return button.Object;
    }

    private static void AddLoginDays(SceneObject modes)
    {
        // The press needs the panel and the panel needs the button, so the lambda captures the
        // variable, which is filled before a press can come.
        LoginBonusController? login = null;
        var button = AddSmall(modes, "login days", "Daily gift", $"{Bulbs.Pictures}#lantern", 3, () => login!.ShowLoginBonusPopup());
        login = LoginPaper.Build(button);
        RewardSystem.Build();
    }

    private static void AddNotice(ModeSelectController controller)
    {
        var notice = SomethingWentWrongCanvas.Build();
        notice.txtContent.Content = "Our answers may take longer here.\nYou can always write to us from the title.";
        controller.Object.Add<NoticeContactAdmin>(admin => admin.bg = notice.Object);
    }

    private static void AddStalls(SceneObject modes, ModeSelectController controller)
    {
        var scroll = PaperControls.Scroll(modes, LayoutDirection.Vertical, Gap, 40);
        scroll.Rect.Fill(0, 190, 0, HeaderHeight);
        var list = scroll.ContentRect.Object;
        list.Need<LayoutGroup>().Align = TextAlign.Top;
        list.Add<StallRows>(rows => (rows.controller, rows.warning) = (controller, SomethingWentWrongCanvas.Build()));
    }
}
