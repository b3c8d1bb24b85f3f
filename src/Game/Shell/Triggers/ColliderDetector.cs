using Quadrille.Engine;

namespace Quadrille.Game.Shell.Triggers;

/// <summary>Fires triggers each time the collider of a known object enters the own one.</summary>
public sealed class ColliderDetector : Component, ITriggerListener
{
    public DoTrigger[] triggers = [];
    public string myID = "";

    /// <summary>Whose entry counts.</summary>
    public string[] otherIDs = [];

    void ITriggerListener.OnTriggerEnter(BoxCollider other)
    {
        if (other.Object.Get<ColliderDetector>() is not { } detector || !otherIDs.Contains(detector.myID))
            return;
        foreach (var trigger in triggers)
            trigger.Trigger();
    }
}
