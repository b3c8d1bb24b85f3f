using Quadrille.Engine;

namespace Quadrille.Game.Modes.Bounder;

/// <summary>Fetches a film for a play and tries again when it doesn't come.</summary>
public sealed class OnlineClipPlayer : Component
{
    public const int MAX_RETRY = 3;

    public bool autoPlayAfterLoaded;
    public int retryCount;

    /// <summary>Raised when the last try has failed, too.</summary>
    public event Action? OnOnlineVideoError;

    private OnlinePlayer Player => Object.Need<OnlinePlayer>();

    /// <param name="startTime">Seconds of the film.</param>
    public void Play(float startTime)
    {
        if (startTime > 0)
            Player.Seek(startTime);
        Player.Play();
    }

    public void LoadOnlineVideo(string url)
    {
        retryCount = 0;
        Player.url = url;
        Player.Preload();
    }

    protected override void OnEnable()
    {
        Player.ReadyToStart += OnReady;
        Player.LoadError += OnError;
    }

    protected override void OnDisable()
    {
        Player.ReadyToStart -= OnReady;
        Player.LoadError -= OnError;
    }

    private void OnReady()
    {
        if (autoPlayAfterLoaded)
            Play(0);
    }

    private void OnError()
    {
        if (retryCount++ < MAX_RETRY)
            Player.Preload();
        else
            OnOnlineVideoError?.Invoke();
    }
}
