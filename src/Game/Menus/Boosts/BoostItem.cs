using Quadrille.Engine;

namespace Quadrille.Game.Menus.Boosts;

/// <summary>Offers one boost for the next play in exchange for a break.</summary>
public sealed class BoostItem : Component
{
    public BoostType boostType;

    /// <summary>Shown while the boost is on.</summary>
    public SceneObject? gInUse;

    /// <summary>Shown while the boost can be had for a break.</summary>
    public SceneObject? breakSign;

    /// <summary>Shown once it is paid for: now it can be switched.</summary>
    public SceneObject? switchSign;

    /// <summary>Tells the factor; only for those that have one.</summary>
    public Text? txtInfo;

    [NotCopied] private readonly BreakOffer breakOffer = new();

    private static LevelController Level => LevelController.ins!;

    /// <summary>One that is paid for goes off and on as the player likes.</summary>
    public void OnBtnClick()
    {
        if (!TakenBoosts.Has(boostType))
        {
            breakOffer.Make(OnActive);
            return;
        }
        TakenBoosts.Switch(boostType);
        ShowState();
    }

    /// <summary>Takes the boost.</summary>
    public void OnActive()
    {
        Take(boostType);
        ShowState();
    }

    public static void Take(BoostType type)
    {
        TakenBoosts.Add(type);
        World.Current.Services.Analytics.SendDesign($"BoostItem:{type}:{Level.GetCurrentSong().id}");
    }

    protected override void OnStart()
    {
        Object.SetActive(Level.HasBoost(boostType));
        txtInfo?.Content = boostType switch
        {
            BoostType.Health => Factor(GameConstants.boostHealthRate),
            BoostType.SpeedDown => Factor(GameConstants.boostSpeedDownRate),
            BoostType.SpeedUp => Factor(GameConstants.boostSpeedUpRate),
            _ => txtInfo.Content,
        };
    }

    protected override void OnEnable() => ShowState();

    private static string Factor(float rate) => $"×{rate}";

    /// <summary>The flag tells the truth, whatever became of the last break.</summary>
    private void ShowState()
    {
        gInUse?.SetActive(TakenBoosts.IsOn(boostType));
        breakSign?.SetActive(!TakenBoosts.Has(boostType));
        switchSign?.SetActive(TakenBoosts.Has(boostType));
    }
}
