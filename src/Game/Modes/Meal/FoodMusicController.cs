namespace Quadrille.Game.Modes.Meal;

/// <summary>Plays one stretch of a song, another one each time. It begins and ends where the sides change.</summary>
public sealed class FoodMusicController : MusicController
{
    private int tableBeat;

    public override void SongAudioLoadFinished()
    {
        DrawStretch(GameConstants.TIMEFOODS, firstSide: 2, GetNextNoteSwap);
        base.SongAudioLoadFinished();
    }

    /// <summary>Between the songs the beat is that of the music at the table.</summary>
    protected override void OnStep()
    {
        if (GameController.THIS is not FoodGameController { currentDisk: null })
        {
            base.OnStep();
            return;
        }
        var beat = (int)(AudioManager2.Instance.musicSource.Time * bpm / 60);
        if (beat == tableBeat)
            return;
        tableBeat = beat;
        NotifyTick(bpm);
    }
}
