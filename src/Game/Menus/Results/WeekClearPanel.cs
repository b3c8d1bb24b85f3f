/*
 * Builds the panel that ends a story week and the block that announces a newly opened one. Build
 * makes the map, the sheet and the button, gives the first two to the WeekClearUI on the same
 * object and leaves the panel inactive. Once the panel is turned on, WeekClearUI fills the sheet,
 * and calls AddNewWeek only if there is a week to announce.
 */
using Quadrille.Engine;

namespace Quadrille.Game.Menus.Results;

/// <summary>How the end of a story week looks.</summary>
internal static class WeekClearPanel
{
    public const string Tune = "music/result";

    private const float FaceSize = 160;
    private const float TextWidth = 730;

    public static SceneObject Build(SceneObject page, GameResultSceneController controller) => page.Child("week clear", panel =>
    {
        panel.Rect.Fill();
        var week = panel.Add<WeekClearUI>();
        ResultPaper.AddHeadline(panel, LevelController.ins!.isTryWeek ? "TRIAL OVER" : "WEEK CLEAR");
        week.weekProgressionUI = WeekMap.Build(panel, 484, LevelController.ins.clearedWeek);
        week.sheet = ResultSheet.Build(panel, bottom: 625);
        Paper.Pill(ResultPaper.AddRow(panel), "NEXT", PillKind.Onward, controller.OnBtnClearWeekClick);
        panel.SetActive(false);
        // The panel is already inactive here, so the tune waits until it is shown.
        panel.Add<PlaySoundOnEnable>(static sound => sound.listClip = [sound.World.Content.GetClip(Tune)]);
    });

    /// <summary>Who waits in the new week, and with which songs.</summary>
    public static SceneObject AddNewWeek(SceneObject card, List<Song> songs) => card.Child("new week", block =>
    {
        // Needs at least one song, since the first stands for the whole week; WeekClearUI checks
        // the count before.
        block.Add<LayoutGroup>(static row => (row.Align, row.Spacing, row.FitWidth, row.FitHeight) = (TextAlign.Left, 20, true, true));
        var opponent = block.Child("opponent", static place => place.Rect.Size = new(FaceSize));
        opponent.Add<Image>(face => (face.Sprite, face.Enabled, face.KeepAspect) = (songs[0].opCharacterIcon, songs[0].opCharacterIcon != null, true));
        var words = block.Child("words");
        // The height starts at 0 and comes from the texts, through FitHeight.
        words.Rect.Size = new(TextWidth, 0);
        words.Add<LayoutGroup>(static column => (column.Direction, column.Align, column.FitHeight) = (LayoutDirection.Vertical, TextAlign.Center, true));
        AddText(words, $"New story week: <color=#FBEF73>{songs[0].singer}</color>", 46);
        // Spaces within a name become no-break ones, so that a line wraps between two songs and
        // not inside a title.
        AddText(words, string.Join(" · ", songs.Select(static song => song.songName?.Replace(' ', '\u00A0'))), 38);
    });

    private static void AddText(SceneObject words, string content, float size)
    {
        var text = Paper.Text(words, content, size);
        text.Rect.Size = new(TextWidth, size);
        (text.Wrap, text.SetsRect) = (true, true);
    }
}
