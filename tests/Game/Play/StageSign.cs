using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Tests.Game.Play;

/// <summary>A sign on the stage of a play that leads somewhere when it is tapped.</summary>
internal static class StageSign
{
    private static readonly Vector2 Place = new(0, -1);

    public static void Put(GameController play, Func<AnimationTool, Action> way)
    {
        var sign = new SceneObject("sign", play.mapData!.Object);
        sign.Transform.Position = new(Place, 0);
        var tool = sign.Add<AnimationTool>();
        sign.Add<BoxCollider>(static area => area.Size = Vector2.One);
        sign.Add<OnTapSprite>(tap => tap.onTap.Add(way(tool)));
    }

    public static void Tap(GameDriver game, GameController play) => game.Tap(play.mainCamera.WorldToScreen(Place));
}
