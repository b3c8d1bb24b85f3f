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

    /// <summary>Comes after one of its hooks or routines has failed, which ends only that one.</summary>
    protected virtual void OnFault() { }

    /// <summary>Starts a routine that ends with this component, or when its object becomes inactive. Its first part runs inside this call.</summary>
    public Routine StartRoutine(System.Collections.IEnumerator steps) => World.Routines.Start(steps, this);

    public void StopRoutine(Routine? routine) => routine?.Stop();

    public void StopAllRoutines() => World.Routines.StopAll(this);

    /// <summary>Destroys this component alone at the end of the frame; its object stays.</summary>
    public void Destroy() => World.Destroy(this);

    /// <summary>Destroys this component alone at once.</summary>
    public void DestroyNow()
    {
        if (state >= ComponentState.Dying)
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
        Run(static component => component.OnCreate());
    }

    /// <summary>Brings the working state in line with the switches.</summary>
    internal void Refresh()
    {
        if (state == ComponentState.Idle && enabled && Object.IsActive)
            Enter();
        else if (state == ComponentState.Working && !(enabled && Object.IsActive))
            Leave();
    }

    /// <summary>Runs the start hook if that is still due.</summary>
    /// <returns>False when the component is off by now.</returns>
    internal bool Start()
    {
        if (!hasStarted && IsWorking)
        {
            hasStarted = true;
            OnStart();
        }
        return IsWorking;
    }

    // What was made in an earlier phase of this frame has not started yet.
    internal void FixedStep()
    {
        if (Start())
            OnFixedStep();
    }

    internal void Step()
    {
        if (Start())
            OnStep();
    }

    internal void LateStep()
    {
        if (Start())
            OnLateStep();
    }

    internal void NoteFault()
    {
        try
        {
            OnFault();
        }
        catch (Exception fault)
        {
            World.Report(fault, $"What {GetType().Name} does after a fault");
        }
    }

    internal void Die()
    {
        if (state >= ComponentState.Dying)
            return;
        var wasCreated = state != ComponentState.New;
        state = ComponentState.Dying;
        if (wasCreated)
            Run(static component => component.OnDestroy());
        state = ComponentState.Destroyed;
        World.Routines.StopAll(this);
    }

    private void Enter()
    {
        state = ComponentState.Working;
        World.Steps.Add(this);
        if (!hasStarted)
            World.Steps.AwaitStart(this);
        Run(static component => component.OnEnable());
    }

    internal void Leave()
    {
        if (state != ComponentState.Working)
            return;
        state = ComponentState.Idle;
        World.Steps.Remove(this);
        Run(static component => component.OnDisable());
    }

    /// <summary>Runs a hook that comes in the middle of somebody else's work, which goes on when it fails.</summary>
    private void Run(Action<Component> hook)
    {
        try
        {
            hook(this);
        }
        catch (Exception fault)
        {
            World.Report(fault, this);
        }
    }

    private enum ComponentState
    {
        New,
        Idle,
        Working,

        /// <summary>In its last hook, where it still counts as alive.</summary>
        Dying,
        Destroyed,
    }
}
