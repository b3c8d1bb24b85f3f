namespace Quadrille.Engine;

/// <summary>Stands in for an ad network: a rewarded ad is a short break, an app-open ad closes at once, others are never available.</summary>
public sealed class LocalAds(PlatformServices services, Clock clock) : IAdService
{
    /// <summary>Length of the break that stands in for a rewarded ad.</summary>
    public float BreakSeconds { get; set; } = 5;

    /// <summary>The kinds that can be loaded.</summary>
    public HashSet<AdKind> Available { get; } = [AdKind.Rewarded, AdKind.RewardedInterstitial, AdKind.AppOpen];

    /// <summary>Lets every ad fail at the moment of its showing.</summary>
    public bool ShowingFails { get; set; }

    public float Volume { get; set; } = 1;

    /// <summary>Told when a break begins; whoever shows it offers a button that calls <see cref="AdBreak.Close"/>.</summary>
    public event Action<AdBreak>? BreakStarted;

    public void Start(Action onReady) => services.NextFrame(onReady);

    public IAd Load(AdKind kind, string unitId)
    {
        var ad = new LocalAd(this, kind);
        services.NextFrame(ad.FinishLoading);
        return ad;
    }

    internal void Show(LocalAd ad)
    {
        if (ShowingFails)
        {
            services.NextFrame(ad.FailToShow);
            return;
        }
        services.NextFrame(ad.Open);
        if (ad.Kind is AdKind.Rewarded or AdKind.RewardedInterstitial)
            services.NextFrame(() => StartBreak(ad));
        else if (ad.Kind != AdKind.Banner)
        {
            services.NextFrame(() => ad.Close(isEarned: false));
        }
    }

    private void StartBreak(LocalAd ad)
    {
        var rest = new AdBreak(clock.RealNow + BreakSeconds, BreakSeconds);
        BreakStarted?.Invoke(rest);
        Watch(ad, rest);
    }

    private void Watch(LocalAd ad, AdBreak rest)
    {
        if (rest.IsOver(clock))
            ad.Close(isEarned: !rest.IsClosed);
        else
            services.NextFrame(() => Watch(ad, rest));
    }
}

/// <summary>The break that stands in for a rewarded ad: sitting it out earns the reward, closing it early does not.</summary>
/// <param name="endsAt">In real time.</param>
/// <param name="length">In seconds.</param>
public sealed class AdBreak(double endsAt, float length)
{
    public float Length => length;

    public bool IsClosed { get; private set; }

    public float SecondsLeft(Clock clock) => Math.Max(0, (float)(endsAt - clock.RealNow));

    public bool IsOver(Clock clock) => IsClosed || SecondsLeft(clock) <= 0;

    public void Close() => IsClosed = true;
}
