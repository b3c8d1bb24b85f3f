namespace Quadrille.Game.Modes.Meal;

/// <summary>The end of a meal. It is no song, so nobody else is told.</summary>
public sealed class FoodGameResultController : GameResultSceneController
{
    public override void PresentResult() => ShowResultScreen();
}
