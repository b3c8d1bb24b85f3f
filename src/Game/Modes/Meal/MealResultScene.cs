/*
 * Shows the outcome of a meal on a panel over the same kitchen, without dishes. BuildBackdrop sets
 * up the camera, room, curtain and music; Fill makes the controller and the panel it holds, with
 * headline, sheet and two buttons.
 */
using Quadrille.Engine;

namespace Quadrille.Game.Modes.Meal;

/// <summary>The kitchen after a meal, and over it what came of it.</summary>
public sealed class MealResultScene : MenuScene
{
    public override IEnumerable<string> Needs => [.. base.Needs, Kitchen.Pictures, Kitchen.Dishes, Kitchen.Cook, Curtain.Pictures];

    protected override void BuildBackdrop()
    {
        MenuCamera.Build(isWide: true);
        // The cook is kept at hand because the menu music takes him in below.
        var cook = Kitchen.BuildRoom(new SceneObject("kitchen"));
        new SceneObject("curtain").Add<Curtain>(static curtain => (curtain.BeginsOpen, curtain.IsFullLength) = (true, true));
        new SceneObject("music").Add<MenuMusic>(music => music.Add(cook.Object));
    }

    protected override void Fill(SceneObject page)
    {
        var controller = new SceneObject("result").Add<GameResultSceneController>();
        controller.gGameResult = page.Child("panel", panel =>
        {
            panel.Rect.Fill();
            var result = panel.Add<GameResultFoodUI>();
            // One dish won is enough for the good headline.
            ResultPaper.AddHeadline(panel, DataTransaction.Instance!.totalDisk > 0 ? "WELL FED!" : "STILL HUNGRY");
            // The result writes its lines into this sheet, so it must be set before they are told.
            result.sheet = ResultSheet.Build(panel);
            var row = ResultPaper.AddRow(panel);
            result.btnHome = Paper.Pill(row, "HOME", PillKind.Back, result.OnClickBtnHome).Object;
            result.btnReplay = Paper.Pill(row, "REPLAY", PillKind.Again, result.OnClickBtnReplay).Object;
            // Hidden once complete, so the panel isn't seen until it is switched on.
            panel.SetActive(false);
        });
        ResultPaper.AddPromotion(page);
    }
}
