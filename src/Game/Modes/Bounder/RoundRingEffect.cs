using Quadrille.Engine;

namespace Quadrille.Game.Modes.Bounder;

/// <summary>A ring that grows on the road around a landing and fades.</summary>
public sealed class RoundRingEffect : PoolItemComponent
{
    /// <summary>Seconds.</summary>
    public float time = 0.6f;

    /// <summary>Scale of the picture at the end.</summary>
    public float size = 3.5f;

    public void Play(Color color)
    {
        var picture = Object.Need<SpriteRenderer>();
        picture.Color = color;
        Transform.UniformScale = 0;
        Transform.ScaleTo(size, time);
        picture.FadeTo(0, time).OnDone(ReturnToPool);
    }

    private void ReturnToPool()
    {
        Object.SetActive(false);
        pool?.Release(Object);
    }
}
