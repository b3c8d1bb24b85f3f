namespace Quadrille.Game.Shell.Beats;

/// <summary>Moves on the beat.</summary>
public interface ITick
{
    void Tick(int bpm);
}
