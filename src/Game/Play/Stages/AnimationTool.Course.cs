using Quadrille.Engine;

namespace Quadrille.Game.Play.Stages;

/// <summary>Where the game goes on, sounds, and what the rest of the game is told.</summary>
public partial class AnimationTool
{
    [HookCall]
    public void NextLevel() => Play?.NextLevel();

    [HookCall]
    public void GoToHome() => Play?.GoToHome();

    [HookCall]
    public void UnlockWeekStoryMode(string weekId) => PlayerProgressPrefs.SetWeekUnlocked(GameMode.StoryMode, weekId, 1);

    [HookCall]
    public void UnlockWeekStoryModeNoteUp(string weekId) => PlayerProgressPrefs.SetWeekUnlocked(GameMode.StoryModeNoteUp, weekId, 1);

    /// <param name="spec">Week id, a colon, and song ids separated by commas.</param>
    [HookCall]
    public void ChangeListSongWeekStoryMode(string spec)
    {
        if (LevelController.ins is not { } level || !level.IsStoryMode())
            return;
        level.ChangeListSongWeek(spec);
        level.needUpdateListSong = true;
    }

    /// <summary>Silent for what a chosen start has passed over: it would all sound at once.</summary>
    [HookCall]
    public void PlaySound(AudioClip? sound)
    {
        if (Play is not { IsCatchingUp: true })
            AudioManager2.Instance.PlaySFX(sound, folder: "");
    }

    /// <param name="music">None stops the music.</param>
    [HookCall]
    public void PlayBGMusic(AudioClip? music)
    {
        if (music == null)
            AudioManager2.Instance.StopBGM();
        else
            AudioManager2.Instance.PlayBGMusic(music, fade: true);
    }

    [HookCall]
    public void FireActionEvent(ActionEvent? happened)
    {
        // What happens while the game plays by itself is nobody's doing.
        if (LevelController.ins is { isBotPlay: false })
            GameActivityCenter.Instance?.PushActivity(new ActionEventActivity(happened));
    }

    /// <param name="seconds">The word is one that can be spelled in this time.</param>
    [HookCall]
    public void ShowTextGameController(int seconds) => TextGameController.ins?.Play(seconds);
}
