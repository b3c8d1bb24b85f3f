namespace Quadrille.Game.Shell.Animations;

/// <summary>How an object comes into view.</summary>
public enum ShowAnimType
{
    /// <summary>Shrinks to its size.</summary>
    ZOOM_IN = 0,

    /// <summary>Grows to its size.</summary>
    ZOOM_OUT = 1,
    SHAKE = 2,
    MOVE_FROM_BOTTOM = 3,
    MOVE_FROM_TOP = 4,
    MOVE_FROM_LEFT = 5,
    MOVE_FROM_RIGHT = 6,

    /// <summary>Is there at once; only its way out fades. For images on a canvas.</summary>
    FADE = 7,
}
