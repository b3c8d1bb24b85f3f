/*
 * Checks how GameActivityCenter hands queued activities to registered handlers as the world steps.
 * The tests push activities on the shared bus, register Listener objects and step the world by
 * hand. A Listener writes its id and the activity's type into told, so the order and number of its
 * entries show who got what and how often.
 */
using Quadrille.Engine;
using Quadrille.Tests.Engine;

namespace Quadrille.Tests.Game.Shell;

public sealed class ActivityCenterTests : IDisposable
{
    private readonly World world = new(new WorldOptions { FaultsThrow = true });
    private readonly List<string> told = [];
    private readonly GameActivityCenter bus = GameActivityCenter.Instance!;

    public void Dispose() => world.Dispose();

    [Fact]
    public void AReportWaitsForWhoeverTakesItAndCostsNoFrameAnything()
    {
        var finished = new SongFinishedActivity(new MatchRecorder());
        bus.PushActivity(finished);
        // The same object is pushed twice but must be handled once: the two frames after "a"
        // registers bring a single entry.
        bus.PushActivity(finished);
        bus.PushActivity(new GameLostActivity(new MatchRecorder()));
        world.Step(0.1);
        // Deaf declares no types, so its registration must not use up the waiting activity.
        bus.Register(new Deaf(this));
        world.Step(0.1);
        Assert.Empty(told);
        Allocation.AssertEndsFor(() => world.Step(0.1));

        bus.Register(new Listener(this, "a"));
        world.Step(0.1);
        world.Step(0.1);
        Assert.Equal(["a SongFinishedActivity"], told);
    }

    [Fact]
    public void AHandlerThatFailsKeepsNothingFromTheOthersAndNothingInTheQueue()
    {
        var errors = 0;
        world.Log.Written += (level, _) => errors += level == LogLevel.Error ? 1 : 0;
        // Handle writes to told before Do throws, so "bad" is listed too. The sixty frames give a
        // retry time to show: it would add another entry and another error.
        bus.Register(new Listener(this, "bad") { Do = _ => throw new InvalidOperationException() });
        bus.Register(new Listener(this, "good"));
        bus.PushActivity(new SongFinishedActivity(new MatchRecorder()));
        for (var frame = 0; frame < 60; frame++)
            world.Step(0.1);
        Assert.Equal(["bad SongFinishedActivity", "good SongFinishedActivity"], told);
        Assert.Equal(1, errors);
    }

    [Fact]
    public void WhatAHandlerDoesTakesEffectAfterThePresentActivity()
    {
        Listener second = new(this, "second");
        Listener first = new(this, "first")
        {
            Do = activity =>
            {
                // Pushing the activity that is just being handled must not bring it round again.
                // The second listener, unregistered here, still gets the present activity but not
                // the next.
                bus.PushActivity((GameActivity)activity);
                bus.Unregister(second);
                if (activity is SongFinishedActivity)
                    bus.PushActivity(new GameLostActivity(new MatchRecorder()));
            },
        };
        bus.Register(first);
        bus.Register(second);
        bus.PushActivity(new SongFinishedActivity(new MatchRecorder()));
        world.Step(0.1);
        Assert.Equal(["first SongFinishedActivity", "second SongFinishedActivity"], told);
        world.Step(0.1);
        world.Step(0.1);
        Assert.Equal(["first GameLostActivity"], told[2..]);
    }

    [HandlesActivity(typeof(SongFinishedActivity), typeof(GameLostActivity))]
    private class Listener(ActivityCenterTests test, string name) : IGameActivityHandler
    {
        public Action<IGameActivity> Do { get; init; } = static _ => { };

        public string Id { get; } = name;

        public void Handle(IGameActivity activity)
        {
            test.told.Add($"{Id} {activity.GetType().Name}");
            Do(activity);
        }
    }

    /// <summary>A class without a declaration of its own handles nothing.</summary>
    private sealed class Deaf(ActivityCenterTests test) : Listener(test, "deaf");
}
