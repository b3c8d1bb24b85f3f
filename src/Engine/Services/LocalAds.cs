namespace Quadrille.Engine;

/// <summary>Stands in for an ad network: a rewarded ad is a short break, an app-open ad closes at once, others are never available until <see cref="OffersAll"/>.</summary>
public sealed class LocalAds(PlatformServices services, Clock clock, Screen screen) : IAdService
{
    /// <summary>Length of the break that stands in for a rewarded ad.</summary>
    public float BreakSeconds { get; set; } = 5;

    /// <summary>The kinds that can be loaded.</summary>
    public HashSet<AdKind> Available { get; } = [AdKind.Rewarded, AdKind.RewardedInterstitial, AdKind.AppOpen];

    /// <summary>There are ads of every kind, and all but the banner fill the screen for a while.</summary>
    public bool OffersAll
    {
        get;
        set
        {
            field = value;
            if (value)
                Available.UnionWith([AdKind.Interstitial, AdKind.Banner]);
        }
    }

    /// <summary>Pixels that a banner takes.</summary>
    internal System.Numerics.Vector2 BannerSize => new(screen.Width, screen.Width * 0.13f);

    /// <summary>Lets every ad fail at the moment of its showing.</summary>
    public bool ShowingFails { get; set; }

    public float Volume { get; set; } = 1;

    /// <summary>Told when a break begins; whoever shows it offers a button that calls <see cref="AdBreak.Close"/>.</summary>
    public event Action<AdBreak>? BreakStarted;

    /// <summary>Told whether there is a banner at the lower edge.</summary>
    public event Action<bool>? BannerChanged;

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
        if (ad.Kind == AdKind.Banner)
            ShowBanner(true);
        else if (IsRewarded(ad) || OffersAll)
            services.NextFrame(() => StartBreak(ad));
        else
            services.NextFrame(() => ad.Close(isEarned: false));
    }

    internal void ShowBanner(bool isShown) => BannerChanged?.Invoke(isShown);

    private static bool IsRewarded(LocalAd ad) => ad.Kind is AdKind.Rewarded or AdKind.RewardedInterstitial;

    private void StartBreak(LocalAd ad)
    {
        var rest = new AdBreak(clock.RealNow + BreakSeconds, BreakSeconds, IsRewarded(ad));
        BreakStarted?.Invoke(rest);
        Watch(ad, rest);
    }

    private void Watch(LocalAd ad, AdBreak rest)
    {
        if (rest.IsOver(clock))
            ad.Close(isEarned: rest.HasReward && !rest.IsClosed);
        else
            services.NextFrame(() => Watch(ad, rest));
    }
}

/// <summary>The break that stands in for a rewarded ad: sitting it out earns the reward, closing it early does not.</summary>
/// <param name="endsAt">In real time.</param>
/// <param name="length">In seconds.</param>
/// <param name="hasReward">Sitting it out is worth something.</param>
public sealed class AdBreak(double endsAt, float length, bool hasReward)
{
    public bool HasReward => hasReward;

    public float Length => length;

    public bool IsClosed { get; private set; }

    public float SecondsLeft(Clock clock) => Math.Max(0, (float)(endsAt - clock.RealNow));

    public bool IsOver(Clock clock) => IsClosed || SecondsLeft(clock) <= 0;

    public void Close() => IsClosed = true;
}
