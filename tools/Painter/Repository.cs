/*
 * Climbs from the folder of the running program through its parents until one holds
 * Quadrille.slnx, and keeps that folder's full path as the root.
 */
namespace Quadrille.Painter;

/// <summary>Finds the repository above the running program.</summary>
internal static class Repository
{
    public static string Root { get; } = Find(AppContext.BaseDirectory);

    private static string Find(string folder)
    {
        for (DirectoryInfo? at = new(folder); at is not null; at = at.Parent)
        {
            if (File.Exists(Path.Combine(at.FullName, "Quadrille.slnx")))
                return at.FullName;
        }
        throw new ArtException("The painter must run from inside the repository.");
    }
}
