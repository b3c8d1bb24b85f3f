namespace Quadrille.Engine;

/// <summary>Keeps the collector of garbage away while no frame may be late, such as during a song.</summary>
public interface ICalm
{
    /// <summary>Calm that reigns already goes on.</summary>
    void Begin();

    void End();
}
