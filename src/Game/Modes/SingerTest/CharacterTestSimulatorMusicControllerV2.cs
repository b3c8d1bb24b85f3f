namespace Quadrille.Game.Modes.SingerTest;

/// <summary>Plays another stretch of the song each time, from the first note that the player sings there to a note after it.</summary>
public sealed class CharacterTestSimulatorMusicControllerV2 : MusicController
{
    public override void SongAudioLoadFinished()
    {
        float seconds = GameConstants.TIMECTS;
        var drawn = Math.Max(0, World.Random.NextSingle() * (musicPlayer.GetLength() - seconds));
        currentSong.startTime = GetNoteByTime(drawn, 1)?.start_time ?? drawn;
        var end = currentSong.startTime + seconds;
        currentSong.endTime = GetNoteByTime(end, 0)?.start_time ?? end;
        base.SongAudioLoadFinished();
    }
}
