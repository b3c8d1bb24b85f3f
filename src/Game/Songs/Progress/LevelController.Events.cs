namespace Quadrille.Game.Songs.Progress;

/// <summary>The way into an event, which has songs, weeks and records of its own, and back into the story.</summary>
public sealed partial class LevelController
{
    public void EnterEventMode()
    {
        gameMode = GameMode.EventMode;
        // Another event may have been the last.
        UpdateListSong();
        eventId = eventSongData?.eventData?.eventId ?? "";
        currentWeek = GetCurrentWeekUnlock();
    }

    public void QuitEventMode()
    {
        gameMode = GameMode.StoryMode;
        eventId = "";
        currentWeek = NoWeek;
    }
}
