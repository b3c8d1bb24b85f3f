/*
 * Builds a board with one cell for each given food, four to a row. A cell starts as a darkened
 * picture, lights up at the first win and carries a number from the second. Count finds the cell
 * by its picture's name, and a food that matches none changes nothing. The table's menu counts
 * wins as they come, while the result page builds a new slate and plays the meal's list of foods
 * into it.
 */
using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Game.Modes.Meal;

/// <summary>The slate that counts what was won in this meal: a shadow for each food of the kitchen, until it comes.</summary>
public sealed class FoodSlate : Component
{
    public static readonly Vector2 Size = new(960, 530);

    private const int Columns = 4;

    private static readonly Vector2 Cell = new(222, 206);
    private static readonly Color Slate = Color.Parse("#16323A");
    private static readonly Color Wood = Color.Parse("#B98A54");

    private readonly List<FoodPlace> places = [];

    public static FoodSlate Build(SceneObject parent, IEnumerable<Food> foods)
    {
        var board = parent.Child("board");
        board.Rect.Size = Size;
        board.Add<RoundBox>(static slate =>
            (slate.Color, slate.Radius, slate.Outline, slate.OuterOutline) = (Slate, 44, new Outline(Wood, 18), new Outline(PaperColors.Ink, 7)));
        Paper.Text(board, "Won in this meal", 44).Rect.Place(new(0.5f, 1), new(0, -62), new(800, 60));
        return board.Add<FoodSlate>(slate =>
        {
            foreach (var food in foods)
            {
                // The cells made so far give the next index: the sixth food finds five there,
                // which makes row 1, column 1.
                var (row, column) = Math.DivRem(slate.places.Count, Columns);
                var cell = board.Child("food");
                // Columns lie evenly about the middle, at -333, -111, 111 and 333; the second row
                // is at -398.
                cell.Rect.Place(new(0.5f, 1), new((column - (Columns - 1) / 2f) * Cell.X, -192 - row * Cell.Y), Cell);
                slate.places.Add(new FoodPlace(food, cell));
            }
        });
    }

    /// <summary>A song was won.</summary>
    public void Count(Food? won) => places.Find(place => place.Food.foodImage?.Name == won?.foodImage?.Name)?.Count();

    private sealed class FoodPlace
    {
        private readonly Image picture;
        private readonly Text count;
        private int won;

        public FoodPlace(Food food, SceneObject cell)
        {
            Food = food;
            picture = cell.Child("picture").Add<Image>(image => (image.Sprite, image.KeepAspect, image.Color) = (food.foodImage, true, Color.Black.WithAlpha(0.4f)));
            picture.Rect.Fill(24, 14, 24, 14);
            count = Paper.Title(cell, "", 52);
            count.Rect.Place(new(1, 0), new(-44, 34), new(120, 70));
        }

        public Food Food { get; }

        public void Count()
        {
            picture.Color = Color.White;
            // The first win only lights the picture; the second writes ×2.
            count.Content = ++won > 1 ? $"×{won}" : "";
        }
    }
}
