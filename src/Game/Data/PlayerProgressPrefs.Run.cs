using Quadrille.Engine;

namespace Quadrille.Game.Data;

/// <summary>What counts for one run of the program only.</summary>
public static partial class PlayerProgressPrefs
{
    public const string playerExpKey = "player_exp";

    /// <summary>The gun in use.</summary>
    public static string currentGunId
    {
        get => Run.currentGunId;
        set => Run.currentGunId = value;
    }

    /// <summary>Guns that a break has lent.</summary>
    public static HashSet<string> lentGunIds => Run.lentGunIds;

    /// <summary>The home screen has not been seen yet.</summary>
    public static bool isFirstHomeVisit
    {
        get => Run.isFirstHomeVisit;
        set => Run.isFirstHomeVisit = value;
    }

    /// <summary>The free replay of this run has been offered.</summary>
    public static bool isFreeReplayUsed
    {
        get => Run.isFreeReplayUsed;
        set => Run.isFreeReplayUsed = value;
    }

    /// <summary>The login bonus has opened by itself.</summary>
    public static bool isLoginBonusShown
    {
        get => Run.isLoginBonusShown;
        set => Run.isLoginBonusShown = value;
    }

    private static RunValues Run => World.Current.State<RunValues>();

    private sealed class RunValues
    {
        public readonly HashSet<string> lentGunIds = [];
        public string currentGunId = GetCurrentGunId();
        public bool isFirstHomeVisit = true;
        public bool isFreeReplayUsed;
        public bool isLoginBonusShown;
    }
}
