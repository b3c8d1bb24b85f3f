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

    public void UpdateListSong() => listSong = gameMode switch
    {
        GameMode.StoryMode => allSongs.FindAll(static song => !song.isFreePlayOnly),
        GameMode.EventMode => [.. (eventSongData ?? songData).listSong],
        GameMode.FreePlayNoteUp => allSongs.FindAll(static song => song.hasNoteUpMode),
        GameMode.StoryModeNoteUp => allSongs.FindAll(static song => song is { hasNoteUpMode: true, isFreePlayOnly: false }),
        _ => [.. allSongs],
    };

    /// <summary>Goes on to the next song of the mode; none when the series is over.</summary>
    public Song? NextSong()
    {
        var last = currentSongId;
        var hasNext = currentSongId < listSong.Count - 1;
        if (hasNext)
            currentSongId++;
        var next = hasNext ? GetCurrentSong() : null;
        numRevival = 0;
        if (IsStoryMode() && !isTryWeek && next?.week != currentWeek)
            CheckAndUnlockNextWeek(currentWeek);
        var endsWithWeek = gameMode == GameMode.EventMode || (IsStoryMode() && isTryWeek);
        if (endsWithWeek && (next == null || next.week > currentWeek))
            return null;
        if (next?.week > GameConstants.MAXWSIGAME)
            return null;
        if (currentSongId < 0)
        {
            // The week that was opened has no song in this mode.
            currentSongId = last;
            return null;
        }
        var song = GetCurrentSong();
        currentWeek = song.week;
        return song;
    }

    public Song? PreviousSong()
    {
        numRevival = 0;
        if (currentSongId <= 0)
            return null;
        currentSongId--;
        return GetCurrentSong();
    }

    public Song? GetNextSong() => currentSongId >= listSong.Count - 1 ? null : listSong[currentSongId + 1];

    /// <summary>The song to play again: a story week begins anew.</summary>
    public Song ReplaySong()
    {
        ResetScore();
        numRevival = 0;
        if (IsStoryMode() && GetWeekSong(currentWeek).FirstOrDefault() is { } first)
            currentSongId = listSong.IndexOf(first);
        return GetCurrentSong();
    }

    public Song SetRandomSong() => listSong[World.Random.Next(listSong.Count)];

    /// <summary>Replaces the songs of one week, or all ("all"), for the rest of a story series.</summary>
    /// <param name="spec">Week id, a colon, and song ids separated by commas.</param>
    public void ChangeListSongWeek(string spec)
    {
        if (spec.Split(':') is not [var week, var ids])
        {
            World.Log.Warning($"\"{spec}\" names no week and songs: write week:song,song.");
            return;
        }
        var songs = ids.Split(',').Select(id => songData.listSong.Find(song => song.id == id.Trim())).OfType<Song>().ToList();
        if (songs.Count == 0)
        {
            World.Log.Warning($"\"{spec}\" names no song of the game.");
            return;
        }
        if (week == "all")
        {
            listSong = songs;
            return;
        }
        var place = listSong.FindIndex(song => song.weekId == week);
        if (place < 0)
        {
            World.Log.Warning($"There is no week \"{week}\" whose songs could be replaced.");
            return;
        }
        listSong.RemoveAll(song => song.weekId == week);
        listSong.InsertRange(place, songs);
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
        var index = listSong.FindIndex(song => song.id == id);
        currentSongId = Math.Max(0, index);
        if (index < 0)
            World.Log.Error("Can not find level id " + id);
        return index >= 0;
    }
}
