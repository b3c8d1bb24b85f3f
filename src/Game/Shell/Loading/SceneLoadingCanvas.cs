/*
 * Builds the canvas of the scene curtain in code: a starry night behind, and a hopping coin with a
 * text in front. Make returns the finished overlay with its fields filled but both panels off;
 * SceneLoading.StartLoading turns them on and picks the coin's picture.
 */
using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Game.Shell.Loading;

/// <summary>How the curtain between two scenes looks: a lane coin that hops over the night.</summary>
internal static class SceneLoadingCanvas
{
    /// <summary>The overlay never shows the last one.</summary>
    private static readonly string[] Coins = ["moon", "drop", "star", "flame", "moon"];

    public static SceneLoading Make()
    {
        var canvas = Canvas.Make("SceneLoadingCanvas", CanvasOrder.SceneLoading);
        // The next scene ends the loading, so the canvas has to outlast the one in which it was
        // made.
        World.Current.Scenes.Keep(canvas);
        var bg = canvas.Child("bg", night =>
        {
            night.Rect.Fill(-Paper.Beside, 0, -Paper.Beside, 0);
            night.Add<Image>(image => (image.Color, image.TakesTouch) = (PaperColors.DeepNight, true));
            AddStars(night);
        });
        var content = canvas.Child("content", content => content.Rect.Fill());
        var coin = content.Child("coin", coin =>
        {
            // Placed before CoinHop is added, because that takes the height it finds when created
            // as its ground: here 120, from which it rises to 210.
            coin.Rect.Place(new Vector2(0.5f), new Vector2(0, 120), new Vector2(388));
            coin.Add<Image>();
            coin.Add<CoinHop>();
        });
        var text = Paper.Title(content, "", 88);
        text.FitBox = true;
        text.Rect.Place(new Vector2(0.5f), new Vector2(0, -250), new Vector2(940, 140));
        // StartLoading takes an active background for a curtain that is already up and skips the
        // fade, so a new one must begin switched off.
        bg.SetActive(false);
        content.SetActive(false);
        return canvas.Add<SceneLoading>(loading =>
        {
            (loading.bg, loading.content, loading.loadingText) = (bg, content, text);
            loading.panels = canvas.Add<WidgetGroup>();
            loading.loadingImage = coin.Need<Image>();
            loading.loadingSprites = [.. Coins.Select(name => canvas.World.Content.GetSprite($"pictures/loading#{name}"))];
        });
    }

    private static void AddStars(SceneObject night)
    {
        // The fixed seed strews the same stars each time, and leaves the random numbers of the
        // world untouched.
        var random = new Random(4);
        for (var i = 0; i < 300; i++)
        {
            var star = night.Child("star");
            star.Rect.Place(new Vector2(random.NextSingle(), random.NextSingle()), Vector2.Zero, new Vector2(random.Next(5, 11)));
            star.Add<RoundBox>(box => box.Color = PaperColors.Paper.WithAlpha(0.25f + random.NextSingle() / 2));
        }
    }
}
