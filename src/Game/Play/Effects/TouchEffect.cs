using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Game.Play.Effects;

/// <summary>The splash over the tap line after a perfect hit.</summary>
public sealed class TouchEffect : Component
{
    public Particles? particle;

    /// <summary>Colour of the particles on each lane.</summary>
    public Color[] colorLane = [];
    public DoTrigger[] listTrigger = [];

    /// <summary>Seconds until the object can be used again.</summary>
    public float time = 1;

    /// <summary>Templates of the same id share their objects.</summary>
    public string id = "default";

    public void Play(int index)
    {
        SetColorId(index);
        particle?.Play(withChildren: true);
        if (index < listTrigger.Length)
            listTrigger[index].Trigger();
    }

    public void SetColorId(int index)
    {
        if (particle != null && index < colorLane.Length)
            particle.StartColor = colorLane[index];
    }

    /// <summary>Turns the splash for notes that rise.</summary>
    public void SetEffectDirection(bool isDownToUp)
    {
        if (particle != null)
            particle.Transform.LocalScale = new Vector3(1, isDownToUp ? -1 : 1, 1);
    }
}
