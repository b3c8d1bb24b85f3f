namespace Quadrille.Game.Shell.Ads;

/// <summary>Gives something that the player wants for a break, and says so where there is none. While one is pending, and once the screen is being left, presses do nothing.</summary>
public sealed class BreakOffer
{
    public const string NoneNow = "No break just now. Please try again.";
    private const string NotOver = "The break wasn't over, so nothing has changed.";

    private bool isPending;

    /// <param name="onEarned">Called when the break was sat out.</param>
    /// <param name="onNothing">Called when everything stays as it was: there was no break, or the player has closed it early.</param>
    public void Make(Action onEarned, Action? onNothing = null)
    {
        if (isPending || SceneController.ins is { isSwitchingScene: true })
            return;
        isPending = true;
        AdsManager.Instance.ShowRewardedAd(() => End(onEarned), () => GiveUp(NoneNow), () => GiveUp(NotOver));

        void GiveUp(string message)
        {
            ToastManager.Instance?.showToast(message);
            End(onNothing);
        }
    }

    private void End(Action? next)
    {
        isPending = false;
        next?.Invoke();
    }
}
