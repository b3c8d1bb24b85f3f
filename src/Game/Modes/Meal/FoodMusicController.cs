namespace Quadrille.Game.Modes.Meal;

/// <summary>Plays one stretch of a song, another one each time. It begins and ends where the sides change.</summary>
public sealed class FoodMusicController : MusicController
{
    public override void SongAudioLoadFinished()
    {
        float seconds = GameConstants.TIMEFOODS;
        var length = musicPlayer.GetLength();
        var drawn = Math.Max(0, World.Random.NextSingle() * (length - seconds));
        currentSong.startTime = GetNextNoteSwap(drawn, 2)?.start_time ?? drawn;
        var end = currentSong.startTime + seconds;
        currentSong.endTime = GetNextNoteSwap(end, 0)?.start_time ?? end;
        base.SongAudioLoadFinished();
    }
}
