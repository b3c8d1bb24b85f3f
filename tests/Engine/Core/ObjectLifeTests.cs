/*
 * Checks when component hooks run as objects are activated, stepped, copied, given a new parent
 * and destroyed. Small components at the end record a word or run a delegate from their hooks, and
 * the tests step a world by hand and compare the joined words. No SceneObject is handed a world;
 * it joins the one made last, so a world must exist first. Destroy waits for the next step, while
 * DestroyNow acts at once.
 */
using Quadrille.Engine;

namespace Quadrille.Tests.Engine.Core;

public class ObjectLifeTests
{
    private readonly World world = new(new WorldOptions { FaultsThrow = true });

    [Fact]
    public void HooksComeInOrderAndStepsFollowTheStart()
    {
        var said = new List<string>();
        var parent = new SceneObject("parent");
        parent.SetActive(false);
        // The parent is inactive, so even the create hook has to wait: the first step below leaves
        // the list empty.
        var reporter = parent.Child("child").Add<Reporter>(r => r.Said = said);
        world.Step(0.02);
        Assert.Empty(said);

        parent.SetActive(true);
        world.Step(0.02);
        parent.SetActive(false);
        parent.SetActive(true);
        // Only 0.01 passes here, so "step late" comes without "fixed"; the next 0.01 fills up 0.02
        // and brings one fixed step. Switching off and on again gave "disable enable" but no
        // second "start".
        world.Step(0.01);
        reporter.Object.Destroy();
        // Destroy only marks the object. It still gets the whole next frame, and "disable destroy"
        // follow after that frame's "late".
        Assert.True(reporter.IsAlive());
        world.Step(0.01);
        Assert.False(reporter.IsAlive());
        Assert.Equal(
            "create enable start fixed step late disable enable step late fixed step late disable destroy", string.Join(' ', said));
    }

    [Fact]
    public void WhatIsMadeDuringAFrameStartsBeforeItsFirstStep()
    {
        var said = new List<string>();
        // The delegate runs in the step pass of the first frame. The new reporter gets its start
        // and late step in that same frame but no step, which first comes in the second frame
        // together with the fixed one.
        new SceneObject("maker").Add<Doing>(d => d.Step = () =>
        {
            // The configuring delegate of Add runs before OnCreate; otherwise "create" would go
            // into the reporter's own default list and be missing here. The count check keeps the
            // second frame from making another object.
            if (said.Count == 0)
                new SceneObject("made").Add<Reporter>(r => r.Said = said);
        });
        world.Step(0.01);
        world.Step(0.01);
        Assert.Equal("create enable start late fixed step late", string.Join(' ', said));
    }

    [Fact]
    public void ALastHookMayDestroyTheRestOfTheTree()
    {
        var tree = new SceneObject("tree");
        var child = tree.Child("child");
        var sibling = tree.Add<Doing>();
        // This hook runs while the tree is already being destroyed, and it destroys a sibling, a
        // child and the tree again. Each call has to cope with a target that is half gone or gone,
        // without endless recursion.
        tree.Add<Doing>(d => d.End = () =>
        {
            sibling.DestroyNow();
            child.DestroyNow();
            tree.DestroyNow();
        });
        var last = tree.Add<Doing>();

        // The child's hook destroys the child itself, so DestroyNow is entered again from within
        // its own last hook.
        child.Add<Doing>(d => d.End = child.DestroyNow);
        tree.DestroyNow();

        Assert.All(new IMortal[] { tree, child, sibling, last }, thing => Assert.True(thing.IsDestroyed));
    }

    [Fact]
    public void AHookThatFailsStandsInTheLogAndStopsNobodyElse()
    {
        var errors = new List<string>();
        // This second world leaves FaultsThrow unset, so failing hooks end up in its log. Being
        // the newest, it also takes in the objects made below.
        using var players = new World(new WorldOptions());
        players.Log.Written += (_, text) => errors.Add(text);
        var tree = new SceneObject("tree");
        tree.SetActive(false);
        static Action Fail(string when) => () => throw new InvalidOperationException(when);
        // Begin runs from OnEnable and End from OnDestroy, so the first failure comes with
        // SetActive(true) and the second within the step that carries out Destroy. That makes the
        // two log entries expected below.
        tree.Add<Doing>(d => (d.Begin, d.End) = (Fail("at its beginning"), Fail("at its end")));
        var said = new List<string>();
        tree.Add<Reporter>(r => r.Said = said);

        tree.SetActive(true);
        tree.Destroy();
        players.Step(0.01);

        Assert.True(tree.IsDestroyed);
        Assert.Equal("create enable start step late disable destroy", string.Join(' ', said));
        Assert.Equal(2, errors.Count);
    }

    [Fact]
    public void StepsFollowOrderNumberThenAge()
    {
        var said = new List<string>();
        // Creation order is b, c, d, a. The lowest number goes first, so a (-5) leads and d (5) is
        // last, while b and c share 0 and keep the order of their making.
        foreach (var (name, order) in new[] { ("b", 0), ("c", 0), ("d", 5), ("a", -5) })
            new SceneObject(name).Add<Ordered>(o => (o.Said, o.Order) = (said, order));
        world.Step(0.01);
        Assert.Equal("a b c d", string.Join(' ', said));
    }

    [Fact]
    public void ACopyTurnsInnerReferencesToItselfAndKeepsOuterOnes()
    {
        var outside = new SceneObject("outside");
        var tree = new SceneObject("tree");
        var child = tree.Child("child");
        // One reference points into the tree and one outside it, and the child also sits inside a
        // tuple and a note, so the copy has to look for references within list elements too.
        var original = tree.Add<Linked>(l => (l.Inner, l.Outer, l.Numbers, l.Pairs, l.Notes) = (child, outside, [1, 2], [(child, 3)], [new() { About = child, Count = 4 }]));
        original.Heard += () => throw new InvalidOperationException("a copy must not inherit this listener");

        var copy = tree.Copy(outside).Need<Linked>();

        Assert.Same(copy.Object.Children[0], copy.Inner);
        Assert.Same(outside, copy.Outer);
        Assert.Equal([(copy.Inner!, 3)], copy.Pairs);
        // Changed only after copying: the copy's note still counts 4, so the note object itself
        // was duplicated and not just the list around it.
        original.Notes[0].Count = 5;
        Assert.Equal([(copy.Inner, 4)], copy.Notes.Select(static note => (note.About, note.Count)));
        original.Numbers.Add(3);
        Assert.Equal([1, 2], copy.Numbers);
        // The original's listener throws, so this call passing without an exception shows that the
        // event was left empty in the copy.
        copy.Raise();
        // Lost was null during the first copy. Once a plain delegate field holds something, Copy
        // refuses and names the field in its message.
        original.Lost = () => { };
        Assert.Contains("Linked.Lost", Assert.Throws<InvalidOperationException>(() => tree.Copy()).Message);
    }

    [Fact]
    public void AChangeOfParentKeepsThePlaceInTheWorld()
    {
        // The mirrored scale and quarter turn make the child's local values differ clearly from
        // its world place. The offset (-2, 4), turned back and divided by the scale, has an x of
        // size 2.
        var parent = new SceneObject("parent") { Transform = { LocalPosition = new(3, 1, 0), LocalScale = new(-2, 2, 0), LocalAngle = 90 } };
        var child = new SceneObject("child") { Transform = { LocalPosition = new(1, 5, 2) } };
        child.SetParent(parent);
        Assert.Equal(1, child.Transform.Position.X, 4);
        Assert.Equal(5, child.Transform.Position.Y, 4);
        // Without keepWorldPlace the local values stay as they are and are now read as world
        // values, so x is no longer 1.
        child.SetParent(null, keepWorldPlace: false);
        Assert.NotEqual(1, child.Transform.Position.X, 4);
    }

    private sealed class Reporter : Component
    {
        public List<string> Said = [];

        protected override void OnCreate() => Said.Add("create");

        protected override void OnEnable() => Said.Add("enable");

        protected override void OnStart() => Said.Add("start");

        protected override void OnFixedStep() => Said.Add("fixed");

        protected override void OnStep() => Said.Add("step");

        protected override void OnLateStep() => Said.Add("late");

        protected override void OnDisable() => Said.Add("disable");

        protected override void OnDestroy() => Said.Add("destroy");
    }

    /// <summary>
    /// Lets a test put its own code into three hooks; a delegate left null does nothing. Begin
    /// hangs on OnEnable, not on OnCreate, so it runs again at each enabling.
    /// </summary>
    private sealed class Doing : Component
    {
        public Action? Begin;
        public Action? Step;
        public Action? End;

        protected override void OnEnable() => Begin?.Invoke();

        protected override void OnStep() => Step?.Invoke();

        protected override void OnDestroy() => End?.Invoke();
    }

    private sealed class Ordered : Component
    {
        public List<string> Said = [];
        public int Order;

        public override int StepOrder => Order;

        protected override void OnStep() => Said.Add(Object.Name);
    }

    /// <summary>
    /// Holds one field for each kind of reference that Copy treats differently: objects, lists of
    /// values, tuples and ICopied items, a plain delegate and an event.
    /// </summary>
    private sealed class Linked : Component
    {
        public SceneObject? Inner;
        public SceneObject? Outer;
        public List<int> Numbers = [];
        public List<(SceneObject Object, int Count)> Pairs = [];
        public List<Note> Notes = [];

        public Action? Lost;

        public event Action? Heard;

        public void Raise() => Heard?.Invoke();
    }

    private sealed class Note : ICopied
    {
        public SceneObject? About;
        public int Count;
    }
}
