using Quadrille.Engine;

namespace Quadrille.Game.Modes.Meal;

/// <summary>The cook's table. The songs come and go in it.</summary>
public sealed class MealScene : PlayScene
{
    private static readonly string[] OwnFiles =
    [
        MenuMusic.Tune, Kitchen.Pictures, Kitchen.Dishes, Kitchen.Cook, "characters/cook/sheet", "meals/enter", "meals/eat", "meals/end",
        "sounds/munch", "sounds/gulp", "sounds/cheeringppl", "sounds/clickText",
    ];

    public override IEnumerable<string> Needs => [.. CommonFiles, .. OwnFiles];

    /// <summary>What must be there while a song is sung at the table.</summary>
    public static IEnumerable<string> FilesFor(Song song) => [.. GameContent.FilesOf(song), .. CommonFiles, .. OwnFiles];

    protected override GameController AddController(SceneObject root, Action<GameController> setUp) => root.Add<FoodGameController>(meal =>
    {
        setUp(meal);
        Kitchen.Build(meal);
    });

    protected override MusicController AddClock(SceneObject music, Action<MusicController> setUp) => music.Add<FoodMusicController>(setUp);

    /// <summary>The table's cloth hangs lower than a stage's floor.</summary>
    protected override void BuildFrame() => new SceneObject("curtain").Add<Curtain>(static curtain => (curtain.BeginsOpen, curtain.IsFullLength) = (true, true));

    protected override void BuildDisplay(GameController play) => new Display().Build(play);

    private sealed class Display : PlayHud
    {
        protected override GameUI AddDisplay(SceneObject canvas, Action<GameUI> setUp) => canvas.Add<FoodGameUI>(setUp);
    }
}
