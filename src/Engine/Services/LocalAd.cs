/*
 * Holds the state of one ad and turns the calls of LocalAds into events. The service queues
 * FinishLoading for the next frame; Show passes the ad back to it, and later frames bring either
 * FailToShow, or Open and, for all but a banner, Close.
 */
using System.Numerics;

namespace Quadrille.Engine;

/// <summary>An ad of the local stand-in.</summary>
internal sealed class LocalAd(LocalAds service, AdKind kind) : IAd
{
    private bool isDropped;

    public event Action? Loaded;

    public event Action<string>? LoadFailed;

    public event Action? Opened;

    public event Action<string>? ShowFailed;

    public event Action? Earned;

    public event Action? Closed;

    public AdKind Kind => kind;

    public bool IsLoaded { get; private set; }

    public Vector2 Size => kind == AdKind.Banner ? service.BannerSize : Vector2.Zero;

    public void Show()
    {
        if (!IsLoaded)
            throw new InvalidOperationException("This ad is not loaded: ask IsLoaded before Show.");
        // A banner stays loaded and can be shown again after Hide; other kinds are used up by one
        // showing.
        IsLoaded = kind == AdKind.Banner;
        service.Show(this);
    }

    public void Hide() => service.ShowBanner(false);

    /// <summary>
    /// Calls that the service has already queued still arrive; the flag keeps them from raising
    /// events.
    /// </summary>
    public void Drop() => isDropped = true;

    internal void FinishLoading()
    {
        if (isDropped)
            return;
        IsLoaded = service.Available.Contains(kind);
        if (IsLoaded)
            Loaded?.Invoke();
        else
            LoadFailed?.Invoke("none available");
    }

    internal void Open()
    {
        if (!isDropped)
            Opened?.Invoke();
    }

    internal void FailToShow()
    {
        if (!isDropped)
            ShowFailed?.Invoke("it could not be shown");
    }

    internal void Close(bool isEarned)
    {
        if (isDropped)
            return;
        if (isEarned)
            Earned?.Invoke();
        Closed?.Invoke();
    }
}
