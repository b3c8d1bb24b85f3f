using Quadrille.Engine;

namespace Quadrille.Game.Menus.Results;

/// <summary>How the end of a story week looks.</summary>
internal static class WeekClearPanel
{
    public static SceneObject Build(SceneObject page, GameResultSceneController controller) => page.Child("week clear", panel =>
    {
        panel.Rect.Fill();
        var week = panel.Add<WeekClearUI>();
        ResultPaper.AddHeadline(panel, "WEEK CLEAR");
        var card = ResultPaper.AddCard(panel);
        card.Rect.Place(new(0.5f, 0), new(0, 795), new(1000, 440));
        week.weekProgressionUI = WeekMap.Build(panel, 454);
        week.txtResult = ResultPaper.AddLines(card);
        week.txtResult.Rect.Fill(30, 250, 30, 30);
        (week.coinObject, week.coinText) = ResultPaper.AddCoins(card);
        week.gUnlockWeek = AddNewWeek(card, out week.txtResult2);
        Paper.Pill(ResultPaper.AddRow(panel), "NEXT", PillKind.Onward, controller.OnBtnClearWeekClick);
        panel.SetActive(false);
    });

    private static SceneObject AddNewWeek(SceneObject card, out Text songs)
    {
        var block = card.Child("new week");
        block.Rect.Fill(40, 20, 40, 184);
        var caption = Paper.Text(block, "New story week", 38);
        caption.Rect.Stretch(new(0, 1), new(1, 1), 0, -54, 0, 0);
        songs = Paper.Text(block, "", 42, align: TextAlign.Top);
        (songs.Wrap, songs.FitBox) = (true, true);
        songs.Rect.Fill(0, 0, 0, 56);
        return block;
    }
}
