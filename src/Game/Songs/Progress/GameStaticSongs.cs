using System.Collections;
using Quadrille.Engine;

namespace Quadrille.Game.Songs.Progress;

/// <summary>Questions about the song list of the present mode.</summary>
public static class GameStaticSongs
{
    /// <summary>Seconds between two looks at whether a song has arrived, and the longest wait for it.</summary>
    private const float ArrivalStep = 0.5f;
    private const float LongestArrival = 15;

    private static List<Song> Songs => LevelController.ins?.listSong ?? [];

    extension(GameStatic game)
    {
        public SongData? songData => LevelController.ins?.songData;

        /// <summary>Index of the song before the first locked one; 0 when there is none.</summary>
        public int getFirstSongLock() =>
            Math.Max(0, Songs.FindIndex(static song => !song.IsUnlocked()) - 1);

        public Song? getSongByID(string songId) => Songs.Find(song => song.id == songId);

        public Song? getNextSong(string songId) => FindBeside(songId, 1);

        public Song? getPreviousSong(string songId) => FindBeside(songId, -1);

        public List<Song> getListSongLocked() => Songs.FindAll(static song => !song.IsUnlocked());

        public List<Song> getListSongUnLocked() => Songs.FindAll(static song => song.IsUnlocked());

        /// <param name="skippedId">A song that is left out.</param>
        /// <param name="count">At most so many; 0 or less for all.</param>
        public List<string> getListSongIDToUnlock(string skippedId, int count)
        {
            var ids = game.getListSongLocked().ConvertAll(static song => song.id);
            ids.RemoveAll(id => id == skippedId);
            return count > 0 && count < ids.Count ? ids[..count] : ids;
        }

        /// <summary>Whether a chart of the song lies in the data folder.</summary>
        public bool hasSongData(string songId) => game.World.Files.Exists(songId + ".json");

        /// <summary>Whether the song's audio lies in the data folder.</summary>
        public bool HasSongAudioFile(Song song) => game.World.Files.Exists($"MusicData/{song.GetFileId()}.mp3");

        /// <summary>Waits behind the loading overlay until chart and audio of a song are there. A song that does not come is not waited for without end.</summary>
        public void PlaySong(Song song, Action? onReady) => game.StartRoutine(AwaitSong(game, song, onReady));
    }

    private static Song? FindBeside(string songId, int step)
    {
        var songs = Songs;
        var index = songs.FindIndex(song => song.id == songId);
        return index < 0 ? null : songs.ElementAtOrDefault(index + step);
    }

    private static IEnumerator AwaitSong(GameStatic game, Song song, Action? onReady)
    {
        AlphaLoading.Instance.StartLoading(ArrivalStep);
        var waited = 0f;
        for (; !IsPresent(game, song) && waited < LongestArrival; waited += ArrivalStep)
            yield return Wait.Seconds(ArrivalStep);
        AlphaLoading.Instance.EndLoading(ArrivalStep);
        if (waited < LongestArrival)
            onReady?.Invoke();
        else
            ToastManager.Instance?.showToast("This song can't be loaded just now.");
    }

    private static bool IsPresent(GameStatic game, Song song) =>
        (!song.hasSongData || game.hasSongData(song.id) || game.World.Content.Exists($"songs/{song.id}/normal"))
        && (song.IsOnline || game.HasSongAudioFile(song) || game.World.Content.Exists($"songs/{song.id}/{song.GetInstFileName()}"));
}
