namespace Quadrille.Engine;

/// <summary>The typefaces of the game.</summary>
public sealed class Fonts
{
    private readonly World world = World.Current;
    private readonly GlyphAtlas atlas = new();
    private Font? title;
    private Font? body;
    private Font? standIn;
    private long tidiedFrame;

    /// <summary>For the one title of a screen, rating words and large buttons.</summary>
    public static Font Title => Shelf.title ??= Shelf.Open("fonts/Bungee-Regular", 1.25f);

    /// <summary>For everything else.</summary>
    public static Font Body => Shelf.body ??= Shelf.Open("fonts/Baloo2-Bold", 1.35f);

    /// <summary>The typeface that a template calls "Title" or "Body".</summary>
    public static Font Find(string name) => name switch
    {
        nameof(Title) => Title,
        nameof(Body) => Body,
        _ => throw new FormatException($"there is no font \"{name}\", only {nameof(Title)} and {nameof(Body)}"),
    };

    internal GlyphAtlas Atlas
    {
        get
        {
            // The frame before has been drawn, so pictures that it used may go.
            if (tidiedFrame != world.Clock.Frame)
                atlas.Tidy();
            tidiedFrame = world.Clock.Frame;
            return atlas;
        }
    }

    internal static Fonts Shelf => World.Current.State<Fonts>();

    private Font StandIn => standIn ??= OpenStandIn();

    /// <param name="lineHeight">Room for two marks above a capital letter, as Vietnamese has them.</param>
    private Font Open(string path, float lineHeight)
    {
        try
        {
            if (world.Content.FindFile(path, ".ttf") is { } file)
                return new Font(path, new FontFile(File.ReadAllBytes(file)), lineHeight);
            world.Log.Warning($"Font \"{path}\" is missing; another one stands in.");
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException or InvalidDataException)
        {
            world.Log.Error($"Font \"{path}\" is broken ({fault.Message}); another one stands in.");
        }
        return StandIn;
    }

    private static Font OpenStandIn()
    {
        using var stream = typeof(Fonts).Assembly.GetManifestResourceStream("stand-in.ttf")!;
        var data = new byte[stream.Length];
        stream.ReadExactly(data);
        return new Font("stand-in", new FontFile(data), 1.35f);
    }
}
