/*
 * Take and Decline share one guard, isAnswered, and both end in GoOn, which hides the offer and
 * tells the result controller to let the replay begin. Take gets there only through the first ad
 * callback, after TakeBoost has set the flag for the chosen type.
 */
using Quadrille.Engine;

namespace Quadrille.Game.Menus.Results;

/// <summary>Offers a boost after a loss: a break earns it, and either answer leads into the song.</summary>
public sealed class BoostOffer : Component
{
    public BoostType type;

    /// <summary>
    /// Set before the ad is asked for, so a second press on either answer returns at once. The
    /// other two ad callbacks clear it, leaving the offer open for another answer.
    /// </summary>
    private bool isAnswered;

    public void Take()
    {
        if (isAnswered)
            return;
        isAnswered = true;
        AdsManager.Instance.ShowRewardedAd(
            () =>
            {
                TakeBoost();
                GoOn();
            },
            () =>
            {
                ToastManager.Instance?.showToast("No ads! Please try again later!");
                isAnswered = false;
            },
            () => isAnswered = false);
    }

    public void Decline()
    {
        if (isAnswered)
            return;
        isAnswered = true;
        GoOn();
    }

    private void TakeBoost()
    {
        switch (type)
        {
            case BoostType.Health:
                BoostFlags.Health = true;
                break;
            case BoostType.GhostTap:
                BoostFlags.GhostTap = true;
                break;
            case BoostType.LuckyStar:
                BoostFlags.LuckyStar = true;
                break;
        }
    }

    private void GoOn()
    {
        Object.SetActive(false);
        GameResultSceneController.ins!.AllowActiveScene();
    }
}
