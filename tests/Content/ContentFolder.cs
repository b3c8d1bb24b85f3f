/*
 * Climbs from the folder of the running tests to the nearest one that holds Quadrille.slnx and
 * takes its content folder; without such a parent it throws.
 */
namespace Quadrille.Tests.Content;

/// <summary>The game's own content folder, found above the running tests.</summary>
internal static class ContentFolder
{
    public static string Path { get; } = Find(new DirectoryInfo(AppContext.BaseDirectory));

    private static string Find(DirectoryInfo? folder)
    {
        // System.IO.Path is written out because the property Path hides the class here.
        while (folder != null && !File.Exists(System.IO.Path.Combine(folder.FullName, "Quadrille.slnx")))
            folder = folder.Parent;
        return System.IO.Path.Combine(folder?.FullName ?? throw new InvalidOperationException("Run the tests from inside the repository."), "content");
    }
}
