using Quadrille.Engine;

namespace Quadrille.Game.Play.Audio;

/// <summary>Keeps the stage's film at the second of the song: through its lead-in, in which it stands still, its pauses and its jumps.</summary>
public sealed class MusicVideoPlayer : MusicPlayer
{
    /// <summary>The film has a clock of its own, and its sound would crackle if it were put right in every frame.</summary>
    private const double LargestLag = 0.05;

    public VideoPlayer? videoPlayer;

    public override void LoadSongAudio(Song song, MapData? mapData)
    {
        base.LoadSongAudio(song, mapData);
        videoPlayer = mapData?.videoPlayer;
        if (videoPlayer != null)
            videoPlayer.PlayOnEnable = false;
    }

    /// <summary>Late, when song and film have both come to this frame.</summary>
    protected override void OnLateStep()
    {
        if (videoPlayer.OrNone() is not { } film)
            return;
        film.PlaybackSpeed = Speed;
        var place = film.Loop ? PreciseTime % film.Length : PreciseTime;
        if (IsPlaying && TimeUntilStart <= 0 && place < film.Length)
            film.Play();
        else
            film.Pause();
        place = Math.Min(place, film.Length);
        if (Math.Abs(film.Time - place) > LargestLag)
            film.Seek(place);
    }
}
