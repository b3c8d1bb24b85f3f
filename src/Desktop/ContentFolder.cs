namespace Quadrille.Desktop;

/// <summary>Finds the folder with songs, pictures and sounds: beside the program, or in the checkout that it was built in.</summary>
internal static class ContentFolder
{
    public static string? Find()
    {
        for (var folder = new DirectoryInfo(AppContext.BaseDirectory); folder != null; folder = folder.Parent)
        {
            var content = Path.Combine(folder.FullName, "content");
            if (Directory.Exists(Path.Combine(content, "fonts")))
                return content;
        }
        return null;
    }
}
