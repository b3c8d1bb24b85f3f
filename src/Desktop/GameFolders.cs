namespace Quadrille.Desktop;

/// <summary>Where the game's files lie on this computer.</summary>
internal static class GameFolders
{
    /// <summary>What the game remembers about this player. It may not be there yet: the store makes it, or tells the player that it can't.</summary>
    public static string Data => Path.Combine(
        Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify), "Quadrille");

    /// <summary>The content beside the program, or for whoever builds it, the one of the repository around it.</summary>
    public static string? FindContent()
    {
        for (var at = new DirectoryInfo(AppContext.BaseDirectory); at != null; at = at.Parent)
        {
            var content = Path.Combine(at.FullName, "content");
            if (Directory.Exists(Path.Combine(content, "fonts")))
                return content;
        }
        return null;
    }
}
