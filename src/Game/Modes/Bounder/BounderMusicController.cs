namespace Quadrille.Game.Modes.Bounder;

/// <summary>The song of a hopping ball: its chart is one of hops, and the opponent's are handed out as the song comes to them.</summary>
public sealed class BounderMusicController : MusicController
{
    private int currentOpNoteIndex;

    public BounderLevelData Chart => (BounderLevelData)levelData;

    /// <summary>The opponent's next note that is due before a song time; one at a time.</summary>
    public HopNote? GetOpNoteByTime(float time)
    {
        var notes = Chart.listNotesData;
        while (currentOpNoteIndex < notes.Count && notes[currentOpNoteIndex].time < time)
        {
            if (notes[currentOpNoteIndex++] is { mustHit: false } note)
                return note;
        }
        return null;
    }

    /// <summary>The song goes back: the opponent's notes from there on are due again.</summary>
    public void SingAgainFrom(float time)
    {
        var notes = Chart.listNotesData;
        while (currentOpNoteIndex > 0 && notes[currentOpNoteIndex - 1].time >= time)
            notes[--currentOpNoteIndex].isTriggered = false;
    }

    /// <summary>The road has the notes: those that the song has passed count as come.</summary>
    public void PassNotes(float time)
    {
        while (GetNextNote(time) != null)
        {
        }
    }

    public override void SkipNoteToTime(float time)
    {
        base.SkipNoteToTime(time);
        while (GetOpNoteByTime(time) != null)
        {
        }
    }

    public override void resetData()
    {
        base.resetData();
        currentOpNoteIndex = 0;
    }

    /// <summary>Only now it is known where the road ends.</summary>
    public override void SongAudioLoadFinished()
    {
        base.SongAudioLoadFinished();
        ((BounderGameController)gameController).LayRoad();
    }

    protected override void BuildLevelData(Song song)
    {
        levelData = Object.GetOrAdd<BounderLevelData>();
        levelData.Init(song, LevelController.ins!.gameDifficultMode, gameController.mapData);
    }
}
