namespace Quadrille.Engine;

/// <summary>A piece of behaviour or looks that sits on a scene object.</summary>
/// <remarks>
/// The hooks come in this order: created (once, when the object is first active), enabled, start (once, before the
/// first frame step), fixed step, frame step, late frame step, disabled, destroyed. Only the steps that a class
/// overrides are called.
/// </remarks>
public abstract class Component : IMortal
{
    [NotCopied] private SceneObject? owner;
    [NotCopied] private ComponentState state;
    [NotCopied] private bool hasStarted;
    private bool enabled = true;

    /// <summary>The object that carries this component.</summary>
    public SceneObject Object => owner
        ?? throw new InvalidOperationException($"{GetType().Name} sits on no object: make it with SceneObject.Add.");

    public World World => Object.World;

    public Transform Transform => Object.Transform;

    public bool IsDestroyed => state == ComponentState.Destroyed;

    /// <summary>The component's own switch. It works when its object is active too: see <see cref="IsWorking"/>.</summary>
    public bool Enabled
    {
        get => enabled;
        set
        {
            if (enabled == value || IsDestroyed)
                return;
            enabled = value;
            Refresh();
        }
    }

    /// <summary>Enabled, on an active object, and between its enabled and disabled hooks.</summary>
    public bool IsWorking => state == ComponentState.Working;

    /// <summary>Frame steps run from low to high, and in the order of creation among equals.</summary>
    public virtual int StepOrder => 0;

    [field: NotCopied] internal long Number { get; private set; }

    protected Clock Clock => World.Clock;

    protected virtual void OnCreate() { }

    protected virtual void OnEnable() { }

    protected virtual void OnStart() { }

    protected virtual void OnFixedStep() { }

    protected virtual void OnStep() { }

    protected virtual void OnLateStep() { }

    protected virtual void OnDisable() { }

    protected virtual void OnDestroy() { }

    /// <summary>Starts a routine that ends with this component, or when its object becomes inactive. Its first part runs inside this call.</summary>
    public Routine StartRoutine(System.Collections.IEnumerator steps) => World.Routines.Start(steps, this);

    public void StopRoutine(Routine? routine) => routine?.Stop();

    public void StopAllRoutines() => World.Routines.StopAll(this);

    /// <summary>Destroys this component alone at the end of the frame; its object stays.</summary>
    public void Destroy() => World.Destroy(this);

    /// <summary>Destroys this component alone at once.</summary>
    public void DestroyNow()
    {
        if (IsDestroyed)
            return;
        Leave();
        Object.Forget(this);
        Die();
    }

    internal void Attach(SceneObject newOwner)
    {
        owner = newOwner;
        Number = newOwner.World.NextNumber();
    }

    internal void Create()
    {
        if (state != ComponentState.New || !Object.IsActive)
            return;
        state = ComponentState.Idle;
        OnCreate();
    }

    /// <summary>Brings the working state in line with the switches.</summary>
    internal void Refresh()
    {
        if (state == ComponentState.Idle && enabled && Object.IsActive)
            Enter();
        else if (state == ComponentState.Working && !(enabled && Object.IsActive))
            Leave();
    }

    internal void Start()
    {
        if (hasStarted || !IsWorking)
            return;
        hasStarted = true;
        OnStart();
    }

    internal void FixedStep() => OnFixedStep();

    internal void Step() => OnStep();

    internal void LateStep() => OnLateStep();

    internal void Die()
    {
        if (IsDestroyed)
            return;
        var wasCreated = state != ComponentState.New;
        if (wasCreated)
            OnDestroy();
        state = ComponentState.Destroyed;
        World.Routines.StopAll(this);
    }

    private void Enter()
    {
        state = ComponentState.Working;
        World.Steps.Add(this);
        if (!hasStarted)
            World.Steps.AwaitStart(this);
        OnEnable();
    }

    internal void Leave()
    {
        if (state != ComponentState.Working)
            return;
        state = ComponentState.Idle;
        World.Steps.Remove(this);
        OnDisable();
    }

    private enum ComponentState
    {
        New,
        Idle,
        Working,
        Destroyed,
    }
}
