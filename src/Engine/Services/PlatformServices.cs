namespace Quadrille.Engine;

/// <summary>What the platform gives to a game beside its window. Each service has a local stand-in that the host or a test may replace.</summary>
/// <remarks>
/// Whether something is ready is answered at once. What happens afterwards is told from the next frame on, never from
/// inside the call: see <see cref="NextFrame"/>.
/// </remarks>
public sealed class PlatformServices
{
    private readonly World world;
    private List<Action> calls = [];
    private List<Action> running = [];

    internal PlatformServices(World world)
    {
        this.world = world;
        Ads = new LocalAds(this, world.Clock, world.Screen);
        Packs = new LocalPacks(this, world.Content, world.Clock);
        Analytics = new LoggedAnalytics(world.Log);
        RemoteValues = new LocalRemoteValues(world.Content, world.Files, world.Clock, world.Log);
    }

    public IAdService Ads { get; set; }

    public IAssetPacks Packs { get; set; }

    public IAnalyticsSink Analytics { get; set; }

    public IRemoteValues RemoteValues { get; set; }

    /// <summary>Where checked links go; nowhere until the host gives a browser.</summary>
    public ILinkOpener? Links { get; set; }

    public IClipboard Clipboard { get; set; } = new OwnClipboard();

    public IKeyboard Keyboard { get; set; } = new AmericanKeyboard();

    /// <summary>Asks servers.</summary>
    public WebClient Web { get; } = new();

    /// <summary>None where several games share a process, as in tests.</summary>
    public ICalm? Calm { get; set; }

    public IHaptics Haptics { get; set; } = new NoHaptics();

    public IStoreReview StoreReview { get; set; } = new NoStoreReview();

    public IGameSignIn SignIn { get; set; } = new NoGameSignIn();

    public IPushMessages PushMessages { get; set; } = new NoPushMessages();

    /// <summary>Opens a web page outside the game. Links come from files and servers, so nothing but http and https passes.</summary>
    /// <returns>False when the link was refused.</returns>
    public bool OpenLink(string address)
    {
        if (!Uri.TryCreate(address, UriKind.Absolute, out var link) || (link.Scheme != Uri.UriSchemeHttp && link.Scheme != Uri.UriSchemeHttps))
        {
            world.Log.Warning($"Only http and https links are opened, not \"{address}\".");
            return false;
        }
        world.Log.Info($"Opens {link}");
        Links?.Open(link);
        return true;
    }

    /// <summary>Runs a call at the beginning of the next frame.</summary>
    public void NextFrame(Action call) => calls.Add(call);

    internal void Step()
    {
        if (calls.Count == 0)
            return;
        (running, calls) = (calls, running);
        for (var i = 0; i < running.Count; i++)
            Run(running[i]);
        running.Clear();
    }

    private void Run(Action call)
    {
        try
        {
            call();
        }
        catch (Exception fault)
        {
            world.Report(fault, "An answer of the platform");
        }
    }
}
