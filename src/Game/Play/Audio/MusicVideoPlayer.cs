using Quadrille.Engine;

namespace Quadrille.Game.Play.Audio;

/// <summary>Keeps the stage's film at the second of the song: through its lead-in, in which it stands still, its pauses and its jumps.</summary>
public sealed class MusicVideoPlayer : MusicPlayer
{
    public VideoPlayer videoPlayer = null!;

    protected override void OnCreate()
    {
        base.OnCreate();
        videoPlayer.PlayOnEnable = false;
    }

    /// <summary>Late, when song and film have both come to this frame.</summary>
    protected override void OnLateStep()
    {
        if (videoPlayer.OrNone() is { } film)
            film.KeepTo(film.Loop ? PreciseTime % film.Length : PreciseTime, Speed, IsPlaying && TimeUntilStart <= 0);
    }
}
