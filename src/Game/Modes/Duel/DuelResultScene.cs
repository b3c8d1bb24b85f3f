using Quadrille.Engine;

namespace Quadrille.Game.Modes.Duel;

/// <summary>The end of a duel: both singers on a podium, on the stage that was sung on.</summary>
public sealed class DuelResultScene : GameResultScene
{
    public override IEnumerable<string> Needs => [.. base.Needs, DuelHud.Pictures];

    /// <summary>The podiums show how the two singers feel; nobody else is there.</summary>
    protected override void ShowMood(MapData stage) => stage.girlFriendPlayer.OrNone()?.Object.SetActive(false);

    protected override SceneObject AddResult(SceneObject page) => page.Child("panel", panel =>
    {
        panel.Rect.Fill();
        var result = panel.Add<TwoDuelistGameResult>();
        // The first player's block stands on the right, as the singer does in a play.
        result.first = DuelPodium.Build(panel, Stage?.myPlayer, isRight: true);
        result.second = DuelPodium.Build(panel, Stage?.opPlayer, isRight: false);
        result.gameResultText = ResultPaper.AddHeadline(panel);
        result.gameResultText.Rect.Place(new(0.5f, 1), new(0, -160), new(1000, 240));
        var ways = result.buttons = ResultPaper.AddRow(panel);
        ways.Rect.Place(new(0.5f, 0), new(0, 224), new(1040, 170));
        result.btnHome = Paper.Pill(ways, "HOME", PillKind.Back, result.OnClickBtnHome).Object;
        result.btnReplay = Paper.Pill(ways, "REPLAY", PillKind.Again, result.OnClickBtnReplay).Object;
        (result.btnUnlockAndReplay, result.txtNumAdsRemainCurrentSong) = AddPriced(ways, "REPLAY", "cupSign", PillKind.Again, result.OnClickBtnUnlockAndReplay);
        panel.SetActive(false);
    });
}
