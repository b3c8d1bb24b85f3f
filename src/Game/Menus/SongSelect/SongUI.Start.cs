using System.Collections;
using Quadrille.Engine;

namespace Quadrille.Game.Menus.SongSelect;

/// <summary>The way from a row into the play.</summary>
public partial class SongUI
{
    /// <summary>What the play button does.</summary>
    public void Play()
    {
        if (song is { } wanted)
            EnsureSongDownloaded(wanted, () => TryStartSong(wanted));
    }

    /// <summary>Goes on once the song is there, if the player still is, too; one that doesn't come is told to the player.</summary>
    protected void EnsureSongDownloaded(Song wanted, Action onReady)
    {
        if (wanted.isIncludeInBuild)
            onReady();
        else
            StartRoutine(Download(wanted, onReady));
    }

    private IEnumerator Download(Song wanted, Action onReady)
    {
        var packs = AssetDeliveryDownload.Instance!;
        SceneLoading.Instance.StartLoading();
        yield return packs.CheckAndDownloadMap(wanted);
        SceneLoading.Instance.EndLoading();
        if (packs.IsLoaded(wanted))
            GoOnHere(onReady);
        else
            ToastManager.Instance?.showToast("Load asset fail, please try again!");
    }

    private void GoOnHere(Action action)
    {
        if (Object.IsAlive() && SceneController.ins is { isSwitchingScene: false })
            action();
    }

    protected void TryStartSong(Song wanted) => NetworkConnectionStatus.GoOnIfConnected(() => GoOnHere(() => LaunchSong(wanted)));

    /// <summary>Starts the play with what the row's selectors say.</summary>
    protected virtual void LaunchSong(Song wanted) => new PlayChoice
    {
        Mode = Choice.Direction == NoteDirection.DOWN_TO_UP ? gameMode.Record.RisingMode!.Value : gameMode,
        Difficulty = Choice.Difficulty,
        IsSwapped = Choice.IsSwapped,
    }.Start(wanted);
}
