using System.Collections;
using Quadrille.Engine;

namespace Quadrille.Game.Songs.Progress;

/// <summary>The way from any screen into a play, and back to where its songs are chosen.</summary>
public static class PlayEntrance
{
    /// <summary>Begins the name of a remembered sub-screen; the id of the song from which the player comes follows.</summary>
    private const string SongSubScreen = "song_";

    private const string CantBeLoaded = "This song can't be loaded just now.";

    extension(SceneController screen)
    {
        /// <summary>Starts a new play.</summary>
        public void EnterGame(PlayChoice choice) => screen.StartRoutine(screen.EnterGameRoutine(choice));

        public IEnumerator EnterGameRoutine(PlayChoice choice) => screen.EnterPlay(choice, LevelController.ins!.StartGame);

        /// <summary>Goes on to the next song of a story week, whose score runs on.</summary>
        public IEnumerator EnterGameRoutineShort(PlayChoice choice) => screen.EnterPlay(choice, LevelController.ins!.PrepareStartGame);

        /// <summary>Opens the song that follows the last one for the player, at once.</summary>
        /// <returns>The routine that enters it.</returns>
        public IEnumerator OpenNextSong(Song next)
        {
            var level = LevelController.ins!;
            if (level.CanUnlockSong())
                next.SetUnlocked();
            var choice = level.Choice.For(next);
            return level.IsStoryMode() ? screen.EnterGameRoutineShort(choice) : screen.EnterGameRoutine(choice);
        }

        /// <summary>Leaves a play or its result. A list of songs then shows the one that was played.</summary>
        public void ReturnTo(string scene)
        {
            var level = LevelController.ins!;
            // The challenge road remembers its place by itself.
            if (scene == level.gameMode.Record.ListScene && level.gameMode != GameMode.Challenge)
                SceneController.RememberSubScreen(scene, SongSubScreen + level.GetCurrentSong().id);
            screen.StartRoutine(screen.PreloadSceneRoutine(scene));
            screen.sceneLoadOperation!.AllowActivation = true;
        }

        /// <summary>Id of the song from which the player comes, once; none on a new visit.</summary>
        public string? TakePlayedSong()
        {
            if (!screen.currentSubScreen.StartsWith(SongSubScreen, StringComparison.Ordinal))
                return null;
            screen.OnCloseSubScreen();
            return screen.currentSubScreen[SongSubScreen.Length..];
        }

        /// <summary>Goes on once a song is there, before anything is given for it. One that doesn't come is told to the player.</summary>
        public void FetchSong(Song song, Action onReady, Action? onMissing = null)
        {
            if (song.isIncludeInBuild)
                onReady();
            else
                screen.StartRoutine(screen.FetchSongRoutine(song, onReady, onMissing));
        }

        private IEnumerator FetchSongRoutine(Song song, Action onReady, Action? onMissing)
        {
            var packs = AssetDeliveryDownload.Instance!;
            SceneLoading.Instance.StartLoading();
            yield return packs.CheckAndDownloadMap(song);
            // The curtain may belong to a way out by now.
            if (screen.isSwitchingScene)
                yield break;
            SceneLoading.Instance.EndLoading();
            if (packs.IsLoaded(song))
            {
                onReady();
                yield break;
            }
            ToastManager.Instance?.showToast(CantBeLoaded);
            onMissing?.Invoke();
        }

        private IEnumerator EnterPlay(PlayChoice choice, Action<PlayChoice> start) => screen.Leave(screen.WayIntoPlay(choice, start));

        private IEnumerator WayIntoPlay(PlayChoice choice, Action<PlayChoice> start)
        {
            screen.FireTriggers();
            yield return Wait.Seconds(screen.delayTimeBeforeLoading);
            AudioManager2.Instance.PlayBGMusic(null, fade: true);
            SceneLoading.Instance.StartLoading();
            yield return Wait.Seconds(screen.delayLoadingTime);
            var packs = AssetDeliveryDownload.Instance!;
            yield return packs.CheckAndDownloadMap(choice.Song);
            if (!packs.IsLoaded(choice.Song))
            {
                screen.GiveUpSwitch(CantBeLoaded);
                yield break;
            }
            // First the song, then its scene, which asks for the files of the song that is chosen.
            start(choice);
            screen.StartRoutine(screen.PreloadSceneRoutine(LevelController.GetSceneGameName()));
            screen.AllowActiveScene();
        }
    }
}
