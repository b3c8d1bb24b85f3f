using Quadrille.Engine;

namespace Quadrille.Game.Shell.Ads;

/// <summary>One ad of a kind, loaded ahead. Old ones are not shown but asked for again.</summary>
/// <param name="name">Of the kind, in what is counted.</param>
internal sealed class HeldAd(World world, AdKind kind, string unitId, string name)
{
    private IAd? ad;
    private double requestedAt;

    public bool IsReady => ad is { IsLoaded: true } && !IsExpired;

    private bool IsExpired => world.Clock.RealNow - requestedAt >= GameConstants.ADSAEM * 60;

    /// <summary>Loads another one, unless one is there or on its way that will still do.</summary>
    public void Refresh()
    {
        if (ad != null && !IsExpired)
            return;
        ad?.Drop();
        requestedAt = world.Clock.RealNow;
        var requested = ad = world.Services.Ads.Load(kind, unitId);
        requested.LoadFailed += reason =>
        {
            world.Services.Analytics.SendDesign("Ads:OnAdFailedToLoad:" + name);
            if (ad == requested)
                ad = null;
        };
    }

    /// <summary>Hands the ad out for its one showing and asks for the next; none when there is none to show.</summary>
    public IAd? Take()
    {
        var taken = IsReady ? ad : null;
        if (taken != null)
            ad = null;
        Refresh();
        if (taken == null)
            return null;
        taken.Opened += () => world.Services.Analytics.SendAdShown(kind, unitId);
        taken.ShowFailed += _ => world.Services.Analytics.SendDesign("Ads:OnAdFailedToShow:" + name);
        return taken;
    }
}
