namespace Quadrille.Game.Modes.Meal;

/// <summary>Plays one stretch of a song, another one each time. It begins and ends where the sides change.</summary>
public sealed class FoodMusicController : MusicController
{
    /// <summary>Between the songs the beat is that of the music at the table. That of a song begins a little before its first beat.</summary>
    protected override double Second => gameController is FoodGameController { currentDisk: null } && AudioManager2.Instance.musicSource is var music
        ? music.Time - (music.Clip?.Name == MenuMusic.Tune ? 0 : GameController.NoteTimeOffset)
        : base.Second;

    public override void SongAudioLoadFinished()
    {
        DrawStretch(GameConstants.TIMEFOODS, firstSide: 2, GetNextNoteSwap);
        base.SongAudioLoadFinished();
    }
}
