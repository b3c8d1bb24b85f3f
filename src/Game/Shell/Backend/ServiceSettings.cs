using Quadrille.Engine;

namespace Quadrille.Game.Shell.Backend;

/// <summary>Where the game's services are and what opens them. All are empty until a file in the data folder says otherwise; what has no address is not asked and not shown.</summary>
/// <remarks>They stay out of the key-value store and of the log.</remarks>
public sealed class ServiceSettings
{
    public const string FileName = "services.json";

    /// <summary>Scheme and host of the three cloud functions.</summary>
    public string cloudOrigin = "";

    /// <summary>Opens banners and leaderboard.</summary>
    public string cloudToken = "";

    /// <summary>Opens customer support.</summary>
    public string supportToken = "";

    /// <summary>Domain of the older game service, its key, and the name and secret of its credential.</summary>
    public string gameServiceDomain = "";
    public string gameServiceKey = "";
    public string gameServiceCredential = "SS";
    public string gameServiceSecret = "";

    /// <summary>Keeps prepared answers of the game service as files.</summary>
    public string backupAddress = "";

    /// <summary>Tells in which country a device is.</summary>
    public string countryAddress = "";

    /// <summary>Answers whoever has a network.</summary>
    public string checkAddress = "";

    /// <summary>Tells the time, for banners that change by the day.</summary>
    public string timeAddress = "";

    /// <summary>Counts how often a banner was seen and pressed.</summary>
    public string counterAddress = "";

    public static ServiceSettings Current => World.Current.State<Slot>().Settings ??= Read(World.Current);

    /// <summary>Breaks between scenes and a banner come up, too, in place of rewarded breaks alone.</summary>
    public bool offersAllAds;

    /// <summary>The cloud functions can be asked and are switched on.</summary>
    public static bool IsCloudOn => GameConstants.ISCLLAPI > 0 && Current.cloudOrigin.Length > 0;

    private static ServiceSettings Read(World world)
    {
        if (world.Files.ReadText(FileName) is not { } text)
            return new ServiceSettings();
        if (GeneralUtils.FromJson<ServiceSettings>(text) is { } settings)
            return settings;
        world.Log.Error($"{FileName} can't be read: the game plays without its services.");
        return new ServiceSettings();
    }

    private sealed class Slot
    {
        public ServiceSettings? Settings;
    }
}
