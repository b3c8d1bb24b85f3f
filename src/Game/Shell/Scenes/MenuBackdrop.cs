using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Game.Shell.Scenes;

/// <summary>What stands behind every menu: the fair, held back by a shade so that the page is easy to read.</summary>
public static class MenuBackdrop
{
    /// <summary>How dark the world is there.</summary>
    public const float Strength = 0.62f;

    public static void Build()
    {
        FairNight.Build();
        AddShade(Strength);
    }

    /// <summary>Darkens the world with all singers, in windows of every shape.</summary>
    public static SpriteRenderer AddShade(float strength, SceneObject? parent = null) =>
        new SceneObject("shade", parent).Add<SpriteRenderer>(shade => (shade.Sprite, shade.DrawSize, shade.Color, shade.Order) =
            (Sprite.Square, new Vector2(40, 24), PaperColors.DeepNight.WithAlpha(strength), DrawingOrders.LaneShade));
}
