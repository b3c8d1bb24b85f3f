namespace Quadrille.Engine;

/// <summary>Brings parts of the content that don't come with the game.</summary>
public interface IAssetPacks
{
    bool IsDownloaded(string pack);

    IPackRequest Retrieve(string pack);

    /// <summary>Asks the player whether a pack may come over the mobile network.</summary>
    void ConfirmMobileData(Action<bool> onAnswer);
}

/// <summary>A pack on its way.</summary>
public interface IPackRequest
{
    bool IsDone { get; }

    /// <summary>Why it didn't come, once it is done; none when it did.</summary>
    string? Fault { get; }

    bool WaitsForWiFi { get; }

    /// <summary>0 to 1.</summary>
    float Progress { get; }
}

/// <summary>Packs that lie in the content, each in a folder of its own below "packs/". They are read over some frames, as if they came from afar.</summary>
public sealed class LocalPacks(PlatformServices services, Content content, Clock clock) : IAssetPacks
{
    private const int Frames = 20;

    /// <summary>Lets no pack arrive.</summary>
    public bool Fails { get; set; }

    /// <summary>Packs wait until the player says yes to <see cref="ConfirmMobileData"/>.</summary>
    public bool WaitsForWiFi { get; set; }

    /// <summary>What the player says.</summary>
    public bool AcceptsMobileData { get; set; } = true;

    public bool IsDownloaded(string pack) => content.ListFolders("packs").Contains(pack);

    public IPackRequest Retrieve(string pack) => new Request(this, IsDownloaded(pack) && !Fails, clock.Frame);

    public void ConfirmMobileData(Action<bool> onAnswer) => services.NextFrame(() =>
    {
        WaitsForWiFi &= !AcceptsMobileData;
        onAnswer(AcceptsMobileData);
    });

    private sealed class Request(LocalPacks packs, bool isThere, long beganAt) : IPackRequest
    {
        public bool IsDone => !WaitsForWiFi && Progress >= 1;

        public string? Fault => isThere ? null : "it is not there";

        public bool WaitsForWiFi => packs.WaitsForWiFi;

        public float Progress => Math.Min(1, (packs.Clock.Frame - beganAt) / (float)Frames);
    }

    private Clock Clock => clock;
}
