/*
 * Checks when routines go on and when they end. Each test starts an iterator on a host component
 * and steps the world by hand, and the iterators write to a shared list that shows how far they
 * got. Starting a routine runs it to its first yield at once, before any step.
 */
using System.Collections;
using Quadrille.Engine;

namespace Quadrille.Tests.Engine.Routines;

public class RoutineTests
{
    private readonly World world = new(new WorldOptions { FaultsThrow = true });
    private readonly List<string> said = [];

    [Fact]
    public void WaitsEndAtTheirMoment()
    {
        var host = new SceneObject("host").Add<Host>();
        IEnumerator Steps()
        {
            said.Add("first");
            yield return null;
            said.Add("frame");
            yield return Wait.Seconds(0.5f);
            said.Add("half second");
            yield return Inner();
            said.Add("inner over");
            yield return Wait.EndOfFrame;
            said.Add("end of frame");
        }
        IEnumerator Inner()
        {
            yield return Wait.Until(() => world.Clock.Frame >= 9);
        }

        var routine = host.StartRoutine(Steps());
        Assert.Equal(["first"], said);
        // At half speed a step of 0.25 counts as 0.125, so the half second that begins in frame 1
        // takes four steps and ends in frame 5.
        world.Clock.Scale = 0.5f;
        for (var frame = 1; frame <= 9; frame++)
        {
            world.Step(0.25);
            // In frame 9 the inner routine ends, its caller goes on and the end of the frame is
            // reached, all within one step, so only the last entry is seen here.
            var expected = frame switch { < 5 => "frame", < 9 => "half second", _ => "end of frame" };
            Assert.Equal(expected, said[^1]);
        }
        Assert.False(routine.IsRunning);
    }

    [Fact]
    public void ARoutineEndsWithItsOwnersActivity()
    {
        var host = new SceneObject("host").Add<Host>();
        IEnumerator Endless()
        {
            while (true)
            {
                said.Add("step");
                yield return null;
            }
        }

        host.StartRoutine(Endless());
        host.Object.SetActive(false);
        // Switching the host on again does not resume the routine; the single entry is the one
        // from its start.
        host.Object.SetActive(true);
        world.Step(0.1);
        Assert.Single(said);
    }

    [Fact]
    public void ARoutineThatEndsItselfCleansUpOnce()
    {
        var host = new SceneObject("host").Add<Host>();
        IEnumerator Steps()
        {
            try
            {
                yield return null;
                // The iterator is running while its owner goes off, so it still gets to its next
                // yield. Then it is disposed, which runs the finally block; the second step shows
                // that this happens once.
                host.Object.SetActive(false);
                said.Add("last words");
                yield return null;
                said.Add("too late");
            }
            finally
            {
                said.Add("clean");
            }
        }

        host.StartRoutine(Steps());
        world.Step(0.1);
        world.Step(0.1);
        Assert.Equal(["last words", "clean"], said);
    }

    private sealed class Host : Component;
}
