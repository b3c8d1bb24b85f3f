using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Game.Modes.Meal;

/// <summary>Hangs from the table between two songs: which key lifts which lid, what can be done now, and what was won in this meal.</summary>
public sealed class MenuBoard : Component
{
    private const int Columns = 4;

    /// <summary>Canvas units to one of the world.</summary>
    private const float UnitsPerWorldUnit = 168.75f;

    private static readonly Vector2 Cell = new(222, 206);
    private static readonly Color Slate = Color.Parse("#16323A");
    private static readonly Color Wood = Color.Parse("#B98A54");

    /// <summary>Where the keys of the lanes are written: each below its lid.</summary>
    private static readonly float[] KeyPlaces = [-2.07f, -0.27f, 0.27f, 2.07f];

    private readonly List<MenuPlace> places = [];
    private Text prompt = null!;

    public static MenuBoard Build(SceneObject kitchen, IEnumerable<Food> foods)
    {
        var holder = new SceneObject("menu", kitchen);
        holder.SetActive(false);
        for (var lane = 0; lane < KeyPlaces.Length; lane++)
            LaneGroundArt.AddKey(holder, new(KeyPlaces[lane], -1.02f), LaneKeys.Usual[lane]);
        return holder.Add<MenuBoard>(menu =>
        {
            var page = new SceneObject("page", holder, isWidget: true);
            page.Transform.LocalScale = new(1 / UnitsPerWorldUnit);
            page.Add<Canvas>(static canvas => (canvas.Space, canvas.Order) = (CanvasSpace.World, DrawingOrders.LaneMarkers));
            menu.prompt = Paper.Text(page, "", 58, PaperColors.Glow);
            menu.prompt.Font = Fonts.Title;
            menu.prompt.Rect.Place(new(0.5f), new(0, -282), new(1000, 80));
            menu.AddBoard(page, foods);
        });
    }

    public void Show(string newPrompt)
    {
        prompt.Content = newPrompt;
        Object.SetActive(true);
    }

    public void Hide() => Object.SetActive(false);

    /// <summary>A song was won.</summary>
    public void Count(Food? won) => places.Find(place => place.Food.foodImage?.Name == won?.foodImage?.Name)?.Count();

    private void AddBoard(SceneObject page, IEnumerable<Food> foods)
    {
        var board = page.Child("board");
        board.Rect.Place(new(0.5f), new(0, -614), new(960, 530));
        board.Add<RoundBox>(static slate =>
            (slate.Color, slate.Radius, slate.Outline, slate.OuterOutline) = (Slate, 30, new Outline(Wood, 18), new Outline(PaperColors.Ink, 7)));
        var title = Paper.Text(board, "Won in this meal", 44);
        title.Rect.Place(new(0.5f, 1), new(0, -62), new(800, 60));
        foreach (var food in foods)
        {
            var (row, column) = Math.DivRem(places.Count, Columns);
            var cell = board.Child("food");
            cell.Rect.Place(new(0.5f, 1), new((column - (Columns - 1) / 2f) * Cell.X, -192 - row * Cell.Y), Cell);
            places.Add(new MenuPlace(food, cell));
        }
    }

    /// <summary>A food of the kitchen: a shadow on the slate until it was won.</summary>
    private sealed class MenuPlace
    {
        private readonly Image picture;
        private readonly Text count;
        private int won;

        public MenuPlace(Food food, SceneObject cell)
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
            count.Content = ++won > 1 ? $"×{won}" : "";
        }
    }
}
