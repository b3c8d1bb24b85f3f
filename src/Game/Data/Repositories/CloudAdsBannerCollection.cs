using System.Globalization;
using System.Text.Json.Serialization;

namespace Quadrille.Game.Data.Repositories;

/// <summary>The game's own banners as the banner service sends them and as the store keeps them. Field names are the members of the JSON.</summary>
public class CloudAdsBannerCollection : IWireRecord
{
    [JsonRequired]
    public RawCloudAdsBanner[] banners = [];
    public string[] bannerOrders = [];

    /// <summary>When the list was made, in a form that no language changes.</summary>
    public string savedDate = GeneralUtils.TicksToText(GameClock.Now);

    /// <summary>The service from which the list came: its pictures may be nowhere else.</summary>
    public string origin = "";

    [JsonIgnore]
    public bool IsWhole => banners != null && Array.TrueForAll(banners, static banner => banner != null);

    /// <summary>Whether it is time to ask the service again.</summary>
    [JsonIgnore]
    public virtual bool Expired
    {
        get
        {
            if (!DateTime.TryParse(savedDate, CultureInfo.InvariantCulture, out var saved))
                return true;
            // A clock that was put right can leave a date to come.
            var age = GameClock.Now - saved;
            return age < TimeSpan.Zero || age >= TimeSpan.FromHours(GameConstants.CLADSBNHRS);
        }
    }
}

/// <summary>Stands for a list that nobody has kept.</summary>
public sealed class CloudAdsBannerCollectionEx : CloudAdsBannerCollection
{
    public override bool Expired => true;
}

/// <summary>One banner, as it is sent and kept.</summary>
public sealed class RawCloudAdsBanner
{
    public string id = "";
    public string adsId = "";
    public string text = "";
    public string url = "";
    public string bgUrl = "";
    public string imageUrl = "";
    public string[] gamePackageIds = [];
    public string gameVersion = "";
}
