using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Tests.Game.Play;

/// <summary>A sign on a stage that leads somewhere when it is tapped.</summary>
internal static class StageSign
{
    private static readonly Vector2 Place = new(0, -1);

    /// <typeparam name="T">The component that a tap calls.</typeparam>
    public static T Put<T>(MapData stage, Func<T, Action> way) where T : Component, new()
    {
        var sign = new SceneObject("sign", stage.Object);
        sign.Transform.Position = new(Place, 0);
        var called = sign.Add<T>();
        sign.Add<BoxCollider>(static area => area.Size = Vector2.One);
        sign.Add<OnTapSprite>(tap => tap.onTap.Add(way(called)));
        return called;
    }

    public static void Tap(GameDriver game, Camera camera) => game.Tap(camera.WorldToScreen(Place));
}
