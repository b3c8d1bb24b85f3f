/*
 * Fixed steps test the registered detectors in pairs, and a detector that finds a wanted partner
 * overlapping fires its triggers. Each detector's own list remembers its current overlaps, so a
 * lasting one fires once. Parting clears the entry, and the next meeting fires again.
 */
using Quadrille.Engine;

namespace Quadrille.Game.Shell.Triggers;

/// <summary>Finds out which elements of the screen have come to overlap.</summary>
public sealed class UIColliderDetectorManager : Singleton<UIColliderDetectorManager>
{
    private readonly List<UIColliderDetector> detectors = [];

    public void RegistorDetector(UIColliderDetector detector)
    {
        if (!detectors.Contains(detector))
            detectors.Add(detector);
    }

    public void UnRegistorDetector(UIColliderDetector detector) => detectors.Remove(detector);

    /// <summary>Boxes that only touch don't overlap.</summary>
    public static bool BoxesOverlap(UIColliderDetector a, UIColliderDetector b)
    {
        if (a.BoxCollider.OrNone() is not { } first || b.BoxCollider.OrNone() is not { } second)
            return false;
        var (one, other) = (first.Bounds, second.Bounds);
        // Strict on both axes: X ranges 0 to 2 and 2 to 4 compare 2 > 2 and fail.
        return one.Max.X > other.Min.X && other.Max.X > one.Min.X && one.Max.Y > other.Min.Y && other.Max.Y > one.Min.Y;
    }

    protected override void OnFixedStep()
    {
        // A trigger may add and remove detectors on the way.
        for (var i = 0; i < detectors.Count; i++)
        {
            // Both orders of a pair are tested, since each side has its own triggers and IDs.
            // Checking i here too keeps detectors[i] in range after a trigger has shortened the
            // list.
            for (var j = 0; j < detectors.Count && i < detectors.Count; j++)
            {
                if (i != j)
                    Test(detectors[i], detectors[j]);
            }
        }
    }

    private static void Test(UIColliderDetector detector, UIColliderDetector other)
    {
        if (detector.triggers.Length == 0 || !detector.otherIDs.Contains(other.myID))
            return;
        if (!BoxesOverlap(detector, other))
        {
            detector.OtherColliders.Remove(other);
        }
        else if (!detector.OtherColliders.Contains(other))
        {
            detector.OnTrigger();
            detector.OtherColliders.Add(other);
        }
    }
}
