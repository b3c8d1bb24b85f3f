namespace Quadrille.Engine;

/// <summary>The files that the game keeps for itself, below one folder that no name leads out of.</summary>
/// <remarks>Without a folder of the host's the files stand in a temporary one that is made at the first write and gone with the game.</remarks>
public sealed class Files : IDisposable
{
    /// <summary>Bytes; nothing that the game keeps comes near.</summary>
    private const int LargestFile = 64 << 20;

    private readonly bool isTemporary;
    private readonly Log log;
    private string? folder;

    public Files(string? folder, Log log)
    {
        isTemporary = folder == null;
        this.folder = folder;
        this.log = log;
    }

    public string DataFolder => folder ??= Directory.CreateTempSubdirectory("quadrille-").FullName;

    /// <summary>The full path of a name below a folder, or none when the name would lead out of it.</summary>
    public static string? Resolve(string folder, string relativePath)
    {
        // A colon names a drive or a hidden stream of a file, and "\" separates folders, on some systems only.
        if (relativePath.AsSpan().ContainsAny(':', '\0'))
            return null;
        var root = Path.TrimEndingDirectorySeparator(Path.GetFullPath(folder)) + Path.DirectorySeparatorChar;
        var path = Path.GetFullPath(root + relativePath.Replace('\\', '/'));
        return path.Length > root.Length && path.StartsWith(root, StringComparison.Ordinal) ? path : null;
    }

    /// <summary>Bytes of the file at a full path. Pipes and devices have none, but reading them might never end.</summary>
    public static long LengthOf(string path) => ((FileInfo)(File.ResolveLinkTarget(path, returnFinalTarget: true) ?? new FileInfo(path))).Length;

    public string? Resolve(string relativePath) => Resolve(DataFolder, relativePath);

    public bool Exists(string relativePath) => FindExisting(relativePath) != null;

    /// <summary>The whole file as text (UTF-8, or what its byte-order mark says); none when it is missing or can't be read.</summary>
    public string? ReadText(string relativePath) => ReadBytes(relativePath) is { } bytes ? Decode(bytes) : null;

    public byte[]? ReadBytes(string relativePath)
    {
        if (FindExisting(relativePath) is not { } path)
            return null;
        try
        {
            return ReadWhole(path);
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            log.Warning($"\"{relativePath}\" can't be read: {fault.Message}");
            return null;
        }
    }

    public void WriteWhole(string relativePath, string text) => WriteWhole(relativePath, System.Text.Encoding.UTF8.GetBytes(text));

    /// <summary>Replaces a file in one go: whatever happens on the way leaves the old content or the new, never half.</summary>
    public void WriteWhole(string relativePath, ReadOnlySpan<byte> content) => ReplaceWhole(
        Resolve(relativePath) ?? throw new ArgumentException($"\"{relativePath}\" leads out of the data folder: use a plain name."), content);

    public void Delete(string relativePath)
    {
        if (FindExisting(relativePath) is { } path)
            File.Delete(path);
    }

    public void Dispose()
    {
        if (!isTemporary || folder == null)
            return;
        Directory.Delete(folder, recursive: true);
        folder = null;
    }

    /// <summary>Reads a file at a full path as text.</summary>
    internal static string ReadWholeText(string path) => Decode(ReadWhole(path));

    /// <summary>Where the new content of a file is written before it takes the old one's place.</summary>
    internal static string SecondOf(string path) => path + ".new";

    internal static void ReplaceWhole(string path, ReadOnlySpan<byte> content)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        var second = SecondOf(path);
        using (var stream = new FileStream(second, FileMode.Create, FileAccess.Write, FileShare.None))
        {
            stream.Write(content);
            stream.Flush(flushToDisk: true);
        }
        File.Move(second, path, overwrite: true);
    }

    private static byte[] ReadWhole(string path) => LengthOf(path) switch
    {
        0 => [],
        <= LargestFile => File.ReadAllBytes(path),
        _ => throw new IOException("It is too large."),
    };

    private static string Decode(byte[] bytes)
    {
        using var reader = new StreamReader(new MemoryStream(bytes));
        return reader.ReadToEnd();
    }

    private string? FindExisting(string relativePath) =>
        folder != null && Resolve(folder, relativePath) is { } path && File.Exists(path) ? path : null;
}
