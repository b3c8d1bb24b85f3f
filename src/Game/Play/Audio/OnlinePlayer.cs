using System.Collections;
using Quadrille.Engine;

namespace Quadrille.Game.Play.Audio;

/// <summary>Fetches a film by its address into the video player on its object. The addresses are those of the game's own films.</summary>
public sealed class OnlinePlayer : Component
{
    public string url = "";

    public event Action? ReadyToStart;

    public event Action? LoadError;

    private VideoPlayer Video => Object.Need<VideoPlayer>();

    /// <summary>One of the two events follows in a later frame.</summary>
    public void Preload() => StartRoutine(Fetch());

    public void Play() => Video.Play();

    public void Pause() => Video.Pause();

    public void Seek(double seconds) => Video.Seek(seconds);

    private IEnumerator Fetch()
    {
        yield return null;
        Video.PlayOnEnable = false;
        Video.Clip = url.Length > 0 && World.Content.Exists(url) ? World.Content.GetRecord<VideoClip>(url) : null;
        if (Video.Length > 0)
        {
            ReadyToStart?.Invoke();
            yield break;
        }
        World.Log.Warning($"There is no film \"{url}\".");
        LoadError?.Invoke();
    }
}
