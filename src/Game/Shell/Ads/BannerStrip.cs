using Quadrille.Engine;

namespace Quadrille.Game.Shell.Ads;

/// <summary>Stands where an ad network would draw its banner, over every scene.</summary>
public sealed class BannerStrip : Component
{
    private const int Order = 900;

    public static void Show(bool isShown)
    {
        if (Latest<BannerStrip>.Value is { } strip)
            strip.Object.SetActive(isShown);
        else if (isShown)
            Build();
    }

    private static void Build()
    {
        var canvas = Canvas.Make("banner", Order);
        canvas.World.Scenes.Keep(canvas);
        Latest<BannerStrip>.Value = canvas.Add<BannerStrip>();
        var strip = canvas.Child("strip");
        strip.Rect.Stretch(default, new(1, 0), 0, 0, 0, -canvas.Rect.Size.X * 0.13f);
        strip.Add<Image>(static image => image.Color = PaperColors.Paper);
        Paper.Text(strip, "Here a banner would tell you what to buy.", 40, PaperColors.Mauve).Rect.Fill();
    }
}
