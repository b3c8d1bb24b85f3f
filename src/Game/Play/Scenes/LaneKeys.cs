using Quadrille.Engine;

namespace Quadrille.Game.Play.Scenes;

/// <summary>Lets keys press the lanes: each is a finger where its lane is pressed.</summary>
public sealed class LaneKeys : Component
{
    /// <summary>The keys of a single player; the first of a lane gives it its name.</summary>
    public static readonly Key[][] Usual = [[Key.D, Key.Left], [Key.F, Key.Down], [Key.J, Key.Up], [Key.K, Key.Right]];

    public Key[][] keys = Usual;

    /// <summary>Of a second player at the upper edge.</summary>
    public Key[][] upperKeys = [];

    protected override void OnEnable()
    {
        var map = new KeyFingerMap();
        AddTo(map, keys, isUpper: false);
        AddTo(map, upperKeys, isUpper: true);
        World.Input.KeyFingers = map;
    }

    protected override void OnDisable() => World.Input.KeyFingers = null;

    private static void AddTo(KeyFingerMap map, Key[][] keys, bool isUpper)
    {
        for (var lane = 0; lane < keys.Length; lane++)
        {
            var index = lane;
            foreach (var key in keys[lane])
                map.Add(key, () => GameController.THIS!.mainCamera.WorldToScreen(GameController.THIS.GetPressPoint(index, isUpper)));
        }
    }
}
