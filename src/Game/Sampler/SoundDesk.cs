/*
 * Plays music and effects through one audio source, which OnCreate adds to the same object and
 * which must be there before the other methods are called.
 */
using Quadrille.Engine;

namespace Quadrille.Game.Sampler;

/// <summary>Plays music and an effect, at any speed.</summary>
internal sealed class SoundDesk : Component
{
    private AudioSource source = null!;

    public void ToggleMusic()
    {
        source.Clip = World.Content.GetClip("music/menu");
        if (source.IsPlaying)
            source.Pause();
        else
            source.Play();
    }

    public void PlayEffect() => source.PlayOneShot(World.Content.GetClip("sounds/catchItem"));

    /// <summary>
    /// The speed is set as pitch, so 1 is the natural pace.
    /// </summary>
    public void SetSpeed(float speed) => source.Pitch = speed;

    protected override void OnCreate() => source = Object.Add<AudioSource>(music => music.Loop = true);
}
