namespace Quadrille.Game.Shell.Ads;

/// <summary>Offers a break for something that the player wants. While one is pending, further presses do nothing.</summary>
public sealed class BreakOffer
{
    private bool isPending;

    /// <param name="onEarned">Called when the break was sat out.</param>
    /// <param name="whenSkipped">Told to a player who has closed it early.</param>
    /// <param name="whenNone">Told when there is no break to be had.</param>
    public void Make(Action onEarned, string whenSkipped, string whenNone = "No ads! Please try again later!")
    {
        if (isPending)
            return;
        isPending = true;
        AdsManager.Instance.ShowRewardedAd(
            () =>
            {
                isPending = false;
                onEarned();
            },
            () => GiveUp(whenNone),
            () => GiveUp(whenSkipped));
    }

    private void GiveUp(string message)
    {
        isPending = false;
        ToastManager.Instance?.showToast(message);
    }
}
