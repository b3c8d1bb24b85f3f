using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Game.Play.Scenes;

/// <summary>Lets keys press the lanes: each is a finger on its lane at the tap line.</summary>
public sealed class LaneKeys : Component
{
    private static readonly Key[][] KeysByLane = [[Key.D, Key.Left], [Key.F, Key.Down], [Key.J, Key.Up], [Key.K, Key.Right]];

    /// <summary>The key that stands for a lane on the screen.</summary>
    public static string NameOf(int lane) => KeysByLane[lane][0].ToString();

    protected override void OnEnable()
    {
        var map = new KeyFingerMap();
        for (var lane = 0; lane < KeysByLane.Length; lane++)
        {
            var index = lane;
            foreach (var key in KeysByLane[lane])
                map.Add(key, () => PlaceOf(index));
        }
        World.Input.KeyFingers = map;
    }

    protected override void OnDisable() => World.Input.KeyFingers = null;

    private static Vector2 PlaceOf(int lane)
    {
        var play = GameController.THIS!;
        return play.mainCamera.WorldToScreen(play.GetPressPoint(lane, isUpper: false));
    }
}
