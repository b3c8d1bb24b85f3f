using Quadrille.Engine;

namespace Quadrille.Tests.Game.Evenings;

/// <summary>Whatever is given is also seen: it waits until it has stood in reach for a glance. And nothing stands over a scene that it doesn't belong to.</summary>
/// <param name="tell">Hears of each breach.</param>
internal sealed class Gifts(World world, Action<string> tell)
{
    /// <summary>Seconds. A press that comes sooner was meant for what lay there before.</summary>
    private const double Glance = 0.3;

    /// <summary>Seconds on a screen that shows presents. Whoever presses at random closes what is in their way long before.</summary>
    private const double LongestWait = 120;

    /// <summary>Seconds in which a new scene loses what lay over the one before: a curtain, a break.</summary>
    private const double LongestFarewell = 10;

    private readonly Gift[] gifts =
    [
        new("A present", static () => RewardSystem.pendingPopups.Count, static () => RewardSystem.ins?.rewardReceivedPopup),
        new("An award", static () => AchievementNews.Instance.Untold.Count, () => world.FindAll<AchievementNotificationItemController>().FindLast(static ticket => ticket.Transform.LocalScale.X > 0)),
        new("The sheet of login days", static () => PlayerProgressPrefs.isLoginBonusShown ? 0 : 1, () => SceneController.ins is ModeSelectController ? world.Find<LoginBonusPopup>() : null),
    ];

    private double waited;
    private Canvas? leftOver;

    public void Check(double seconds)
    {
        // Nothing is shown in a play, where each frame counts.
        if (SceneController.ins is { IsPlay: false })
            Array.ForEach(gifts, gift => Check(gift, seconds));
        CheckWait(seconds);
        CheckLeftOver();
    }

    private void Check(Gift gift, double seconds)
    {
        var before = gift.Waiting;
        gift.Waiting = gift.Count();
        if (gift.Waiting < before && gift.SecondsSeen < Glance)
            tell($"{gift.Name} is gone before anybody could see it, in \"{world.Scenes.ActiveName}\".");
        if (gift.Waiting < before)
            gift.SecondsSeen = 0;
        else if (gift.Waiting > 0 && gift.Find() is { IsWorking: true } shown && IsSeen(shown, gift.SecondsSeen > 0))
            gift.SecondsSeen += seconds;
    }

    /// <summary>Somebody looks, and nothing lies over its middle. Who has begun to see it looks away, or lays a sheet over it, by own will.</summary>
    private bool IsSeen(Component shown, bool hasBegun)
    {
        if (!hasBegun && !world.Screen.HasFocus)
            return false;
        var highest = hasBegun ? CanvasOrder.Toast : shown.Object.GetInParents<Canvas>()!.Order;
        return world.Touches.FindWidget(Ink.Of(shown.Object.Rect).Center)?.Canvas is not { } top || top.Order <= highest;
    }

    private void CheckWait(double seconds)
    {
        var isWaiting = RewardSystem.ins is { rewardReceivedPopup.IsWorking: false } && RewardSystem.pendingPopups.Count + AchievementNews.Instance.Untold.Count > 0;
        waited = isWaiting ? waited + seconds : 0;
        if (waited <= LongestWait)
            return;
        tell($"What was given isn't shown in \"{world.Scenes.ActiveName}\".");
        waited = 0;
    }

    /// <summary>Only what outlives its scene lies as high as a curtain or a waiting overlay.</summary>
    private void CheckLeftOver()
    {
        if (leftOver == null && !world.Scenes.HasJustChanged)
            return;
        var top = world.Touches.FindWidget(world.Screen.Size / 2)?.Canvas is { Order: >= CanvasOrder.AlphaLoading } canvas ? canvas : null;
        leftOver = world.Scenes.HasJustChanged || top == leftOver ? top : null;
        if (leftOver == null || world.Clock.SinceSceneLoad < LongestFarewell)
            return;
        tell($"\"{leftOver.Object.Name}\" lies over \"{world.Scenes.ActiveName}\", where it doesn't belong.");
        leftOver = null;
    }

    /// <param name="Count">How many haven't been seen yet.</param>
    /// <param name="Find">What shows the first of them.</param>
    private sealed record Gift(string Name, Func<int> Count, Func<Component?> Find)
    {
        public int Waiting { get; set; }

        public double SecondsSeen { get; set; }
    }
}
