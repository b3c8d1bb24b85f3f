/*
 * Compares two bases for services of which one instance exists: Singleton, which writes to the
 * log, and SingletonComponent. The tests read Instance with and without a component already in
 * place, change scenes, destroy services and end the world. The log is collected from the start,
 * so its lines show how an instance came about.
 */
using Quadrille.Engine;

namespace Quadrille.Tests.Game.Shell;

public class SingletonTests
{
    private readonly World world = new(new WorldOptions { FaultsThrow = true });
    private readonly List<string> log = [];

    public SingletonTests()
    {
        world.Log.Written += (_, text) => log.Add(text);
        world.Scenes.Register("Next", static () => new EmptyScene());
    }

    /// <summary>
    /// Making the service writes one line and runs OnCreated once. Later reads of Instance, even
    /// after a change of scene, add no line and give the same object.
    /// </summary>
    [Fact]
    public void AMissingServiceIsMadeOnceAndOutlivesItsScene()
    {
        var made = Guarded.Instance!;
        Assert.Equal("(singleton) Guarded", made.Object.Name);
        Assert.Equal(1, made.Creations);
        Assert.Single(log);
        ChangeScene();
        Assert.Same(made, Guarded.Instance);
        Assert.Single(log);

        var plain = Plain.Instance;
        Assert.Equal("Plain", plain.Object.Name);
        ChangeScene();
        Assert.Same(plain, Plain.Instance);
    }

    [Fact]
    public void AServiceThatASceneHoldsIsUsedAndKept()
    {
        var late = new SceneObject("shelf").Add<LateGuarded>();
        Assert.Same(late, LateGuarded.Instance);
        Assert.Equal(["[Singleton] Using instance already created: shelf"], log);
        // Nobody asks for this one before the scene changes, yet it survives, whereas late has
        // been read through Instance first.
        var plain = new SceneObject("other shelf").Add<Plain>();
        ChangeScene();
        Assert.True(late.IsAlive());
        Assert.Same(plain, Plain.Instance);
    }

    /// <summary>
    /// The later component gives way and the first stays in use. Its object lives on, as it may
    /// carry other components.
    /// </summary>
    [Fact]
    public void ASecondPlainServiceDestroysItselfButNotItsObject()
    {
        var first = Plain.Instance;
        var second = new SceneObject("second").Add<Plain>();
        world.Step(0.01);
        Assert.False(second.IsAlive());
        Assert.True(second.Object.IsAlive());
        Assert.Same(first, Plain.Instance);
    }

    [Fact]
    public void ADestroyedServiceIsMadeAgainUnlessTheGameEnds()
    {
        Guarded.Instance!.Object.DestroyNow();
        Assert.True(Guarded.Instance.IsAlive());
        Guarded? atTheEnd = null;
        // Quitting is raised while the world is being disposed. Asking for the destroyed service
        // at that moment must give null and a log line, whereas during play the same read made a
        // new one.
        world.Quitting += () => atTheEnd = Guarded.Instance;
        world.Dispose();
        Assert.Null(atTheEnd);
        Assert.Equal("[Singleton] Instance 'Guarded' already destroyed on application quit. Won't create again - returning null.", log[^1]);
    }

    /// <summary>
    /// Build asks for the service in the middle of loading, and the new component must be working
    /// after that one step.
    /// </summary>
    [Fact]
    public void AServiceThatASceneAsksForWhileItIsBuiltIsAwakeAtOnce()
    {
        world.Scenes.Register("Asking", static () => new AskingScene());
        world.Scenes.Load("Asking");
        world.Step(0.01);
        Assert.True(Plain.Instance.IsWorking);
    }

    private void ChangeScene()
    {
        // Load is followed by a step, and the tests look at the new scene only after it.
        world.Scenes.Load("Next");
        world.Step(0.01);
    }

    private sealed class Guarded : Singleton<Guarded>
    {
        public int Creations { get; private set; }

        protected override void OnCreated() => Creations++;
    }

    private sealed class LateGuarded : Singleton<LateGuarded>
    {
        /// <summary>
        /// The empty override keeps the base's OnCreate from running, so it is the read of Instance
        /// that has to find this component.
        /// </summary>
        protected override void OnCreate() { }
    }

    private sealed class Plain : SingletonComponent<Plain>;

    private sealed class EmptyScene : Scene
    {
        public override void Build() { }
    }

    private sealed class AskingScene : Scene
    {
        public override void Build() => _ = Plain.Instance;
    }
}
