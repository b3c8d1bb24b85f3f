using System.Collections;
using Quadrille.Engine;

namespace Quadrille.Game.Songs.Progress;

/// <summary>The way from any screen into a play.</summary>
public static class PlayEntrance
{
    extension(SceneController screen)
    {
        /// <summary>Starts a new play of a song.</summary>
        /// <param name="onStarted">Called once the play is prepared, before its scene shows.</param>
        public void EnterGame(Song song, GameMode mode, GameDifficulty difficulty, bool isTryWeek, Action? onStarted = null) =>
            screen.StartRoutine(screen.EnterGameRoutine(song, mode, difficulty, isTryWeek, onStarted));

        public IEnumerator EnterGameRoutine(Song song, GameMode mode, GameDifficulty difficulty, bool isTryWeek, Action? onStarted = null) =>
            screen.EnterPlay(song, difficulty, () =>
            {
                LevelController.ins!.StartGame(mode, song.id, isTryWeek);
                onStarted?.Invoke();
            });

        /// <summary>Goes on to the next song of a story week, whose score runs on.</summary>
        public IEnumerator EnterGameRoutineShort(Song song, GameMode mode, GameDifficulty difficulty, bool isTryWeek) =>
            screen.EnterPlay(song, difficulty, () => LevelController.ins!.PrepareStartGame(mode, song.id, isTryWeek));

        /// <summary>Opens the song that follows the last one for the player, at once.</summary>
        /// <returns>The routine that enters it, in the mode of the last one if it has that.</returns>
        public IEnumerator OpenNextSong(Song next)
        {
            var level = LevelController.ins!;
            if (level.gameMode == GameMode.FreePlayNoteUp && !next.IsNoteUpUnlocked(GameMode.FreePlay))
                level.gameMode = GameMode.FreePlay;
            if (level.CanUnlockSong())
                PlayerProgressPrefs.SetSongUnlocked(level.gameMode, next.id, 1);
            return level.IsStoryMode()
                ? screen.EnterGameRoutineShort(next, level.gameMode, level.gameDifficultMode, level.isTryWeek)
                : screen.EnterGameRoutine(next, level.gameMode, level.gameDifficultMode, isTryWeek: false);
        }

        private IEnumerator EnterPlay(Song song, GameDifficulty difficulty, Action start) => screen.Leave(screen.WayIntoPlay(song, difficulty, start));

        private IEnumerator WayIntoPlay(Song song, GameDifficulty difficulty, Action start)
        {
            screen.FireTriggers();
            yield return Wait.Seconds(screen.delayTimeBeforeLoading);
            AudioManager2.Instance.PlayBGMusic(null, fade: true);
            SceneLoading.Instance.StartLoading();
            yield return Wait.Seconds(screen.delayLoadingTime);
            LevelController.ins!.gameDifficultMode = difficulty;
            var packs = AssetDeliveryDownload.Instance!;
            yield return packs.CheckAndDownloadMap(song);
            if (!packs.IsLoaded(song))
            {
                screen.GiveUpSwitch("Load asset fail, please try again!");
                yield break;
            }
            // First the song, then its scene, which asks for the files of the song that is chosen.
            start();
            screen.StartRoutine(screen.PreloadSceneRoutine(LevelController.GetSceneGameName()));
            AudioManager2.Instance.PlaySFX("confirmMenu");
            screen.AllowActiveScene();
        }
    }
}
