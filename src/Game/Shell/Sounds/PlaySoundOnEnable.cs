using Quadrille.Engine;

namespace Quadrille.Game.Shell.Sounds;

/// <summary>Plays sounds each time its object appears. Long ones become the background music.</summary>
public sealed class PlaySoundOnEnable : Component
{
    /// <summary>Seconds above which a sound counts as music.</summary>
    private const float LongestEffect = 10;

    public AudioClip?[] listClip = [];

    /// <summary>Seconds. An object that vanishes before stays silent.</summary>
    public float timeDelay;

    [HookCall]
    public void PlayClips()
    {
        foreach (var clip in listClip)
        {
            if (clip?.Length > LongestEffect)
                AudioManager2.Instance.PlayBGMusic(clip, fade: true);
            else
                AudioManager2.Instance.PlaySFX(clip, "");
        }
    }

    protected override void OnEnable()
    {
        if (timeDelay > 0)
            StartRoutine(DelayedCall.WaitThenInvoke(timeDelay, PlayClips));
        else
            PlayClips();
    }
}
