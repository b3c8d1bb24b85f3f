using Quadrille.Engine;

namespace Quadrille.Game.Menus.SongSelect;

/// <summary>Opening a locked song by coins or by breaks.</summary>
public partial class SongUI
{
    private const float OpeningSeconds = 0.4f;

    [NotCopied] private readonly BreakOffer breakOffer = new();

    public void OnClickUnlockByCoin()
    {
        if (song is { } wanted && Purse.HasFor(wanted.GetCoinPrice()))
            EnsureSongDownloaded(wanted, () => Buy(wanted));
    }

    /// <summary>Offers a break, which counts towards opening the song and plays it once.</summary>
    public void viewAdsToUnlock()
    {
        if (song is not { } wanted)
            return;
        var choice = Choice;
        EnsureSongDownloaded(wanted, () => breakOffer.Make(() => OnUnlockAdWatched(wanted, choice)));
    }

    protected virtual void CountBreak(Song wanted) => SongUnlock.CountBreak(gameMode, wanted);

    private void Buy(Song wanted)
    {
        if (SongUnlock.Buy(wanted) && song == wanted)
            ShowOpening();
    }

    private void OnUnlockAdWatched(Song wanted, SongChoice choice)
    {
        CountBreak(wanted);
        if (song == wanted)
            ShowOpening();
        TryStartSong(wanted, choice);
    }

    /// <summary>What the song offers takes the place of its price, so a second press on the price must not reach it.</summary>
    private void ShowOpening()
    {
        ShowLock();
        var offers = unlockGroup.Need<WidgetGroup>();
        (offers.Alpha, offers.TakesTouch) = (0, false);
        offers.FadeTo(1, OpeningSeconds).OnDone(() => offers.TakesTouch = true);
    }
}
