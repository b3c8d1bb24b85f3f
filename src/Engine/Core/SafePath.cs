namespace Quadrille.Engine;

/// <summary>Joins a folder with a path that somebody else wrote.</summary>
internal static class SafePath
{
    /// <summary>The full path, or none when it would lie outside the folder.</summary>
    /// <param name="relativePath">With "/" between its parts, on every system.</param>
    public static string? Join(string folder, string relativePath)
    {
        if (relativePath.Length == 0 || relativePath.AsSpan().ContainsAny("\\:\0"))
            return null;
        foreach (var part in relativePath.AsSpan().Split('/'))
        {
            if (relativePath.AsSpan(part) is "" or "." or "..")
                return null;
        }
        return Path.Combine(folder, relativePath);
    }
}
