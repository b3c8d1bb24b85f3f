namespace Quadrille.Game.Core.LanePlay;

/// <summary>Moves on the beat.</summary>
public interface ITick
{
    void Tick(int bpm);
}
