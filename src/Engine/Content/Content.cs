using System.Text.Json;

namespace Quadrille.Engine;

/// <summary>Everything the game is given, by path: pictures, sprites, texts, sounds. Paths use "/" and have no ending.</summary>
/// <remarks>
/// What is missing or broken costs one line in the log and gives a placeholder. Things are read once; those that the
/// next scene has no use for are let go.
/// </remarks>
public sealed class Content
{
    private static readonly Sheet Placeholder = Sheet.Read(PictureReader.Placeholder, null);

    private readonly ContentFolders folders = new();
    private readonly World world;
    private readonly Log log;
    private readonly Shelf<Texture> textures;
    private readonly Shelf<Sheet> sheets;
    private readonly Shelf<Sprite> sprites;
    private readonly Shelf<SceneObject> templates;
    private readonly Shelf<AudioClip> clips;
    private readonly HashSet<string> templatesInWork = [];

    internal Content(World world, string? folder)
    {
        this.world = world;
        log = world.Log;
        var pictures = new PictureReader(folders, log);
        textures = new Shelf<Texture>(pictures.Read);
        sheets = new Shelf<Sheet>(path => ReadSheet(path));
        sprites = new Shelf<Sprite>(FindSprite);
        templates = new Shelf<SceneObject>(ReadTemplate);
        clips = new Shelf<AudioClip>(ReadClip);
        if (folder != null)
            AddFolder(folder);
    }

    /// <summary>The components that templates may use. The game adds its own when it starts.</summary>
    public ComponentTypes Components { get; } = new();

    /// <summary>Adds a folder beside the built-in one, such as a map pack. It can't replace what is there already.</summary>
    /// <param name="folder">A folder on the disk.</param>
    /// <param name="at">The content path at which its files appear, such as "songs/my-pack"; empty for the root.</param>
    public void AddFolder(string folder, string at = "") => folders.Add(folder, at);

    /// <summary>A whole picture ("pictures/moon").</summary>
    public Texture GetTexture(string path) => textures.Get(path)!;

    /// <summary>A whole picture, or a named part of a sheet ("characters/corvo/sheet#idle0").</summary>
    public Sprite GetSprite(string path) => sprites.Get(path)!;

    /// <summary>A text file with its ending, or a .json or .txt file without it.</summary>
    public string? GetText(string path)
    {
        var file = folders.Find(path) ?? folders.Find(path, ".json") ?? folders.Find(path, ".txt");
        try
        {
            return file == null ? null : File.ReadAllText(file);
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            Complain($"Text \"{path}\" can't be read: {fault.Message}");
            return null;
        }
    }

    /// <summary>The tree that a template file describes. It never wakes: <c>template.Copy(parent)</c> makes one that does.</summary>
    public SceneObject? GetTemplate(string path) => templates.Get(path);

    /// <summary>A sound; none when it is missing or broken, which every source takes for silence.</summary>
    public AudioClip? GetClip(string path) => clips.Get(path);

    /// <summary>The place of a file on the disk, for readers of their own; none when it is missing.</summary>
    /// <param name="path">A content path.</param>
    /// <param name="endings">The endings it may have, best first; none when the path has its own.</param>
    public string? FindFile(string path, params ReadOnlySpan<string> endings)
    {
        foreach (var ending in endings)
        {
            if (folders.Find(path, ending) is { } file)
                return file;
        }
        return endings.IsEmpty ? folders.Find(path) : null;
    }

    /// <summary>True when there is a picture, text or sound of this path.</summary>
    public bool Exists(string path)
    {
        var mark = path.IndexOf('#');
        return mark < 0
            ? FindFile(path, "", ".png", ".json", ".txt", ".ogg", ".wav", ".mp3") != null
            : FindFile(path[..mark], ".png") != null && sheets.Get(path[..mark])![path[(mark + 1)..]] != null;
    }

    /// <summary>Lets go of everything that no object uses any more.</summary>
    internal void Release()
    {
        templates.Release();
        sprites.Release();
        sheets.Release();
        textures.Release();
        clips.Release();
    }

    internal void Complain(string line) => log.Once(LogLevel.Error, line);

    private Sheet ReadSheet(string path)
    {
        var texture = GetTexture(path);
        try
        {
            return Sheet.Read(texture, GetText(path + ".json"));
        }
        catch (Exception fault) when (fault is JsonException or InvalidOperationException or FormatException or IndexOutOfRangeException)
        {
            Complain($"Sheet \"{path}\" is broken: {fault.Message}");
            return Placeholder;
        }
    }

    private Sprite FindSprite(string path)
    {
        var mark = path.IndexOf('#');
        if (mark < 0)
            return sheets.Get(path)!.Whole;
        var sheet = sheets.Get(path[..mark])!;
        if (sheet[path[(mark + 1)..]] is { } sprite)
            return sprite;
        if (sheet.Whole.Texture != PictureReader.Placeholder)
            Complain($"Sprite \"{path}\" is missing from its sheet.");
        return Placeholder.Whole;
    }

    private AudioClip? ReadClip(string path)
    {
        if (FindFile(path, ".ogg", ".wav", ".mp3") is { } file)
            return AudioClip.Open(path, () => File.OpenRead(file), log);
        Complain($"Sound \"{path}\" is missing.");
        return null;
    }

    private SceneObject? ReadTemplate(string path)
    {
        if (GetText(path + ".json") is not { } text)
        {
            Complain($"Template \"{path}\" is missing.");
            return null;
        }
        try
        {
            if (!templatesInWork.Add(path))
                throw new JsonException("it contains itself.");
            using var document = ContentJson.Parse(text);
            return world.Scenes.BuildTemplate(() => TemplateReader.Read(this, path, document.RootElement));
        }
        catch (JsonException fault)
        {
            Complain($"Template \"{path}\" is broken: {fault.Message}");
            return null;
        }
        finally
        {
            templatesInWork.Remove(path);
        }
    }
}
