namespace Quadrille.Game.Modes.Meal;

/// <summary>All foods of the kitchen.</summary>
public sealed class FoodList
{
    public List<Food> list = [];
}
