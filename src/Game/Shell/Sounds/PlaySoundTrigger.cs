using Quadrille.Engine;

namespace Quadrille.Game.Shell.Sounds;

/// <summary>Plays sounds, all at once, when it is fired.</summary>
public sealed class PlaySoundTrigger : DoTrigger
{
    public AudioClip?[] listClip = [];

    public override void Trigger()
    {
        foreach (var clip in listClip)
            AudioManager2.Instance.PlaySFX(clip, "");
    }
}
