/*
 * Builds the three calls to the banner function and hands each to SendRequest of the base class,
 * which runs it as a routine on the owner, or drops it while the cloud is off. Fetching passes its
 * two callbacks along. The two reports pass none, so a successful answer goes unread and a failure
 * ends as a warning in the log.
 */
using Quadrille.Engine;

namespace Quadrille.Game.Shell.Backend;

/// <summary>Fetches the game's own banners and tells which were seen and pressed.</summary>
public interface IAdsBannerClient : ICloudFunctionClient
{
    void GetAdsBanners(Action<CloudAdsBannerCollection> onSuccess, Action onFailed);

    void OnAdsBannerClicked(OnAdsBannerClickedRequest request);

    void OnAdsBannerViewed(OnAdsBannerViewedRequest request);
}

public sealed class OnAdsBannerClickedRequest : IWireRecord
{
    public string bannerId = "";
    public string gamePackageId = Device.PackageId;
    public string os = "android";
}

public sealed class OnAdsBannerViewedRequest : IWireRecord
{
    /// <summary>Separated by commas.</summary>
    public string rawBannerIds = "";
    public string gamePackageId = Device.PackageId;
    public string os = "android";
}

/// <inheritdoc cref="IAdsBannerClient"/>
public sealed class AdsBannerClient(Component owner) : CloudFunctionClient(owner, "/adsBanners"), IAdsBannerClient
{
    protected override string AccessToken => ServiceSettings.Current.cloudToken;

    public void GetAdsBanners(Action<CloudAdsBannerCollection> onSuccess, Action onFailed) =>
        SendRequest(() => Runner.Get(BaseUrl, Headers, [new("gamePackageId", Device.PackageId), new("os", "android")]), onSuccess, onFailed);

    public void OnAdsBannerClicked(OnAdsBannerClickedRequest request) =>
        SendRequest<GeneralResponse>(() => Runner.Post(BaseUrl + "/click", request, Headers));

    public void OnAdsBannerViewed(OnAdsBannerViewedRequest request)
    {
        // Written before SendRequest looks at the cloud switch, so the line appears in the log
        // even when nothing is sent.
        World.Current.Log.Info("VIEW: " + GeneralUtils.ToJson(request));
        SendRequest<GeneralResponse>(() => Runner.Post(BaseUrl + "/view", request, Headers));
    }
}
