using Quadrille.Engine;

namespace Quadrille.Game.Menus.SongSelect;

/// <summary>Opening a locked song by coins or by breaks.</summary>
public partial class SongUI
{
    private const float OpeningSeconds = 0.4f;

    private bool isBreakPending;

    public void OnClickUnlockByCoin()
    {
        if (song is not { } wanted)
            return;
        var price = wanted.GetCoinPrice();
        if (CanPay(price))
            EnsureSongDownloaded(wanted, () => Buy(wanted, price));
    }

    public void viewAdsToUnlock()
    {
        if (song is { } wanted && !isBreakPending)
            EnsureSongDownloaded(wanted, () => _viewAdsToUnlock(wanted));
    }

    /// <summary>Offers a break, which counts towards opening the song and plays it once.</summary>
    protected virtual void _viewAdsToUnlock(Song wanted)
    {
        isBreakPending = true;
        AdsManager.Instance.ShowRewardedAd(
            () => OnUnlockAdWatched(wanted),
            () => EndBreak("No ads! Please try again later!"),
            () => EndBreak("You skip ads! Finish ads to unlock song!"));
    }

    private static bool CanPay(int price)
    {
        if (PlayerProgressPrefs.GetCoins() >= price)
            return true;
        ToastManager.Instance?.showToast("Not enough coin to unlock!");
        return false;
    }

    private void Buy(Song wanted, int price)
    {
        // A second press, or another purchase, may have come in between.
        if (PlayerProgressPrefs.IsSongUnlocked(gameMode, wanted) || !CanPay(price))
            return;
        PlayerProgressPrefs.SpendCoins(price);
        Unlock(wanted);
    }

    private void OnUnlockAdWatched(Song wanted)
    {
        isBreakPending = false;
        var id = wanted.id ?? "";
        var watched = PlayerProgressPrefs.GetSongAdsWatched(gameMode, id) + 1;
        PlayerProgressPrefs.SetSongAdsWatched(gameMode, id, watched);
        if (watched >= totalNumAdsToUnlock)
            Unlock(wanted);
        else if (song == wanted)
            SetLockState(isUnlocked: false, totalNumAdsToUnlock - watched);
        TryStartSong(wanted);
        World.Services.Analytics.SendDesign("FreePlay:WatchAds:" + id);
    }

    private void Unlock(Song wanted)
    {
        var id = wanted.id ?? "";
        PlayerProgressPrefs.SetSongUnlocked(gameMode, id, 1);
        GameStatic.ins!.setLastSongsUnlock(id);
        GameStatic.ins!.countTotalNumberSongUnlock();
        if (song == wanted)
            ShowOpening();
        ToastManager.Instance?.showToast("Unlock song success!");
    }

    /// <summary>What the song offers takes the place of its price, so a second press on the price must not reach it.</summary>
    private void ShowOpening()
    {
        SetLockState(isUnlocked: true, adsLeft: 0);
        var offers = unlockGroup.Need<WidgetGroup>();
        (offers.Alpha, offers.TakesTouch) = (0, false);
        offers.FadeTo(1, OpeningSeconds).OnDone(() => offers.TakesTouch = true);
    }

    private void EndBreak(string message)
    {
        isBreakPending = false;
        ToastManager.Instance?.showToast(message);
    }
}
