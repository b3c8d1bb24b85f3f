using System.Collections.Concurrent;
using System.Numerics;
using System.Text.Json;

namespace Quadrille.Engine;

/// <summary>Everything the game is given, by path: pictures, sprites, texts, sounds. Paths use "/" and have no ending.</summary>
/// <remarks>
/// What is missing or broken costs one line in the log and gives a placeholder. Things are read once; those that the
/// next scene has no use for are let go.
/// </remarks>
public sealed class Content
{
    private readonly ContentFolders folders = new();
    private readonly World world;
    private readonly Log log;
    private readonly bool readsBehindTheGame;
    private readonly Pictures pictures;
    private readonly Shelf<string, AudioClip> clips;
    private readonly Shelf<string, SceneObject> templates;
    private readonly Shelf<(Type, string), object> records;
    private readonly IShelf[] shelves;
    private readonly HashSet<string> templatesInWork = [];

    internal Content(World world, WorldOptions options)
    {
        this.world = world;
        log = world.Log;
        readsBehindTheGame = options.HasWindow;
        pictures = new Pictures(this, new PictureReader(folders, log));
        clips = new Shelf<string, AudioClip>(ReadClip);
        templates = new Shelf<string, SceneObject>(ReadTemplate);
        records = new Shelf<(Type, string), object>(ReadRecord);
        shelves = [templates, records, clips, .. pictures.Shelves];
        if (options.ContentFolder != null)
            AddFolder(options.ContentFolder);
    }

    /// <summary>The components that templates may use. The game adds its own when it starts.</summary>
    public ComponentTypes Components { get; } = new();

    /// <summary>Pictures that were read ahead. The window takes them to the card, and every scene but the first waits for that.</summary>
    public ConcurrentQueue<Texture> PicturesAhead { get; } = new();

    /// <summary>Adds a folder beside the built-in one, such as a map pack. It can't replace what is there already.</summary>
    /// <param name="folder">A folder on the disk.</param>
    /// <param name="at">The content path at which its files appear, such as "songs/my-pack"; empty for the root.</param>
    public void AddFolder(string folder, string at = "") => folders.Add(folder, at);

    /// <summary>A whole picture ("pictures/moon").</summary>
    public Texture GetTexture(string path) => pictures.GetTexture(path);

    /// <summary>A whole picture, or a named part of a sheet ("characters/corvo/sheet#idle0").</summary>
    public Sprite GetSprite(string path) => pictures.GetSprite(path);

    /// <summary>A PNG or JPEG that came from outside; none when it is none, or too large.</summary>
    public static Sprite? ReadPicture(string name, byte[] data) => ForeignPicture.Read(name, data) is { } picture
        ? new Sprite(name, picture, 0, 0, picture.Width, picture.Height, new Vector2(picture.Width, picture.Height) / 2, Sprite.DefaultPixelsPerUnit)
        : null;

    /// <summary>A text file with its ending, or a .json or .txt file without it.</summary>
    public string? GetText(string path)
    {
        var file = folders.Find(path) ?? folders.Find(path, ".json") ?? folders.Find(path, ".txt");
        try
        {
            return file == null ? null : Files.ReadWholeText(file);
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            Complain($"Text \"{path}\" can't be read: {fault.Message}");
            return null;
        }
    }

    /// <summary>A text to be read when it is needed.</summary>
    public TextAsset GetTextAsset(string path) => new(path, () => GetText(path));

    /// <summary>The tree that a template file describes. It never wakes: <c>template.Copy(parent)</c> makes one that does.</summary>
    public SceneObject? GetTemplate(string path) => templates.Get(path);

    /// <summary>The same tree laid over another template than the one that its file begins with.</summary>
    public SceneObject? GetTemplate(string path, string ground) =>
        ReadJson(path, root => world.Scenes.BuildTemplate(() => TemplateReader.Read(this, path, root, ground)));

    /// <summary>The record that a JSON file holds; everybody gets the same one.</summary>
    public T? GetRecord<T>(string path) where T : class, new() => (T?)GetRecord(typeof(T), path);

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

    /// <summary>Names of the folders directly below a content path.</summary>
    public IEnumerable<string> ListFolders(string path) => folders.List(path);

    /// <summary>True when there is a picture, text or sound of this path.</summary>
    public bool Exists(string path)
    {
        var mark = path.IndexOf('#');
        return mark < 0
            ? FindFile(path, "", ".png", ".json", ".txt", ".ogg", ".wav", ".mp3") != null
            : FindFile(path[..mark], ".png") != null && pictures.HasSprite(path[..mark], path[(mark + 1)..]);
    }

    /// <summary>Reads files before they are needed, beside the running game; for a template, all that it names too.</summary>
    public ContentLoad LoadAhead(IEnumerable<string> paths)
    {
        var wanted = paths.Distinct().ToArray();
        var load = new ContentLoad(wanted.Length);
        var reader = new AheadReader(this, readsBehindTheGame);
        void ReadOne(string path)
        {
            reader.Read(path);
            load.CountOne();
        }
        // Half of the cores, so that the game and its music go on smoothly.
        var limits = new ParallelOptions { MaxDegreeOfParallelism = Math.Max(1, Environment.ProcessorCount / 2) };
        if (readsBehindTheGame)
            Task.Run(() => Parallel.ForEach(wanted, limits, ReadOne));
        else
            Array.ForEach(wanted, ReadOne);
        return load;
    }

    /// <summary>Does work that would hold up a frame, such as opening a large file, beside the running game.</summary>
    public Task<T> ReadAhead<T>(Func<T> read) => readsBehindTheGame ? Task.Run(read) : Task.FromResult(read());

    /// <summary>Lets go of all that nobody uses any more, in the middle of a scene that goes on to something else.</summary>
    public void ReleaseUnused()
    {
        Age();
        ReleaseOld();
    }

    /// <summary>Called when a scene begins to load: what it asks for stays when the present one goes.</summary>
    internal void Age()
    {
        foreach (var shelf in shelves)
            shelf.Age();
    }

    /// <summary>Called when a scene has gone: lets go of what only that one used.</summary>
    internal void ReleaseOld()
    {
        foreach (var shelf in shelves)
            shelf.ReleaseOld();
        // The card's memory hangs on these objects too, of which the collector knows nothing.
        if (readsBehindTheGame)
            GC.Collect(GC.MaxGeneration, GCCollectionMode.Forced, blocking: false);
    }

    internal object? GetRecord(Type type, string path) => records.Get((type, path));

    /// <summary>Says once in the log what is wrong with a file.</summary>
    public void Complain(string line) => log.Once(LogLevel.Error, line);

    private AudioClip? ReadClip(string path)
    {
        if (FindFile(path, ".ogg", ".wav", ".mp3") is { } file)
            return AudioClip.Open(path, () => File.OpenRead(file), log);
        Complain($"Sound \"{path}\" is missing.");
        return null;
    }

    private SceneObject? ReadTemplate(string path)
    {
        if (!templatesInWork.Add(path))
        {
            Complain($"Template \"{path}\" contains itself.");
            return null;
        }
        try
        {
            return ReadJson(path, root => world.Scenes.BuildTemplate(() => TemplateReader.Read(this, path, root)));
        }
        finally
        {
            templatesInWork.Remove(path);
        }
    }

    private object? ReadRecord((Type Type, string Path) wanted) => ReadJson(wanted.Path, root =>
    {
        var made = Activator.CreateInstance(wanted.Type)!;
        ValueReader.For(this, wanted.Path).Fill(made, root, wanted.Type.Name);
        return made;
    });

    private T? ReadJson<T>(string path, Func<JsonElement, T> read) where T : class
    {
        if (GetText(path + ".json") is not { } text)
        {
            Complain($"\"{path}\" is missing from the content.");
            return null;
        }
        try
        {
            using var document = ContentJson.Parse(text);
            return document.RootElement.ValueKind == JsonValueKind.Object
                ? read(document.RootElement)
                : throw new JsonException("it must hold one object, in braces.");
        }
        catch (JsonException fault)
        {
            Complain($"\"{path}\" is broken: {fault.Message}");
            return null;
        }
    }
}
