using Quadrille.Engine;

namespace Quadrille.Game.Play.Audio;

/// <summary>Makes calls of the scene when a film starts and whenever it has come to its end.</summary>
public sealed class VideoPlayerListener : Component
{
    public VideoPlayer? videoPlayer;
    public SceneEvent OnVideoStart = new();
    public SceneEvent OnVideoStop = new();

    protected override void OnStart()
    {
        if (!videoPlayer.IsAlive())
            return;
        videoPlayer.Started += OnVideoStart.Invoke;
        videoPlayer.EndReached += OnVideoStop.Invoke;
    }

    protected override void OnDestroy()
    {
        if (!videoPlayer.IsAlive())
            return;
        videoPlayer.Started -= OnVideoStart.Invoke;
        videoPlayer.EndReached -= OnVideoStop.Invoke;
    }
}
