using System.Globalization;
using System.Text.Json.Serialization;
using Quadrille.Engine;

namespace Quadrille.Game.Data.Repositories;

/// <summary>The game's own banners as the banner service sends them and as the store keeps them. Field names are the members of the JSON.</summary>
public class CloudAdsBannerCollection : IWireRecord
{
    [JsonRequired]
    public RawCloudAdsBanner[] banners = [];
    public string[] bannerOrders = [];

    /// <summary>When the list was made, in a form that no language changes.</summary>
    public string savedDate = GeneralUtils.TicksToText(DateTime.Now);

    [JsonIgnore]
    public bool IsWhole => banners != null && Array.TrueForAll(banners, static banner => banner != null);

    /// <summary>Whether it is time to ask the service again.</summary>
    [JsonIgnore]
    public virtual bool Expired
    {
        get
        {
            if (string.IsNullOrEmpty(savedDate))
                return false;
            if (DateTime.TryParse(savedDate, CultureInfo.InvariantCulture, out var saved))
                return DateTime.Now - saved >= TimeSpan.FromHours(GameConstants.CLADSBNHRS);
            World.Current.Log.Error("Invalid parse date");
            return true;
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
