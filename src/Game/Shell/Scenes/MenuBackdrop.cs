using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Game.Shell.Scenes;

/// <summary>What stands behind every menu: the fair, held back by a shade so that the page is easy to read.</summary>
public static class MenuBackdrop
{
    private const float Strength = 0.62f;

    public static void Build()
    {
        FairNight.Build();
        new SceneObject("shade").Add<SpriteRenderer>(static shade =>
            (shade.Sprite, shade.DrawSize, shade.Color) = (Sprite.Square, new Vector2(24), PaperColors.DeepNight.WithAlpha(Strength)));
    }
}
