using Quadrille.Engine;

namespace Quadrille.Game.Modes.Meal;

/// <summary>Hangs from the table between two songs: which key lifts which lid, what can be done now, and what was won in this meal.</summary>
public sealed class MenuBoard : Component
{
    /// <summary>Canvas units to one of the world.</summary>
    private const float UnitsPerWorldUnit = 168.75f;

    /// <summary>Where the keys of the lanes are written: each below its lid.</summary>
    private static readonly float[] KeyPlaces = [-2.07f, -0.27f, 0.27f, 2.07f];

    private Text prompt = null!;
    private FoodSlate slate = null!;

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
            menu.slate = FoodSlate.Build(page, foods);
            menu.slate.Object.Rect.Place(new(0.5f), new(0, -614), FoodSlate.Size);
        });
    }

    public void Show(string newPrompt)
    {
        prompt.Content = newPrompt;
        Object.SetActive(true);
    }

    public void Hide() => Object.SetActive(false);

    /// <summary>A song was won.</summary>
    public void Count(Food? won) => slate.Count(won);
}
