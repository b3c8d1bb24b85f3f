/*
 * Checks components that set off others: by a tick, by a moment in the song, or by two elements
 * meeting. Report makes a Note that writes its name into the shared list fired, so the list shows
 * what went off, how often and in which order. The flash test looks at the current clip of its
 * animators instead.
 */
using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Tests.Game.Shell;

public class TriggerTests
{
    private readonly World world = new(new WorldOptions { FaultsThrow = true });
    private readonly List<string> fired = [];

    /// <summary>
    /// With flashes turned off, flashRed is held back but FlashRed still plays, so the case of the
    /// name matters. The null at the head of the list must be passed over, and the animator without
    /// such a clip stays at rest.
    /// </summary>
    [Theory]
    [InlineData("flashRed", false, false)]
    [InlineData("flashRed", true, true)]
    [InlineData("FlashRed", false, true)]
    public void FlashesObeyTheSetting(string trigger, bool isAllowed, bool isShown)
    {
        SettingController.isFlashLightEnable = isAllowed;
        var animators = new[] { MakeAnimator("other"), MakeAnimator(trigger) };
        new SceneObject("trigger").Add<AnimationTick>(tick => (tick.animators, tick.triggerName) = ([null, .. animators], trigger)).Tick(120);
        world.Step(0.01);
        Assert.Equal(["rest", isShown ? trigger : "rest"], animators.Select(animator => animator.CurrentClip?.Name));
    }

    /// <summary>
    /// 0 fires all three triggers, 2 fires two of them, and 9 is cut to the three there are.
    /// </summary>
    [Theory]
    [InlineData(0, 3)]
    [InlineData(2, 2)]
    [InlineData(9, 3)]
    public void AMomentOfTheSongFiresOnce(int chosen, int expected)
    {
        var moment = new SceneObject("moment").Add<TimeMusicTrigger>(trigger =>
            (trigger.timeTrigger, trigger.numTriggerRandom, trigger.listTrigger) = (10, chosen, [Report("a"), Report("b"), Report("c")]));
        // The song has to be past the moment: at exactly 10 nothing fires, at 10.01 it does.
        moment.CheckAndTrigger(10);
        Assert.Empty(fired);
        TimeMusicTrigger.FireUpTo(10.01f);
        moment.CheckAndTrigger(20);
        // The distinct names show that different triggers were chosen, and the plain count shows
        // that the call at 20 fired none again.
        Assert.Equal(expected, fired.Distinct().Count());
        Assert.Equal(expected, fired.Count);
    }

    /// <summary>
    /// At a distance of 1 the elements don't meet yet. Moving from 0.9 to 0.5 fires just once,
    /// because a meeting that lasts is not a new one; going away to 3 and back to 0 makes the
    /// second.
    /// </summary>
    [Fact]
    public void ElementsOfAScreenMeetEachTimeTheyCome()
    {
        var still = Detector("still", ["mover"]);
        // mover waits for an id that nobody has, so it never fires itself and the list holds only
        // still.
        var mover = Detector("mover", ["nobody"]);
        void MoveTo(float x)
        {
            mover.Transform.LocalPosition = new Vector3(x, 0, 0);
            world.Step(0.05);
        }

        MoveTo(1);
        Assert.Empty(fired);
        MoveTo(0.9f);
        MoveTo(0.5f);
        Assert.Equal(["still"], fired);
        MoveTo(3);
        MoveTo(0);
        Assert.Equal(["still", "still"], fired);

        // Who leaves and returns in place has not come anew.
        mover.Object.SetActive(false);
        world.Step(0.05);
        mover.Object.SetActive(true);
        world.Step(0.05);
        Assert.Equal(2, fired.Count);
        Assert.NotNull(still);
    }

    private UIColliderDetector Detector(string id, string[] others)
    {
        var holder = new SceneObject(id);
        holder.Add<BoxCollider>();
        return holder.Add<UIColliderDetector>(detector => (detector.myID, detector.otherIDs, detector.triggers) = (id, others, [Report(id)]));
    }

    /// <summary>
    /// The looping rest clip comes first and is the one that plays until a trigger starts the clip
    /// of its own name.
    /// </summary>
    private static Animator MakeAnimator(string trigger) => new SceneObject(trigger).Add<Animator>(animator =>
        animator.Clips = [new AnimationClip { Name = "rest", Length = 1, Loop = true }, new AnimationClip { Name = trigger, Length = 1 }]);

    private Note Report(string name) => new SceneObject(name).Add<Note>(note => (note.Fired, note.Name) = (fired, name));

    private sealed class Note : DoTrigger
    {
        public List<string> Fired = [];
        public string Name = "";

        public override void Trigger() => Fired.Add(Name);
    }
}
