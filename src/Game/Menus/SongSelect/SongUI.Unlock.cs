using Quadrille.Engine;

namespace Quadrille.Game.Menus.SongSelect;

/// <summary>Opening a locked song by coins or by breaks. Rows that keep a record of their own for it replace the steps that read and write it.</summary>
public partial class SongUI
{
    private const float OpeningSeconds = 0.4f;

    [NotCopied] private readonly BreakOffer breakOffer = new();

    public void OnClickUnlockByCoin()
    {
        if (song is not { } wanted)
            return;
        if (CanPay(wanted))
            EnsureSongDownloaded(wanted, () => Buy(wanted));
    }

    public void viewAdsToUnlock()
    {
        if (song is { } wanted)
            EnsureSongDownloaded(wanted, () => _viewAdsToUnlock(wanted));
    }

    /// <summary>Offers a break, which counts towards opening the song and plays it once.</summary>
    protected virtual void _viewAdsToUnlock(Song wanted) =>
        breakOffer.Make(() => OnUnlockAdWatched(wanted));

    protected virtual bool IsUnlocked(Song wanted) => PlayerProgressPrefs.IsSongUnlocked(gameMode, wanted);

    /// <summary>The player has sat out a break for the song.</summary>
    /// <returns>How many there have been.</returns>
    protected virtual int CountBreak(Song wanted) => SongUnlock.CountBreak(gameMode, wanted);

    protected virtual void KeepUnlocked(Song wanted) => PlayerProgressPrefs.SetSongUnlocked(gameMode, wanted.id, 1);

    private static bool CanPay(Song wanted)
    {
        if (PlayerProgressPrefs.GetCoins() >= wanted.GetCoinPrice())
            return true;
        ToastManager.Refuse("Not enough coin to unlock!");
        return false;
    }

    private void Buy(Song wanted)
    {
        // A second press, or another purchase, may have come in between.
        if (IsUnlocked(wanted) || !CanPay(wanted))
            return;
        SongUnlock.Buy(wanted, () => KeepUnlocked(wanted));
        if (song == wanted)
            ShowOpening();
    }

    private void OnUnlockAdWatched(Song wanted)
    {
        var watched = CountBreak(wanted);
        if (watched >= totalNumAdsToUnlock)
            Unlock(wanted);
        else if (song == wanted)
            SetLockState(isUnlocked: false, totalNumAdsToUnlock - watched);
        TryStartSong(wanted);
    }

    private void Unlock(Song wanted)
    {
        KeepUnlocked(wanted);
        SongUnlock.Celebrate(wanted);
        if (song == wanted)
            ShowOpening();
    }

    /// <summary>What the song offers takes the place of its price, so a second press on the price must not reach it.</summary>
    private void ShowOpening()
    {
        SetLockState(isUnlocked: true, adsLeft: 0);
        var offers = unlockGroup.Need<WidgetGroup>();
        (offers.Alpha, offers.TakesTouch) = (0, false);
        offers.FadeTo(1, OpeningSeconds).OnDone(() => offers.TakesTouch = true);
    }
}
