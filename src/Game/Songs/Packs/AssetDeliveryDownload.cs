using System.Collections;
using Quadrille.Engine;

namespace Quadrille.Game.Songs.Packs;

/// <summary>Makes sure that the stage of a song is there. Most come with the game, others in packs, of which one is open at a time.</summary>
public sealed class AssetDeliveryDownload : Singleton<AssetDeliveryDownload>
{
    private Routine? loading;

    /// <summary>The pack that is open; none at first, and after one that didn't come.</summary>
    public string? LoadedPack { get; private set; }

    /// <summary>Waits until the song's stage can be had, with the progress on the loading overlay. Whether it worked says <see cref="IsLoaded"/>.</summary>
    public IEnumerator CheckAndDownloadMap(Song song)
    {
        if (IsLoaded(song))
            yield break;
        World.Log.Info("This song is load from server");
        // Whoever comes second waits for the first: its pack would be closed under its hands.
        while (loading is { IsRunning: true })
            yield return null;
        if (IsLoaded(song))
            yield break;
        yield return loading = StartRoutine(LoadPack(song.weekId));
    }

    /// <summary>The stage of a song is at hand.</summary>
    public bool IsLoaded(Song song) => song.isIncludeInBuild || (LoadedPack == song.weekId && World.Content.Exists(GameContent.StagePath(song)));

    /// <summary>The song can be played without a download.</summary>
    public bool IsDownloaded(Song song) => song.isIncludeInBuild || World.Services.Packs.IsDownloaded(song.weekId);

    private IEnumerator LoadPack(string pack)
    {
        LoadedPack = null;
        var request = World.Services.Packs.Retrieve(pack);
        while (!request.IsDone)
        {
            SceneLoading.Instance.ShowCustomLoadingText($"Loading… {(int)(request.Progress * 100)} %");
            if (!request.WaitsForWiFi)
            {
                yield return null;
                continue;
            }
            bool? isAccepted = null;
            World.Services.Packs.ConfirmMobileData(answer => isAccepted = answer);
            yield return Wait.Until(() => isAccepted != null);
            if (isAccepted == false)
                yield break;
        }
        if (request.Fault is { } fault)
            World.Log.Warning($"Couldn't load pack {pack} : {fault}");
        else
            LoadedPack = pack;
    }
}
