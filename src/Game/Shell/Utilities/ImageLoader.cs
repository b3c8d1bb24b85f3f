using System.Collections;
using Quadrille.Engine;

namespace Quadrille.Game.Shell.Utilities;

/// <summary>Fetches a picture for the image beside it, which stays away until there is one.</summary>
public sealed class ImageLoader : Component
{
    public Image rawImage = null!;

    /// <summary>The address that was asked for last. The picture of an earlier one may come later.</summary>
    private string wanted = "";

    /// <summary>Shows the kept picture at once; only the first time it is fetched.</summary>
    public void LoadFromUrl(string imageUrl, string localFilePath)
    {
        wanted = imageUrl;
        if (imageUrl.Length == 0)
            Object.SetActive(false);
        else if (ImageDownloader.loadSprite(localFilePath) is { } kept)
            Show(imageUrl, kept);
        else
            ImageDownloader.download(imageUrl, localFilePath, "image", _ => Show(imageUrl, ImageDownloader.loadSprite(localFilePath)));
    }

    /// <summary>Goes on while the image is out of sight.</summary>
    public void LoadFromUrlWithoutCache(string imageUrl)
    {
        Object.SetActive(false);
        wanted = imageUrl;
        Routiner.StartRoutine(Fetch(World, imageUrl));
    }

    public void SetBackgroundColor(Color color) => rawImage.Color = color;

    private IEnumerator Fetch(World world, string imageUrl)
    {
        using var exchange = world.Services.Web.Send(new WebRequest(imageUrl));
        yield return Wait.Until(() => exchange.IsDone);
        Show(imageUrl, exchange.IsSuccess ? Content.ReadPicture(imageUrl, exchange.Data) : null);
    }

    private void Show(string imageUrl, Sprite? picture)
    {
        if (!this.IsAlive() || imageUrl != wanted)
            return;
        Object.SetActive(picture != null);
        rawImage.Sprite = picture ?? rawImage.Sprite;
    }
}
