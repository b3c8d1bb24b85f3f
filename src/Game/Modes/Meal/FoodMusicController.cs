namespace Quadrille.Game.Modes.Meal;

/// <summary>Plays one stretch of a song, another one each time. It begins and ends where the sides change.</summary>
public sealed class FoodMusicController : MusicController
{
    /// <summary>Between the songs the last one goes on at the table. It begins a little before its first beat.</summary>
    protected override double Second => gameController is FoodGameController { currentDisk: null }
        ? AudioManager2.Instance.musicSource.Time - GameController.NoteTimeOffset
        : base.Second;

    public override void SongAudioLoadFinished()
    {
        DrawStretch(GameConstants.TIMEFOODS, firstSide: 2, GetNextNoteSwap);
        base.SongAudioLoadFinished();
    }
}
