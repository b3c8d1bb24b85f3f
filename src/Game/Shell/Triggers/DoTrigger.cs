using Quadrille.Engine;

namespace Quadrille.Game.Shell.Triggers;

/// <summary>Does one thing when it is fired. Each kind of trigger says what; this one does nothing.</summary>
public class DoTrigger : Component
{
    [HookCall]
    public virtual void Trigger() { }
}
