using System.Collections;
using Quadrille.Engine;

namespace Quadrille.Game.Shell.Utilities;

/// <summary>Files that came from outside. They lie in a folder of their own, where no name of theirs meets the game's files.</summary>
public static class ImageDownloader
{
    private const string Folder = "downloads/";

    private static World World => World.Current;

    public static bool isFileExist(string name) => World.Files.Exists(PathOf(name));

    /// <returns>Empty when there is no such text.</returns>
    public static string loadText(string name) => World.Files.ReadText(PathOf(name)) ?? "";

    public static bool writeText(string name, string text)
    {
        World.Files.WriteWhole(PathOf(name), text);
        return true;
    }

    /// <summary>A picture that was downloaded; none when there is none that can be shown.</summary>
    public static Sprite? loadSprite(string name) =>
        World.Files.ReadBytes(PathOf(name)) is { } data ? Content.ReadPicture(name, data) : null;

    /// <summary>Fetches a file anew. It goes on when the player leaves the screen.</summary>
    /// <param name="type">"image" or "json".</param>
    /// <param name="callback">Called once the file is there, and only then.</param>
    public static void download(string url, string name, string type, Action<bool>? callback) =>
        Routiner.StartRoutine(Download(url, name, type, callback));

    private static IEnumerator Download(string url, string name, string type, Action<bool>? callback)
    {
        var world = World;
        using var exchange = world.Services.Web.Send(new WebRequest(url));
        yield return Wait.Until(() => exchange.IsDone);
        if (!exchange.IsSuccess || (type == "image" && Content.ReadPicture(name, exchange.Data) == null))
        {
            world.Log.Warning($"\"{name}\" can't be downloaded: {exchange.Fault ?? exchange.Status.ToString()}");
            yield break;
        }
        world.Files.WriteWhole(PathOf(name), exchange.Data);
        callback?.Invoke(true);
    }

    /// <summary>Names are made from what servers send: each is one plain file name.</summary>
    private static string PathOf(string name)
    {
        var plain = Uri.EscapeDataString(name.TrimStart('/'));
        // Dots alone are folders.
        return Folder + (plain is "" or ['.', ..] ? "_" : "") + plain;
    }
}
