/*
 * Builds the page for choosing a story week and returns its WeekSelect, which fills the empty
 * texts and picks what is seen for the current week. Build adds that component before the rest,
 * because the arrows call its methods and AddCard and AddLock store their parts in it. The panel
 * is left inactive: WeekSelect writes to its parts as soon as it is enabled, so its story text has
 * to be set before the panel is switched on.
 */
using Quadrille.Engine;

namespace Quadrille.Game.Menus.Weeks;

/// <summary>How the story weeks look: the week's stage above, its songs on a card, the map of all weeks, and the way in.</summary>
internal static class WeekSelectPanel
{
    private const int MostTracks = 5;

    /// <summary>Height above the lower edge of the button that leads into the week.</summary>
    private const float StartY = 262;

    public static WeekSelect Build(SceneObject page, ModeSelectController controller)
    {
        // Stands outside the panel, so hiding the panel doesn't take it away; WeekSelect.Close
        // clears it as well.
        var stage = new SceneObject("week stage").Add<WeekStage>();
        WeekSelect weeks = null!;
        page.Child("weeks", panel =>
        {
            panel.SetActive(false);
            panel.Rect.Fill();
            weeks = panel.Add<WeekSelect>(made => made.stage = stage);
            AddArrow(panel, "left", "previous week", 0, weeks.PrevWeek);
            AddArrow(panel, "right", "next week", 1, weeks.NextWeek);
            AddCard(panel, weeks);
            LeaderboardButtonController.Build(panel, static () => IsRising ? GameMode.FreePlayNoteUp : GameMode.StoryMode, PaperColors.Rose)
                .Rect.Place(new(0, 1), new(250, -115), new(120));
            // Hangs on the card, so AddCard has to run first. WeekSelect fills it through SetData
            // and hides it again for weeks with songs.
            weeks.announcement = BannerPaper.AddHouse(weeks.card, "week");
            weeks.announcement.isFilledByOwner = true;
            weeks.announcement.gShow.Rect.Fill(30, 60, 30, 80);
            // With its middle at 464 the map reaches from 351 to 577; the button below ends at 345
            // and the card above begins at 580.
            WeekMap.Build(panel, 464);
            weeks.gStartGame = Paper.Pill(panel, "START", PillKind.Onward, controller.OnClickStartStoryMode).Object;
            weeks.gStartGame.Rect.Place(new(0.5f, 0), new(0, StartY), new(460, 166));
            weeks.gLockWeek = AddLock(panel, controller, weeks);
        });
        return weeks;
    }

    /// <summary>
    /// Read anew at each call, since the game mode can change after the panel is built.
    /// </summary>
    private static bool IsRising => LevelController.ins!.gameMode == GameMode.StoryModeNoteUp;

    private static void AddArrow(SceneObject panel, string icon, string name, float side, Action onClick)
    {
        var arrow = Paper.RoundButton(panel, icon, onClick);
        arrow.Object.Name = name;
        arrow.Rect.Place(new(side, 0), new(85 - 170 * side, 780), new(130));
    }

    private static void AddCard(SceneObject panel, WeekSelect weeks)
    {
        var card = Paper.Card(panel).Object;
        card.Rect.Place(new(0.5f, 0), new(0, 780), new(740, 400));
        weeks.card = card;
        weeks.currentWeek = Paper.Title(card, "", 84);
        (weeks.currentWeek.FitBox, weeks.currentWeek.Rect.Pivot) = (true, new(0.5f));
        weeks.currentWeek.Rect.Place(new(0.5f, 1), new(0, 4), new(820, 130));
        var lines = card.Child("songs");
        lines.Rect.Fill(30, 78, 30, 54);
        lines.Add<LayoutGroup>(static group => (group.Direction, group.Align) = (LayoutDirection.Vertical, TextAlign.Center));
        // ShowCurrentWeek fills just the lines made here, so a sixth song of a week wouldn't be
        // listed.
        for (var i = 0; i < MostTracks; i++)
        {
            var line = Paper.Text(lines, "", 46, PaperColors.Ink);
            line.FitBox = true;
            line.Rect.Size = new(680, 60);
            weeks.listTracks.Add(line);
        }
        var best = Paper.Text(card, "", 38, PaperColors.Mauve);
        best.Rect.Place(new(0.5f, 0), new(0, 54), new(680, 52));
        // Sits on the text's own object: RefreshInfo finds the Text from there and hides just this
        // line while the best score is 0.
        weeks.highScore = best.Object.Add<HighScore>();
    }

    private static SceneObject AddLock(SceneObject panel, ModeSelectController controller, WeekSelect weeks) => panel.Child("locked", locked =>
    {
        locked.Rect.Fill();
        var padlock = locked.Child("padlock");
        padlock.Rect.Place(new(0.5f, 0), new(0, 1370), new(195, 237));
        padlock.Add<Image>(image => image.Sprite = locked.World.Content.GetSprite("pictures/challenge#padlock"));
        weeks.lockReason = Paper.Text(locked, "", 52);
        weeks.lockReason.Block.Outline = new Outline(PaperColors.Ink, 6);
        weeks.lockReason.Rect.Place(new(0.5f, 0), new(0, 1190), new(960, 70));
        var trial = Paper.Text(locked, "A trial lets you sing it, but opens nothing.", 40);
        trial.Block.Outline = new Outline(PaperColors.Ink, 6);
        trial.Rect.Place(new(0.5f, 0), new(0, 1128), new(960, 56));
        var button = Paper.Pill(locked, "TRY", PillKind.Again, controller.OnClickTryWeekWithAds);
        // Same place and size as START: ShowCurrentWeek shows one of the two, an announcement
        // neither.
        button.Rect.Place(new(0.5f, 0), new(0, StartY), new(460, 166));
        Paper.Price(button, "cupSign", "after a short break", 36);
    });
}
