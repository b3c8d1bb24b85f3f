namespace Quadrille.Game.Modes.SingerTest;

/// <summary>Plays another stretch of the song each time, from the first note that the player sings there to a note after it.</summary>
public sealed class CharacterTestSimulatorMusicControllerV2 : MusicController
{
    public override void SongAudioLoadFinished()
    {
        DrawStretch(GameConstants.TIMECTS, firstSide: gameController.isDataSwap ? 2 : 1, GetNoteByTime);
        base.SongAudioLoadFinished();
    }
}
