using Quadrille.Engine;

namespace Quadrille.Game.Shell.Triggers;

/// <summary>Runs calls that the scene has bound: when it is fired, and at the moments of its own life.</summary>
public sealed class LogicTrigger : DoTrigger
{
    public SceneEvent OnTrigger = new();
    public SceneEvent OnStartEvent = new();
    public SceneEvent OnEnableEvent = new();
    public SceneEvent OnDisableEvent = new();
    public SceneEvent OnDestroyEvent = new();

    /// <summary>Works while the component is disabled too.</summary>
    public override void Trigger() => OnTrigger.Invoke();

    protected override void OnEnable() => OnEnableEvent.Invoke();

    protected override void OnStart() => OnStartEvent.Invoke();

    protected override void OnDisable() => OnDisableEvent.Invoke();

    protected override void OnDestroy() => OnDestroyEvent.Invoke();
}
