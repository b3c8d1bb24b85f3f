using Quadrille.Engine;

namespace Quadrille.Game.Play.Audio;

/// <summary>Lets the stage's film start and stop with the song.</summary>
public sealed class MusicVideoPlayer : MusicPlayer
{
    public VideoPlayer? videoPlayer;

    public override void LoadSongAudio(Song song, MapData? mapData)
    {
        base.LoadSongAudio(song, mapData);
        videoPlayer = mapData?.videoPlayer;
        if (videoPlayer != null)
            videoPlayer.PlayOnEnable = false;
    }

    public override void Play(double leadIn = 0)
    {
        base.Play(leadIn);
        videoPlayer.OrNone()?.Play();
    }

    public override void Pause()
    {
        base.Pause();
        videoPlayer.OrNone()?.Pause();
    }
}
