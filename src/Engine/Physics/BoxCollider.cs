using System.Numerics;

namespace Quadrille.Engine;

/// <summary>A rectangle that can be touched: by a point, by another rectangle.</summary>
public sealed class BoxCollider : Component
{
    /// <summary>Width and height in the object's own measures.</summary>
    public Vector2 Size { get; set; } = Vector2.One;

    /// <summary>Middle of the box, seen from the object.</summary>
    public Vector2 Offset { get; set; }

    /// <summary>The upright rectangle around the box, in the world.</summary>
    public Bounds Bounds => Bounds.Of(Offset - Size / 2, Offset + Size / 2, Transform.WorldMatrix);

    /// <summary>The boxes that this one is in contact with; kept only for boxes whose object listens.</summary>
    [field: NotCopied] internal List<BoxCollider> Touching { get; } = [];

    /// <summary>True below a canvas that lies over the world: its measures are screen pixels.</summary>
    [field: NotCopied] internal bool IsOnScreen { get; private set; }

    /// <summary>What the player sees of it, which decides which of two boxes is on top.</summary>
    internal Renderer? Picture => Object.GetInChildren<Renderer>();

    public bool Contains(Vector2 worldPoint)
    {
        // The first test also keeps out a box that is scaled to nothing.
        if (!Bounds.Contains(worldPoint))
            return false;
        var distance = Vector2.Abs(Transform.ToLocal(worldPoint) - Offset) * 2;
        return distance.X <= Size.X && distance.Y <= Size.Y;
    }

    protected override void OnEnable()
    {
        IsOnScreen = Object.GetInParents<Canvas>() is { Space: CanvasSpace.Overlay };
        World.Collisions.Add(this);
    }

    protected override void OnDisable() => World.Collisions.Remove(this);
}
