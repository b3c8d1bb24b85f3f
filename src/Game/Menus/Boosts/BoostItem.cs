using Quadrille.Engine;

namespace Quadrille.Game.Menus.Boosts;

/// <summary>Offers one boost for the next play in exchange for a break.</summary>
public sealed class BoostItem : Component
{
    public BoostType boostType;

    /// <summary>Shown while the boost is taken.</summary>
    public SceneObject? gInUse;

    /// <summary>Shown while the boost can be had for a break.</summary>
    public SceneObject? breakSign;

    /// <summary>Tells the factor; only for those that have one.</summary>
    public Text? txtInfo;

    [NotCopied] private readonly BreakOffer breakOffer = new();

    private static LevelController Level => LevelController.ins!;

    /// <summary>Some modes have no use for some boosts.</summary>
    public static bool IsAvailable(BoostType type) => type switch
    {
        BoostType.LuckyStar => Level.HasLuckyStarBoostItem(),
        BoostType.GhostTap => Level.HasGhostTappingItem(),
        BoostType.Health => Level.gameMode.Record.HasHealth,
        _ => true,
    };

    public void OnBtnClick() => breakOffer.Make(OnActive);

    /// <summary>Takes the boost.</summary>
    public void OnActive()
    {
        Take(boostType);
        ShowState();
    }

    public static void Take(BoostType type)
    {
        BoostFlags.Set(type, true);
        World.Current.Services.Analytics.SendDesign($"BoostItem:{type}:{Level.GetCurrentSong().id}");
    }

    protected override void OnStart()
    {
        Object.SetActive(IsAvailable(boostType));
        txtInfo?.Content = boostType switch
        {
            BoostType.Health => Factor(GameConstants.boostHealthRate),
            BoostType.SpeedDown => Factor(GameConstants.boostSpeedDownRate),
            BoostType.SpeedUp => Factor(GameConstants.boostSpeedUpRate),
            _ => txtInfo.Content,
        };
    }

    protected override void OnEnable() => ShowState();

    private static string Factor(float rate) => $"x{rate}";

    /// <summary>The flag tells the truth, whatever became of the last break.</summary>
    private void ShowState()
    {
        var isTaken = BoostFlags.IsSet(boostType);
        gInUse?.SetActive(isTaken);
        breakSign?.SetActive(!isTaken);
    }
}
