namespace Quadrille.Game.Songs.Progress;

/// <summary>What can make one play easier.</summary>
public enum BoostType
{
    Health = 0,
    SpeedDown = 1,
    SpeedUp = 2,
    GhostTap = 3,
    LuckyStar = 4,
}
