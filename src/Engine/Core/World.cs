using System.Globalization;
using System.Runtime.CompilerServices;

namespace Quadrille.Engine;

/// <summary>One running game: everything that lives in it and every service it uses.</summary>
/// <remarks>
/// <see cref="Current"/> is the only mutable static of the program. Whatever the game reaches by a static name reads
/// through it, so tests run worlds side by side, one a thread.
/// </remarks>
public sealed class World : IDisposable
{
    private static readonly TimeSpan DiskPatience = TimeSpan.FromSeconds(3);

    [ThreadStatic] private static World? current;

    private readonly List<IMortal> dying = [];
    private readonly ScratchPool<Component> componentScratch = new();
    private readonly ScratchPool<SceneObject> objectScratch = new();
    private readonly bool faultsThrow;
    private object?[] slots = new object?[64];
    private long lastNumber;

    public World(WorldOptions options)
    {
        Enter();
        faultsThrow = options.FaultsThrow;
        Clock = new Clock(options.Time);
        Random = new Random(options.Seed);
        Log = options.Log ?? new Log();
        Screen = new Screen(options.ScreenWidth, options.ScreenHeight);
        Files = new Files(options.DataFolder, Log);
        Store = new KeyValueStore(options.DataFolder, Log, options.HasWindow ? DiskPatience : default);
        Content = new Content(this, options);
        Services = new PlatformServices(this);
        Audio = new Mixer(options.SoundCard, Log, options.Time);
        // Films and all else go on while the window is minimised, but nobody wants to hear a game that can't be seen.
        Screen.FocusChanged += () => Audio.IsMuted = Screen.IsHidden;
        Touches = new Touches(this);
        Routines = new RoutineRunner(this);
        Tweens = new Tweens(this);
        Collisions = new Collisions(this);
        Scenes = new SceneManager(this);
    }

    /// <summary>The game that runs on this thread.</summary>
    public static World Current => current ?? throw NoWorld();

    public static bool Exists => current != null;

    /// <summary>How the player's system writes numbers and dates.</summary>
    public CultureInfo PlayerCulture { get; } = CultureInfo.CurrentCulture;

    public Clock Clock { get; }

    public Log Log { get; }

    public Random Random { get; }

    public Screen Screen { get; }

    public QualityLevels Quality { get; } = new();

    public Files Files { get; }

    public KeyValueStore Store { get; }

    public Content Content { get; }

    public PlatformServices Services { get; }

    public Mixer Audio { get; }

    public SceneManager Scenes { get; }

    public Tweens Tweens { get; }

    public Collisions Collisions { get; }

    public DrawingOrder Drawing { get; } = new();

    public Input Input { get; } = new();

    public Touches Touches { get; }

    /// <summary>Raised once when the game ends, before anything is destroyed.</summary>
    public event Action? Quitting;

    public bool IsQuitting { get; private set; }

    /// <summary>True once the game has asked to be closed; the host ends it after this frame.</summary>
    public bool WantsToQuit { get; private set; }

    internal RoutineRunner Routines { get; }

    internal StepLists Steps { get; } = new();

    /// <summary>Makes this the game of the calling thread, which from now on writes numbers as the game does: its fonts lack the signs of some languages.</summary>
    public void Enter()
    {
        current = this;
        CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;
    }

    /// <summary>Runs one frame. Drawing follows by the host.</summary>
    public void Step(double realSeconds)
    {
        if (current != this)
            Enter();
        Clock.Advance(realSeconds);
        Audio.BeginFrame(realSeconds);
        Services.Step();
        Input.Step();
        Touches.Step();
        Steps.RunStarts();
        while (Clock.TakeFixedStep())
        {
            Steps.RunFixedSteps(this);
            Collisions.Step();
            Routines.Resume(RoutinePhase.AfterFixedSteps);
        }
        Steps.RunSteps(this);
        Routines.Resume(RoutinePhase.AfterSteps);
        Tweens.Step();
        Steps.RunLateSteps(this);
        Routines.Resume(RoutinePhase.EndOfFrame);
        DestroyDying();
        Scenes.Step();
    }

    public void Quit() => WantsToQuit = true;

    /// <summary>The one object of its type that this game keeps: the home of values with a static name.</summary>
    public T State<T>() where T : class, new()
    {
        // Read for every note: only what a reader needs stands here, and a slot holds no other type than its own.
        var index = Slot<T>.Index;
        var known = slots;
        return (uint)index < (uint)known.Length && known[index] is { } state ? Unsafe.As<T>(state) : MakeState<T>(index);
    }

    /// <summary>The first working component of a type in all loaded scenes.</summary>
    public T? Find<T>(bool includeInactive = false) where T : class => Scenes.Find<T>(includeInactive);

    public void FindAll<T>(List<T> found, bool includeInactive = false) where T : class => Scenes.FindAll(found, includeInactive);

    /// <summary>All working components of a type in all loaded scenes, in a new list. Whoever asks in every frame keeps one.</summary>
    public List<T> FindAll<T>(bool includeInactive = false) where T : class
    {
        var found = new List<T>();
        FindAll(found, includeInactive);
        return found;
    }

    public void Dispose()
    {
        if (IsQuitting)
            return;
        current = this;
        IsQuitting = true;
        try
        {
            Quitting?.Invoke();
            Scenes.DestroyAll();
        }
        finally
        {
            Services.Web.Dispose();
            // The saved game goes first: a sound card that hangs must not keep it from the next start.
            Store.Dispose();
            Audio.Dispose();
            Files.Dispose();
            current = null;
        }
    }

    internal long NextNumber() => ++lastNumber;

    internal void Destroy(IMortal thing) => dying.Add(thing);

    internal ScratchList<Component> LendComponents() => componentScratch.Lend();

    internal ScratchList<SceneObject> LendObjects() => objectScratch.Lend();

    /// <summary>A fault in one hook or routine ends that one and stands in the log; the game goes on.</summary>
    internal void Report(Exception fault, Component source)
    {
        Report(fault, $"{source.GetType().Name} on \"{source.Object.Name}\"");
        source.NoteFault();
    }

    internal void Report(Exception fault, string source)
    {
        if (faultsThrow || fault is OutOfMemoryException)
            System.Runtime.ExceptionServices.ExceptionDispatchInfo.Throw(fault);
        Log.Once(LogLevel.Error, $"{source} failed: {fault}");
    }

    private static InvalidOperationException NoWorld() => new("No game runs on this thread: make a World first, or Enter one.");

    private T MakeState<T>(int index) where T : class, new()
    {
        if (index >= slots.Length)
            Array.Resize(ref slots, Math.Max(index + 1, slots.Length * 2));
        var made = new T();
        slots[index] = made;
        return made;
    }

    private void DestroyDying()
    {
        // Destroying may ask for more to be destroyed.
        for (var i = 0; i < dying.Count; i++)
        {
            if (dying[i] is SceneObject sceneObject)
                sceneObject.DestroyNow();
            else if (dying[i] is Component component)
                component.DestroyNow();
        }
        dying.Clear();
    }

    /// <summary>Numbers the types that have a state, the same for all games of the process.</summary>
    private static class Slot
    {
        private static int last = -1;

        public static int Next() => Interlocked.Increment(ref last);
    }

    private static class Slot<T>
    {
        public static readonly int Index = Slot.Next();
    }
}
