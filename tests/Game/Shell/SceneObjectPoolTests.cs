/*
 * Checks how a pool makes scene objects, hands them out and takes them back. Tests fill a pool
 * with CreateInstance, move objects between used and free with Get and Release, and compare the
 * counts and the identity of the objects. Delayed releases and prewarming need game time, which
 * passes here through world.Step alone.
 */
using Quadrille.Engine;

namespace Quadrille.Tests.Game.Shell;

public class SceneObjectPoolTests
{
    /// <summary>
    /// Field initializers run in textual order, so the world exists before the scene objects are
    /// made.
    /// </summary>
    private readonly World world = new(new WorldOptions { FaultsThrow = true });
    private readonly SceneObject parent = new("parent");
    private readonly SceneObject template;

    public SceneObjectPoolTests()
    {
        template = new SceneObject("item");
        template.Add<Item>();
    }

    /// <summary>
    /// After one CreateInstance the first Get hands out that object and the second makes another.
    /// The repeated release of second is ignored: it keeps its place at the front, and two calls of
    /// Get empty the pool.
    /// </summary>
    [Fact]
    public void ObjectsComeOutInTheOrderInWhichTheyWereFreed()
    {
        var created = new List<SceneObject>();
        var pool = new SceneObjectPool(created.Add);
        Assert.Null(pool.Get());
        pool.CreateInstance(template, parent);
        Assert.False(created[0].ActiveSelf);
        var first = pool.Get()!;
        var second = pool.Get()!;
        Assert.True(second.IsActive);
        Assert.Same(parent, second.Parent);
        Assert.Same(pool, second.Need<Item>().pool);
        Assert.Equal([first, second], created);

        pool.Release(second);
        pool.Release(first);
        pool.Release(second);
        Assert.Same(second, pool.Get());
        Assert.Same(first, pool.Get());
        Assert.Equal(0, pool.FreeCount);
    }

    [Fact]
    public void DestroyedObjectsAreDroppedAndNeverCopied()
    {
        var pool = new SceneObjectPool();
        pool.CreateInstance(template, parent);
        pool.CreateInstance(template, parent);
        parent.Children[0].DestroyNow();
        var used = pool.Get()!;
        Assert.True(used.IsAlive());
        // With no live copy left Get returns null, although the template itself is still alive.
        used.DestroyNow();
        Assert.Null(pool.Get());
    }

    [Fact]
    public void AllCanBeHiddenAlthoughEachGivesItselfBackThen()
    {
        var pool = new SceneObjectPool();
        var goer = new SceneObject("goer");
        goer.Add<HomeGoer>();
        pool.CreateInstance(goer, parent);
        var used = new[] { pool.Get(), pool.Get(), pool.Get() };
        // Each HomeGoer calls Release from OnDisable while DeactivateAll is hiding it. All three
        // must still become free just once and keep their order.
        pool.DeactivateAll();
        Assert.Equal((0, 3), (pool.UsedCount, pool.FreeCount));
        Assert.Equal(used, [pool.Get(), pool.Get(), pool.Get()]);
    }

    [Fact]
    public void ADelayedReleaseCountsGameTimeAndLeavesALaterUserAlone()
    {
        var pool = new SceneObjectPool();
        pool.CreateInstance(template, parent);
        var item = pool.Get()!;
        pool.ReleaseAfter(item, 0);
        pool.ReleaseAfter(item, 0.5f);
        // While game time stands still, not even the release with delay 0 happens.
        world.Clock.Scale = 0;
        Run(1);
        Assert.Equal(1, pool.UsedCount);
        world.Clock.Scale = 1;
        Run(1);
        Assert.Equal(1, pool.FreeCount);

        // DeactivateAll ends this use early and the item goes out again. The old 0.5 s then runs
        // out without taking it from its new user.
        pool.ReleaseAfter(pool.Get()!, 0.5f);
        pool.DeactivateAll();
        Assert.False(item.ActiveSelf);
        Assert.Same(item, pool.Get());
        Run(1);
        Assert.Equal(1, pool.UsedCount);
        pool.ReleaseAll();
        Assert.True(item.IsDestroyed);
    }

    [Fact]
    public void PrewarmingMakesOneObjectAFrame()
    {
        var pool = new SceneObjectPool();
        var routine = Routiner.StartRoutine(pool.PrewarmRoutine(template, parent, 3));
        for (var made = 1; made <= 3; made++)
        {
            // The first object is there before any step, since the routine starts to run inside
            // StartRoutine.
            Assert.Equal(made, pool.FreeCount);
            world.Step(0.01);
        }
        world.Step(0.01);
        Assert.False(routine.IsRunning);
        Assert.Null(world.Find<RoutinerInstance>());
        Routiner.StartRoutine(pool.PrewarmRoutine(template, parent, 3));
        Assert.Equal(3, pool.FreeCount);
    }

    private void Run(double seconds)
    {
        // Ten additions of 0.1 stay just below 1 in a double, so Run(1) makes eleven steps.
        for (var time = 0.0; time < seconds; time += 0.1)
            world.Step(0.1);
    }

    private sealed class Item : PoolItemComponent;

    private sealed class HomeGoer : PoolItemComponent
    {
        protected override void OnDisable() => pool?.Release(Object);
    }
}
