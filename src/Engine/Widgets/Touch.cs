using System.Numerics;

namespace Quadrille.Engine;

/// <summary>One finger on a widget, from the moment it comes down until it leaves the screen.</summary>
public sealed class Touch
{
    internal Touch(in Finger finger, Widget widget)
    {
        Finger = finger.Index;
        Widget = widget;
        Start = Position = finger.Position;
    }

    public int Finger { get; }

    /// <summary>The topmost widget where the finger came down.</summary>
    public Widget Widget { get; }

    /// <summary>Screen pixels.</summary>
    public Vector2 Start { get; }

    /// <summary>Screen pixels.</summary>
    public Vector2 Position { get; private set; }

    /// <summary>The finger's way in this frame, in screen pixels.</summary>
    public Vector2 Delta { get; private set; }

    /// <summary>True once the finger moves something instead of pressing it.</summary>
    public bool IsDrag { get; internal set; }

    /// <summary>Who is told what the finger does.</summary>
    internal ITouchListener? Holder { get; set; }

    internal void Follow(in Finger finger)
    {
        Delta = finger.Position - Position;
        Position = finger.Position;
    }
}

/// <summary>A component that answers to fingers on its object's widgets and on those below.</summary>
public interface ITouchListener
{
    /// <summary>A finger came down.</summary>
    /// <returns>True to be told the rest; false leaves it to the next listener above.</returns>
    bool TouchBegan(Touch touch);

    /// <summary>The finger is still down. Comes once a frame.</summary>
    void TouchHeld(Touch touch);

    /// <summary>The finger went up, wherever it is now.</summary>
    void TouchEnded(Touch touch);

    /// <summary>The finger belongs to another listener now, or the system took it away.</summary>
    void TouchLost(Touch touch);
}

/// <summary>A listener that moves things with the finger, such as a scroll view, and takes it away from buttons for that.</summary>
public interface IDragListener : ITouchListener
{
    /// <summary>True while it moves by itself: a finger then stops it and presses nothing.</summary>
    bool IsMoving { get; }

    /// <param name="way">From where the finger came down, in screen pixels.</param>
    bool WantsDrag(Vector2 way);

    /// <returns>False when the wheel can't move it any further.</returns>
    bool Roll(Vector2 notches);
}
