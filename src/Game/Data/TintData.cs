using Quadrille.Engine;

namespace Quadrille.Game.Data;

/// <summary>A colour to fade to, and how long that takes.</summary>
public sealed class TintData
{
    public float r = 1;
    public float g = 1;
    public float b = 1;
    public float a = 1;

    /// <summary>Seconds.</summary>
    public float time;

    public Color ToColor() => new(r, g, b, a);
}
