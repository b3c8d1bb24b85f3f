using Quadrille.Engine;

namespace Quadrille.Game.Play.Scenes;

/// <summary>Lets keys press the lanes: each is a finger where its lane is pressed.</summary>
public sealed class LaneKeys : Component
{
    /// <summary>The keys of a single player, lane by lane. Arrows play too.</summary>
    public static readonly Key[] Usual = [Key.D, Key.F, Key.J, Key.K];
    private static readonly Key[] Arrows = [Key.Left, Key.Down, Key.Up, Key.Right];

    /// <summary>Rows with a key for each lane.</summary>
    public Key[][] rows = [Usual, Arrows];

    /// <summary>Of a second player at the upper edge.</summary>
    public Key[][] upperRows = [];

    protected override void OnEnable()
    {
        var map = new KeyFingerMap();
        AddTo(map, rows, isUpper: false);
        AddTo(map, upperRows, isUpper: true);
        World.Input.KeyFingers = map;
    }

    protected override void OnDisable() => World.Input.KeyFingers = null;

    private static void AddTo(KeyFingerMap map, Key[][] rows, bool isUpper)
    {
        foreach (var row in rows)
        {
            for (var lane = 0; lane < row.Length; lane++)
            {
                var index = lane;
                map.Add(row[lane], () => GameController.THIS!.mainCamera.WorldToScreen(GameController.THIS.GetPressPoint(index, isUpper)));
            }
        }
    }
}
