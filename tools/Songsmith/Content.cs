/*
 * Searches upwards from the current directory, and then from the program's own, for the first
 * folder that holds content/songs. All other paths are built on that result.
 */
namespace Quadrille.Songsmith;

/// <summary>Finds the content folder from wherever the tool is started.</summary>
public static class Content
{
    /// <summary>
    /// Searched for only once, so a later change of directory has no effect. If nothing is found,
    /// the exception arrives wrapped in a TypeInitializationException.
    /// </summary>
    public static string Folder { get; } = Find();

    public static string PathOf(params string[] parts) => Path.Combine([Folder, .. parts]);

    /// <summary>Score files of the named songs, or of all.</summary>
    public static IEnumerable<string> FindScores(string[] names)
    {
        var scores = Directory.GetFiles(PathOf("songs"), "*.score", SearchOption.AllDirectories);
        // The file system promises no order; an ordinal sort gives the same one under any culture.
        Array.Sort(scores, StringComparer.Ordinal);
        // As the method has no yield, an unknown name throws at the call itself, not when the
        // result is read.
        foreach (var name in names)
            if (!Array.Exists(scores, path => Path.GetFileNameWithoutExtension(path) == name))
                throw new FileNotFoundException($"There is no content/songs/{name}/{name}.score.");
        return scores.Where(path => names.Length == 0 || names.Contains(Path.GetFileNameWithoutExtension(path)));
    }

    private static string Find()
    {
        foreach (var start in new[] { Directory.GetCurrentDirectory(), AppContext.BaseDirectory })
            for (var folder = new DirectoryInfo(start); folder != null; folder = folder.Parent)
                if (Directory.Exists(Path.Combine(folder.FullName, "content", "songs")))
                    return Path.Combine(folder.FullName, "content");
        throw new DirectoryNotFoundException("No folder \"content/songs\" here or above. Start the tool inside the project.");
    }
}
