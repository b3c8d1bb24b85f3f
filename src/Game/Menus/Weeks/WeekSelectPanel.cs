using Quadrille.Engine;

namespace Quadrille.Game.Menus.Weeks;

/// <summary>How the story weeks look.</summary>
internal static class WeekSelectPanel
{
    private const int MostTracks = 5;

    public static WeekSelect Build(SceneObject page, ModeSelectController controller)
    {
        var stage = new SceneObject("week stage").Add<WeekStage>();
        WeekSelect weeks = null!;
        page.Child("weeks", panel =>
        {
            panel.SetActive(false);
            panel.Rect.Fill();
            weeks = panel.Add<WeekSelect>(made => made.stage = stage);
            Paper.RoundButton(panel, "left", weeks.PrevWeek).Rect.Place(new(0, 0.5f), new(95, 240), new(146));
            Paper.RoundButton(panel, "right", weeks.NextWeek).Rect.Place(new(1, 0.5f), new(-95, 240), new(146));
            AddCard(panel, weeks);
            weeks.gStartGame = Paper.Pill(panel, "START", PillKind.Onward, controller.OnClickStartStoryMode).Object;
            weeks.gStartGame.Rect.Place(new(0.5f, 0), new(0, 290), new(460, 166));
            weeks.gLockWeek = panel.Child("lock", locked =>
            {
                locked.Rect.Place(new(0.5f, 0), new(0, 290), new(460, 166));
                Paper.Pill(locked, "TRY", PillKind.Again, controller.OnClickTryWeekWithAds).Rect.Fill();
            });
        });
        return weeks;
    }

    private static void AddCard(SceneObject panel, WeekSelect weeks)
    {
        var card = Paper.Card(panel).Object;
        card.Rect.Place(new(0.5f, 0), new(0, 640), new(900, 480));
        weeks.currentWeek = Paper.Title(card, "", 80);
        weeks.currentWeek.Rect.Place(new(0.5f, 1), new(0, 0), new(880, 120));
        for (var i = 0; i < MostTracks; i++)
        {
            var line = Paper.Text(card, "", 48, PaperColors.Ink);
            line.Rect.Place(new(0.5f, 1), new(0, -110 - 66 * i), new(800, 70));
            weeks.listTracks.Add(line);
        }
        var best = Paper.Text(card, "", 40, PaperColors.Mauve);
        best.Rect.Place(new(0.5f, 0), new(0, 50), new(800, 56));
        weeks.highScore = best.Object.Add<HighScore>();
    }
}
