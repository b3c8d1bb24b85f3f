using Quadrille.Engine;

namespace Quadrille.Game.Songs.Progress;

/// <summary>The song lists and the way through them.</summary>
public sealed partial class LevelController
{
    /// <summary>The songs of the current mode in play order.</summary>
    public List<Song> listSong = [];

    /// <summary>Every song of the game in story order.</summary>
    public List<Song> allSongs = [];

    /// <summary>A play has rewritten <see cref="listSong"/>; the next menu rebuilds it.</summary>
    public bool needUpdateListSong;

    public void PrepareListSong()
    {
        SongOrder.SetPrices(songData.listSong);
        allSongs = SongOrder.Arrange(songData.listSong, GameConstants.SDWEEKSRT);
        UpdateListSong();
    }

    public void UpdateListSong() => listSong = gameMode == GameMode.EventMode ? [.. (eventSongData ?? songData).listSong] : SongsOf(gameMode);

    /// <summary>Goes on to the next song of the mode; none when the series is over.</summary>
    public Song? NextSong()
    {
        numRevival = 0;
        var last = GetCurrentSong();
        var next = GetNextSong();
        var isWeekOver = next?.week != last.week;
        if (IsStoryMode() && isWeekOver)
            next = isTryWeek ? null : FindFirstSongAfter(last.week);
        else if (gameMode == GameMode.EventMode && isWeekOver)
            next = null;
        else
            next ??= last;
        if (next == null)
            return null;
        Choice = Choice.For(next);
        return next;
    }

    public Song? PreviousSong()
    {
        numRevival = 0;
        if (currentSongId <= 0)
            return null;
        currentSongId--;
        return GetCurrentSong();
    }

    /// <summary>What stands behind the current song. A list from which single songs are chosen goes round.</summary>
    public Song? GetNextSong() =>
        listSong.Skip(currentSongId + 1).FirstOrDefault(static song => song.week <= GameConstants.MAXWSIGAME)
        ?? (gameMode.Record.Kind == ModeKind.FreePlay ? listSong.FirstOrDefault() : null);

    /// <summary>The same play once more: a story week begins anew.</summary>
    public void ReplaySong() => StartGame(IsStoryMode() ? Choice.For(GetWeekSong(GetCurrentSong().week)[0]) : Choice);

    /// <summary>Any song of the list that can be played at once.</summary>
    public Song SetRandomSong() => ListUtil.PickRandom(listSong.FindAll(AssetDeliveryDownload.Instance!.IsDownloaded));

    /// <summary>Replaces the songs of one week, or all ("all"), for the rest of a story series.</summary>
    /// <param name="spec">Week id, a colon, and song ids separated by commas.</param>
    public void ChangeListSongWeek(string spec)
    {
        if (spec.Split(':') is not [var week, var ids])
        {
            World.Log.Warning($"\"{spec}\" names no week and songs: write week:song,song.");
            return;
        }
        var songs = ids.Split(',').Select(id => songData.listSong.Find(song => song.id == id.Trim())).OfType<Song>().Distinct().ToList();
        if (songs.Count == 0)
        {
            World.Log.Warning($"\"{spec}\" names no song of the game.");
            return;
        }
        var place = listSong.FindIndex(IsReplaced);
        if (place < 0)
        {
            World.Log.Warning($"There is no week \"{week}\" whose songs could be replaced.");
            return;
        }
        listSong.RemoveAll(IsReplaced);
        listSong.InsertRange(place, songs);
        // The series goes on from the song that is being sung.
        if (!listSong.Contains(GetCurrentSong()))
            listSong.Insert(place, GetCurrentSong());

        bool IsReplaced(Song song) => week == "all" || song.weekId == week;
    }

    public bool CanUpdateNeedSongInScene(string sceneName) =>
        needUpdateListSong
        && sceneName is not (SceneController.SCENE_GAME or SceneController.SCENE_GAME_NOTE_UP or SceneController.SCENE_GAME_RESULT);

    public static void ChangeLevel(int index)
    {
        ins!.currentSongId = index;
        ReloadPlay();
    }

    public static void ChangeLevelId(string id)
    {
        if (ins!.MakeCurrent(id))
            ReloadPlay();
    }

    public static void NextLevel() => ChangeLevel(ins!.currentSongId + 1);

    private static void ReloadPlay() => SceneController.ins?.ReloadScene();

    private bool MakeCurrent(string id)
    {
        var found = GetSong(id);
        Choice = Choice.For(found ?? listSong[0]);
        if (found == null)
            World.Log.Error("Can not find level id " + id);
        return found != null;
    }

    /// <summary>What a mode sings of the game's songs.</summary>
    private List<Song> SongsOf(GameMode mode) => allSongs.FindAll(
        song => (song.hasNoteUpMode || !mode.Record.IsRising) && !(song.isFreePlayOnly && mode.Record.Kind == ModeKind.Story));
}
