namespace Quadrille.Game.Songs;

/// <summary>How a locked song can be opened.</summary>
public enum SongUnlockType
{
    /// <summary>By ads or by coins.</summary>
    ALL = 0,
    BY_ADS = 1,
    BY_COIN = 2,

    /// <summary>Neither; a reward or an event opens it.</summary>
    BY_EVENT = 3,
}
