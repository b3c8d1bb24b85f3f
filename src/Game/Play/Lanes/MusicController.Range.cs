namespace Quadrille.Game.Play.Lanes;

/// <summary>How much of the song is played: from where to where, and which notes that leaves out.</summary>
public partial class MusicController
{
    /// <summary>The play ends this long before the last sample, so that it never waits for one.</summary>
    private const float EndMarginSeconds = 0.1f;

    /// <summary>No more notes appear this long before the end, except for fast ones that still reach the line.</summary>
    private const float LastNotesSeconds = 1;

    /// <summary>A play that ends before its music does fades out for so long.</summary>
    private const float FadeSeconds = 1.2f;

    /// <summary>Own music that outlasts the notes goes on for so long after them.</summary>
    private const float OwnMusicRestSeconds = 2;

    private readonly List<BoxBaseData> notesPassedOver = [];

    /// <summary>Where a play begins and ends without a choice of the player's; an end of 0 is that of the song's own music.</summary>
    private (float Start, float End) ownRange;

    /// <summary>The mode itself plays only a stretch of the song: that is the whole of its play.</summary>
    private bool isStretchDrawn;

    /// <summary>The song's own start in seconds, or the player's choice.</summary>
    public float StartTime => currentSong.startTime;

    /// <summary>Where this play begins and where it ends.</summary>
    public (float Start, float End) PlayedRange => (StartTime, currentSong.endTime > 0 ? currentSong.endTime : GetTotalTimePlay());

    public float PlayedLength => PlayedRange.End - PlayedRange.Start;

    /// <summary>Some of the player's notes have never come: the play began late, jumped or ended early, or other music was too short for them. What the song itself leaves out belongs to no play.</summary>
    public bool HasLeftNotesOut
    {
        get
        {
            var musicEnd = gameController.mapData?.musicInst?.Length ?? totalTimePlay;
            var whole = (ownRange.Start, ownRange.End > 0 ? Math.Min(ownRange.End, musicEnd) : musicEnd);
            return !isStretchDrawn && notesPassedOver.Concat(levelData.boxes.Skip(currentNoteIndex)).Concat(levelData.notesBehindEnd)
                .Any(note => IsPlayersToCome(note) && IsPlayed(note, whole));
        }
    }

    /// <summary>Where a play begins and ends, in seconds of the song; an end of 0 is that of the music.</summary>
    public static (float Start, float End) TimeRange(Song song, PlayChoice choice)
    {
        var start = choice.StartTime > 0 ? choice.StartTime : song.startTime;
        var end = choice.EndTime >= 1 && choice.EndTime > start ? choice.EndTime : song.endTime;
        return (start, end > start ? end : 0);
    }

    /// <summary>The note comes in a play of this part of the song, and reaches its line before the end.</summary>
    public static bool IsPlayed(BoxBaseData note, (float Start, float End) range) =>
        (range.Start <= 0 || note.start_time > range.Start)
        && (range.End <= 0 || note.start_time + GameController.NoteTimeOffset < LastMoment(range.End));

    /// <summary>True once the play has come to the end of the song, which then stands still.</summary>
    public virtual bool CheckEndSong()
    {
        var end = LastMoment(PlayedRange.End);
        var now = gameController.ChartTime;
        if (now > end - Math.Min(LastNotesSeconds, gameController.timeMoving))
            canGenerateNextNote = false;
        if (now < end)
            return false;
        PauseMusic();
        return true;
    }

    /// <summary>The first note after a song time.</summary>
    /// <param name="side">0 any, 1 the opponent's, 2 the player's.</param>
    public BoxBaseData? GetNoteByTime(float time, int side) => levelData.boxes.Find(
        note => note.start_time > time && (side == 0 || side == (note.mustHitSection ? 2 : 1)));

    /// <summary>The first note of the other side after the next one of a side.</summary>
    public BoxBaseData? GetNextNoteSwap(float time, int side) => GetNoteByTime(time, side) is { } next
        ? GetNoteByTime(next.start_time, next.mustHitSection ? 1 : 2)
        : null;

    protected virtual void ApplyTimeRange(Song song)
    {
        ownRange = TimeRange(song, new PlayChoice(song));
        (currentSong.startTime, currentSong.endTime) = TimeRange(song, LevelController.ins!.Choice);
    }

    /// <summary>Plays only a stretch of the song, another one each time.</summary>
    /// <param name="firstSide">Whose note begins it; any ends it.</param>
    /// <param name="findNote">Finds these two notes, each after a song time.</param>
    protected void DrawStretch(float seconds, int firstSide, Func<float, int, BoxBaseData?> findNote)
    {
        isStretchDrawn = true;
        var drawn = Math.Max(0, World.Random.NextSingle() * (musicPlayer.GetLength() - seconds));
        // One step earlier: a play passes over what stands at its very start.
        currentSong.startTime = Math.Max(0, (findNote(drawn, firstSide)?.start_time ?? drawn) - (float)ChartClock.Step);
        var end = currentSong.startTime + seconds;
        currentSong.endTime = findNote(end, 0)?.start_time ?? end;
    }

    /// <summary>Song time at which a play stands still, a little before its end.</summary>
    private static float LastMoment(float end) => end - 2 * (float)ChartClock.Step - EndMarginSeconds;

    private void FadeOut() => musicPlayer.Level = PlayedRange.End < GetTotalTimePlay()
        ? Math.Clamp((LastMoment(PlayedRange.End) - GetCurrentTimePlay()) / FadeSeconds, 0, 1)
        : 1;

    /// <summary>Holds the range against the music and the notes, once both are there.</summary>
    private void FitRange()
    {
        // Who begins after their last note would win an empty play.
        if (!isStretchDrawn && !levelData.boxes.Exists(note => note.note_id >= 0 && note.start_time >= StartTime && IsPlayersToCome(note)))
            currentSong.startTime = 0;
        if (LevelController.ins!.Choice.Music != null && currentSong.endTime == 0)
            currentSong.endTime = levelData.boxes.Max(static note => note.start_time + note.length) + OwnMusicRestSeconds;
        currentSong.endTime = Math.Min(currentSong.endTime, totalTimePlay);
    }

    /// <summary>A note that hasn't come yet still stands on the side that the chart gives it.</summary>
    private bool IsPlayersToCome(BoxBaseData note) =>
        gameController.isTwoDuelistMode || note.mustHitSection ^ LevelController.ins!.isSwapCharacter ^ gameController.isDataSwap;
}
