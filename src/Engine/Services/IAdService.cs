namespace Quadrille.Engine;

public enum AdKind
{
    Banner,
    Interstitial,
    Rewarded,
    RewardedInterstitial,
    AppOpen,
}

/// <summary>Where ads come from.</summary>
public interface IAdService
{
    /// <summary>Loudness of the ads against the game, 0 to 1.</summary>
    float Volume { get; set; }

    /// <summary>Gets the service ready; the answer comes in a later frame.</summary>
    void Start(Action onReady);

    /// <summary>Begins to load an ad; its events tell how that went.</summary>
    IAd Load(AdKind kind, string unitId);
}

/// <summary>One ad, from its request to its end. All events come in a later frame than the call that caused them.</summary>
public interface IAd
{
    event Action? Loaded;

    event Action<string>? LoadFailed;

    event Action? Opened;

    event Action<string>? ShowFailed;

    /// <summary>The player has earned the reward; closing follows.</summary>
    event Action? Earned;

    event Action? Closed;

    bool IsLoaded { get; }

    /// <summary>Size in pixels of the screen; a banner's alone matters to the game.</summary>
    System.Numerics.Vector2 Size { get; }

    void Show();

    /// <summary>Takes a banner off the screen until the next <see cref="Show"/>.</summary>
    void Hide();

    /// <summary>Lets go of the ad; no event follows.</summary>
    void Drop();
}
