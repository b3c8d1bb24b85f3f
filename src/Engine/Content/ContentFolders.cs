namespace Quadrille.Engine;

/// <summary>The folders that content is read from, as if they were one.</summary>
internal sealed class ContentFolders
{
    private volatile Mount[] mounts = [];

    /// <param name="folder">A folder on the disk.</param>
    /// <param name="at">The content path at which its files appear, such as "songs/my-pack"; empty for the root.</param>
    public void Add(string folder, string at) => mounts = [.. mounts, new Mount(Path.GetFullPath(folder), at.Trim('/'))];

    /// <summary>The file's place on the disk, or none. Folders that were added earlier win.</summary>
    public string? Find(string path, string ending = "")
    {
        foreach (var mount in mounts)
        {
            if (mount.Locate(path + ending) is { } file && File.Exists(file))
                return file;
        }
        return null;
    }

    /// <summary>Names of the folders directly below one, in alphabetical order.</summary>
    public IEnumerable<string> List(string path) => mounts
        .SelectMany(mount => mount.Locate(path) is { } folder && Directory.Exists(folder) ? Directory.GetDirectories(folder) : [])
        .Concat(mounts.Where(mount => Path.GetDirectoryName(mount.At) == path && mount.At.Length > 0).Select(static mount => mount.At))
        .Select(static folder => Path.GetFileName(folder))
        .Distinct()
        .Order(StringComparer.Ordinal);

    private sealed record Mount(string Folder, string At)
    {
        public string? Locate(string path)
        {
            if (At.Length == 0)
                return Files.Resolve(Folder, path);
            return path.Length > At.Length && path[At.Length] == '/' && path.StartsWith(At, StringComparison.Ordinal)
                ? Files.Resolve(Folder, path[(At.Length + 1)..])
                : null;
        }
    }
}
