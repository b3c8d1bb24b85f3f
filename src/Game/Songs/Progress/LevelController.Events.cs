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
        // Beyond the last week all is done; an event may have had more weeks once.
        currentWeek = Math.Clamp(GetCurrentWeekUnlock(), 0, GetMaxWeekLocal() + 1);
    }

    /// <summary>After the last song of a week the next one is open, and the week's rewards are ready.</summary>
    private void FinishEventSong()
    {
        var week = GetCurrentSong().week;
        if (GetWeekSong(week)[^1] == GetCurrentSong())
            SetCurrentWeekUnlock(Math.Max(GetCurrentWeekUnlock(), week + 1));
    }

    public void QuitEventMode()
    {
        gameMode = GameMode.StoryMode;
        eventId = "";
        currentWeek = NoWeek;
    }
}
