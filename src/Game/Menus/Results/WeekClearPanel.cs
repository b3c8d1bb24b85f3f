using Quadrille.Engine;

namespace Quadrille.Game.Menus.Results;

/// <summary>How the end of a story week looks.</summary>
internal static class WeekClearPanel
{
    public const string Tune = "music/result";

    public static SceneObject Build(SceneObject page, GameResultSceneController controller) => page.Child("week clear", panel =>
    {
        panel.Rect.Fill();
        var week = panel.Add<WeekClearUI>();
        ResultPaper.AddHeadline(panel, "WEEK CLEAR");
        var card = ResultPaper.AddCard(panel);
        card.Rect.Place(new(0.5f, 0), new(0, 795), new(1000, 440));
        week.weekProgressionUI = WeekMap.Build(panel, 454, LevelController.ins!.clearedWeek);
        week.txtResult = ResultPaper.AddLines(card);
        week.txtResult.Rect.Fill(30, 250, 30, 30);
        (week.coinObject, week.coinText) = ResultPaper.AddCoins(card);
        week.coinObject.Rect.Place(new(1, 1), new(-110, -66), new(180, 84));
        week.gUnlockWeek = AddNewWeek(card, week);
        Paper.Pill(ResultPaper.AddRow(panel), "NEXT", PillKind.Onward, controller.OnBtnClearWeekClick);
        panel.SetActive(false);
        panel.Add<PlaySoundOnEnable>(static sound => sound.listClip = [sound.World.Content.GetClip(Tune)]);
    });

    private static SceneObject AddNewWeek(SceneObject card, WeekClearUI week) => card.Child("new week", block =>
    {
        block.Rect.Fill(36, 24, 36, 184);
        week.opponent = block.Child("opponent").Add<Image>(static face => face.KeepAspect = true);
        week.opponent.Rect.Place(new(0, 0.5f), new(100, 0), new(190));
        Paper.Text(block, "New story week", 38).Rect.Stretch(new(0, 1), new(1, 1), 210, -54, 0, 0);
        week.txtResult2 = Paper.Text(block, "", 42, align: TextAlign.Top);
        (week.txtResult2.Wrap, week.txtResult2.FitBox) = (true, true);
        week.txtResult2.Rect.Fill(210, 0, 0, 56);
    });
}
