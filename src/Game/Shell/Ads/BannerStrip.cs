/*
 * Draws a paper strip as the banner, built on the first Show(true) and afterwards only switched on
 * and off. Latest holds the one instance, and Show(false) before that builds nothing.
 */
using Quadrille.Engine;

namespace Quadrille.Game.Shell.Ads;

/// <summary>Stands where an ad network would draw its banner, over every scene.</summary>
public sealed class BannerStrip : Component
{
    private const int Order = 900;
    private const float HeightDividedByWidth = 0.13f;

    private UiRect strip = null!;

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
        var strip = canvas.Child("strip");
        strip.Add<Image>(static image => image.Color = PaperColors.Paper);
        Paper.Text(strip, "Here a banner would tell you what to buy.", 40, PaperColors.Mauve).Rect.Fill();
        // The strip is set in the callback because OnEnable calls Fit, which needs it.
        Latest<BannerStrip>.Value = canvas.Add<BannerStrip>(banner => banner.strip = strip.Rect);
    }

    protected override void OnEnable()
    {
        World.Screen.Resized += Fit;
        // Catches up with any resize missed while disabled.
        Fit();
    }

    protected override void OnDisable() => World.Screen.Resized -= Fit;

    /// <summary>
    /// A canvas 1000 units wide gives a strip of 130.
    /// </summary>
    private void Fit() => strip.Stretch(default, new(1, 0), 0, 0, 0, -Object.Rect.Size.X * HeightDividedByWidth);
}
