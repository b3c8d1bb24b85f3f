using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Game.Menus.ModeSelect;

/// <summary>A singer as a picture on a screen, moving to the menu's tune.</summary>
public sealed class StallKeeper : Component
{
    private const float HopHeight = 12;

    private readonly Sprite[] poses = new Sprite[2];
    private Image image = null!;
    private float rest;

    /// <summary>The singer's sheet.</summary>
    public string Sheet { get; set; } = "";

    protected override void OnCreate()
    {
        for (var i = 0; i < poses.Length; i++)
            poses[i] = World.Content.GetSprite($"{Sheet}#idle{i}");
        image = Object.Add<Image>();
        Show(poses[0]);
    }

    protected override void OnStart() => rest = Object.Rect.AnchoredPosition.Y;

    protected override void OnStep()
    {
        if (MenuMusic.ins is not { } music)
            return;
        Show(poses[(int)music.Beat & 1]);
        Object.Rect.AnchoredPosition = Object.Rect.AnchoredPosition with { Y = rest + HopHeight * music.Pulse * music.Pulse };
    }

    /// <summary>Keeps the feet in place, whatever the size of the pose.</summary>
    private void Show(Sprite pose)
    {
        if (image.Sprite == pose)
            return;
        image.Sprite = pose;
        image.FitSprite();
        Object.Rect.Pivot = new Vector2(pose.Pivot.X / pose.Width, 1 - pose.Pivot.Y / pose.Height);
    }
}
