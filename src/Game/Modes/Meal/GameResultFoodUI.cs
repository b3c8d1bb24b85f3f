/*
 * Fills the result sheet of a meal with two figures, each beside its best, and with the slate of
 * foods won. The figures come from the meal's shared result data and the level, the bests from the
 * kept records.
 */
using System.Collections;
using Quadrille.Engine;

namespace Quadrille.Game.Modes.Meal;

/// <summary>Tells how much was eaten and sung, how much it was at best, and what was won.</summary>
public sealed class GameResultFoodUI : GameResultUI
{
    private const float SlateScale = 0.85f;

    /// <summary>Replay and home are all there is.</summary>
    protected override void UpdateButtons() { }

    protected override IEnumerator UpdateInfo()
    {
        sheet.AddLine(Compare("Dishes", Play.totalDisk, FoodGameController.DishRecord));
        sheet.AddLine(Compare("Score", Level.currentScore, "mode-story"));
        sheet.Add(AddSlate());
        yield return Wait.Seconds(1);
        yield return sheet.Tell(1);
        // Set only once the sheet has finished telling.
        isInfoShown = true;
    }

    /// <summary>
    /// The larger of both is shown as best, so 7 dishes against a kept 5 read "Best 7".
    /// </summary>
    private static string Compare(string what, int figure, string record) =>
        $"{what} {ScoreFormat.FormatNumber(figure)} · <color=#FBEF73>Best {ScoreFormat.FormatNumber(Math.Max(figure, PlayerProgressPrefs.GetHighScore(GameMode.Food, record)))}</color>";

    private SceneObject AddSlate() => sheet.Object.Child("won", holder =>
    {
        // Scaling leaves the slate's own size at 960 by 530, so the holder takes the reduced 816
        // by 450.5.
        holder.Rect.Size = FoodSlate.Size * SlateScale;
        var slate = FoodSlate.Build(holder, World.Content.GetRecord<FoodList>("meals/foods")!.list);
        slate.Object.Rect.Place(new(0.5f), default, FoodSlate.Size);
        slate.Transform.UniformScale = SlateScale;
        // The list has an entry for each win, so a food won three times ends at ×3.
        Play.foodsWon.ForEach(slate.Count);
    });
}
