using System.Numerics;

namespace Quadrille.Engine;

/// <summary>Knows every box that can be touched, answers what lies where, and tells boxes of new contacts.</summary>
public sealed class Collisions
{
    private readonly World world;
    private readonly List<BoxCollider> boxes = [];

    internal Collisions(World world) => this.world = world;

    /// <summary>The box at a point of the world; where several lie over each other, the one that is drawn on top.</summary>
    public BoxCollider? PointCast(Vector2 worldPoint)
    {
        BoxCollider? top = null;
        foreach (var box in boxes)
        {
            if (!box.IsOnScreen && box.Contains(worldPoint) && (top == null || IsInFront(box, top)))
                top = box;
        }
        return top;
    }

    internal void Add(BoxCollider box) => boxes.Add(box);

    internal void Remove(BoxCollider box)
    {
        boxes.Remove(box);
        box.Touching.Clear();
        foreach (var other in boxes)
            other.Touching.Remove(box);
    }

    /// <summary>Runs after each fixed step.</summary>
    internal void Step()
    {
        // A listener may add and remove boxes.
        for (var i = 0; i < boxes.Count; i++)
        {
            if (boxes[i].Object.Get<ITriggerListener>() != null)
                FindContacts(boxes[i]);
        }
    }

    private static bool IsInFront(BoxCollider one, BoxCollider other) => (one.Picture, other.Picture) switch
    {
        (null, null) => one.Number > other.Number,
        (null, _) => false,
        (_, null) => true,
        var (front, back) => DrawingOrder.IsInFront(front, back),
    };

    /// <summary>Boxes that only touch along an edge do not overlap.</summary>
    private static bool Overlap(Bounds one, Bounds other) =>
        one.Min.X < other.Max.X && other.Min.X < one.Max.X && one.Min.Y < other.Max.Y && other.Min.Y < one.Max.Y;

    private void FindContacts(BoxCollider box)
    {
        var bounds = box.Bounds;
        for (var i = 0; i < boxes.Count && box.IsWorking; i++)
        {
            var other = boxes[i];
            if (other == box || other.IsOnScreen != box.IsOnScreen)
                continue;
            var wasTouching = box.Touching.Contains(other);
            var isTouching = Overlap(bounds, other.Bounds);
            if (wasTouching && !isTouching)
                box.Touching.Remove(other);
            if (!isTouching || wasTouching)
                continue;
            box.Touching.Add(other);
            Tell(box, other);
        }
    }

    private void Tell(BoxCollider box, BoxCollider other)
    {
        using var components = world.LendComponents();
        components.Items.AddRange(box.Object.Components);
        foreach (var component in components.Items)
        {
            if (component is not ITriggerListener listener)
                continue;
            try
            {
                listener.OnTriggerEnter(other);
            }
            catch (Exception fault)
            {
                world.Report(fault, component);
            }
        }
    }
}
