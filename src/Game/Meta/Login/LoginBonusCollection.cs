using Quadrille.Engine;

namespace Quadrille.Game.Meta.Login;

/// <summary>All campaigns. Of several that run at once the first one counts.</summary>
public sealed class LoginBonusCollection
{
    public List<LoginBonusMaster> listLoginBonusMasters = [];

    /// <summary>The game's own campaigns. No day gives what an event or an achievement gives.</summary>
    public static LoginBonusCollection Make() => new()
    {
        listLoginBonusMasters =
        [
            new LoginBonusMaster
            {
                id = "seven-lanterns",
                days =
                [
                    Day(1, RewardType.UNLOCK_NOTE, "gingerbread", "notes/gingerbread/sheet#icon"),
                    Day(2, RewardType.UNLOCK_BACKGROUND, "moth-to-a-lamp", "pictures/places#moth"),
                    Day(3, RewardType.UNLOCK_BACKGROUND, "tutorial", "pictures/places#lantern-yard"),
                    Day(4, RewardType.UNLOCK_NOTE, "sugar-glass", "notes/sugar-glass/sheet#icon"),
                    Day(5, RewardType.UNLOCK_BACKGROUND, "seven-teeth", "pictures/places#clockwork"),
                    Day(6, RewardType.UNLOCK_BACKGROUND, "dust-on-a-wing", "pictures/places#glasshouse"),
                    Day(7, RewardType.UNLOCK_CHARACTER_BF, "bf-kite", "characters/bf-kite/sheet#idle0"),
                ],
            },
        ],
    };

    /// <summary>The campaigns that run now. One whose dates can't be read is left out.</summary>
    public List<LoginBonusMaster> GetCurrentLoginBonusMaster()
    {
        var now = GameClock.Now;
        return listLoginBonusMasters.FindAll(campaign =>
        {
            try
            {
                return campaign.IsCurrent(now);
            }
            catch (FormatException fault)
            {
                World.Current.Log.Error($"Login days \"{campaign.id}\" are left out: {fault.Message}");
                return false;
            }
        });
    }

    private static LoginBonusDayMaster Day(int day, RewardType type, string prize, string icon) => new()
    {
        day = day,
        rewards = [new RewardData($"login-{day}", type, 1) { specialRewardId = prize }],
        iconReward = icon,
    };
}
