using Quadrille.Engine;

namespace Quadrille.Game.Shell.Triggers;

/// <summary>Fires triggers when its box comes to overlap that of another element of the screen.</summary>
public sealed class UIColliderDetector : Component
{
    public DoTrigger[] triggers = [];
    public string myID = "";

    /// <summary>The elements that count.</summary>
    public string[] otherIDs = [];

    /// <summary>Those that overlap it at present.</summary>
    internal readonly List<UIColliderDetector> OtherColliders = [];

    /// <summary>None before the start, and on an object without one.</summary>
    internal BoxCollider? BoxCollider { get; private set; }

    public void OnTrigger()
    {
        foreach (var trigger in triggers)
            trigger.Trigger();
    }

    protected override void OnEnable() => UIColliderDetectorManager.Instance?.RegistorDetector(this);

    protected override void OnStart() => BoxCollider = Object.Get<BoxCollider>();

    protected override void OnDisable() => UIColliderDetectorManager.Instance?.UnRegistorDetector(this);
}
