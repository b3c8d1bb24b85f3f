using Quadrille.Engine;

namespace Quadrille.Game.Shell.Widgets;

/// <summary>A singer as a picture on a screen, moving to the menu's tune. The top of the head stands where the object was placed.</summary>
public sealed class MenuSinger : Component
{
    private const float HopHeight = 12;

    private readonly Sprite[] poses = new Sprite[2];
    private Image image = null!;
    private float rest;

    /// <summary>Name of the singer's folder.</summary>
    public string Singer { get; set; } = "";

    protected override void OnCreate()
    {
        for (var i = 0; i < poses.Length; i++)
            poses[i] = World.Content.GetSprite($"characters/{Singer}/sheet#idle{i}");
        image = Object.Add<Image>();
        Show(poses[0]);
        rest = Object.Rect.AnchoredPosition.Y - HopHeight - poses[0].Max.Y * poses[0].PixelsPerUnit;
    }

    protected override void OnStep()
    {
        var (beat, pulse) = MenuMusic.ins is { } music ? ((int)music.Beat, music.Pulse) : (0, 0);
        Show(poses[beat & 1]);
        Object.Rect.AnchoredPosition = Object.Rect.AnchoredPosition with { Y = rest + HopHeight * pulse * pulse };
    }

    /// <summary>Keeps the feet in place, whatever the size of the pose.</summary>
    private void Show(Sprite pose)
    {
        if (image.Sprite == pose)
            return;
        image.Sprite = pose;
        image.FitSprite();
        Object.Rect.Pivot = -pose.Min / pose.Size;
    }
}
