using Quadrille.Engine;

namespace Quadrille.Game.Shell.Sounds;

/// <summary>Plays sounds, all at once, each time its object vanishes.</summary>
public sealed class PlaySoundOnDisable : Component
{
    public AudioClip?[] listClip = [];

    protected override void OnDisable()
    {
        if (World.IsQuitting)
            return;
        foreach (var clip in listClip)
            AudioManager2.Instance.PlaySFX(clip, "");
    }
}
