using System.Globalization;

namespace Quadrille.Game.Meta.Login;

/// <summary>One day of a campaign.</summary>
public sealed class LoginBonusDayMaster
{
    /// <summary>Login days that the player needs for it.</summary>
    public int day;

    /// <summary>Empty for "Day" and the number.</summary>
    public string dayText = "";
    public List<RewardData> rewards = [];

    /// <summary>Path of the picture that hangs below the day's lantern; empty for none.</summary>
    public string iconReward = "";
}

/// <summary>Gives something for each day on which the player comes by, while it runs.</summary>
public sealed class LoginBonusMaster
{
    /// <summary>Stands in saved games.</summary>
    public string id = "";
    public List<LoginBonusDayMaster> days = [];

    /// <summary>A date with or without a time of day, such as "2027-01-31"; empty for a campaign that has always run.</summary>
    public string startTime = "";

    /// <summary>The first moment after the campaign; empty for one that doesn't end.</summary>
    public string endTime = "";

    public bool HasRewardToClaim => days.Exists(CanClaim);

    public bool CanClaim(LoginBonusDayMaster day) =>
        PlayerProgressPrefs.GetLoginDay(id) >= day.day && !PlayerProgressPrefs.IsLoginRewardClaimed(id, day.day);

    /// <summary>Nothing is left to come for.</summary>
    public bool IsOver => days.TrueForAll(day => PlayerProgressPrefs.IsLoginRewardClaimed(id, day.day));

    /// <exception cref="FormatException">A date can't be read.</exception>
    public bool IsCurrent(DateTime now) =>
        (startTime.Length == 0 || Read(startTime) <= now) && (endTime.Length == 0 || Read(endTime) > now);

    private static DateTime Read(string text) => DateTime.Parse(text, CultureInfo.InvariantCulture);
}
