using Quadrille.Engine;

namespace Quadrille.Game.Menus.Boosts;

/// <summary>An offer that takes itself: after three seconds its break begins, unless it is refused.</summary>
public sealed class RewardFullAutoShow : Component
{
    private const int Seconds = 3;

    [NotCopied] private readonly BreakOffer breakOffer = new();

    /// <summary>Called when the break was sat out.</summary>
    public Action onAutoRun = static () => { };

    /// <summary>Called when the offer ends without a reward, for whatever reason.</summary>
    public Action onSkip = static () => { };
    public TimeCountDown txtCountDown = null!;

    /// <summary>The player has said no to one. Until the game is closed, that is the answer to all.</summary>
    public static bool IsUnwanted => World.Current.State<Refusal>().IsGiven;

    public void Refuse()
    {
        World.State<Refusal>().IsGiven = true;
        Skip();
    }

    protected override void OnEnable()
    {
        txtCountDown.StartRun(Seconds, _ => OnCountDownFinished(), null);
        if (!AdsManager.Instance.IsRewardedInterstitialAdReady())
            Skip();
    }

    private void Skip()
    {
        Object.SetActive(false);
        txtCountDown.Stop();
        onSkip();
    }

    private void OnCountDownFinished()
    {
        Object.SetActive(false);
        breakOffer.Make(onAutoRun, onSkip);
    }

    private sealed class Refusal
    {
        public bool IsGiven;
    }
}
