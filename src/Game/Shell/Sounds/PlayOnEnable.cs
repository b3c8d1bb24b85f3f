using Quadrille.Engine;

namespace Quadrille.Game.Shell.Sounds;

/// <summary>Plays the particles of its object, and an effect by name, each time the object appears.</summary>
public sealed class PlayOnEnable : Component
{
    /// <summary>Empty for none.</summary>
    public string soundFx = "";

    protected override void OnEnable()
    {
        Object.Get<Particles>()?.Play();
        if (soundFx.Length > 0)
            PressSounds.Instance.Play(soundFx);
    }
}
