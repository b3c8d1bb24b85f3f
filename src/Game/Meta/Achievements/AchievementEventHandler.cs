using Quadrille.Engine;

namespace Quadrille.Game.Meta.Achievements;

/// <summary>Gives the player what a play has earned, at once and for good. Only the popups take their time. There is one, which lives as long as the game.</summary>
[HandlesActivity(typeof(SongFinishedActivity), typeof(GameLostActivity), typeof(ActionEventActivity))]
public sealed class AchievementEventHandler : ActivityHandler
{
    /// <summary>In which the player reads what was earned.</summary>
    private const float PopupDelaySeconds = 4;

    public override void Handle(IGameActivity activity)
    {
        IReadOnlyList<IAchievement> completed = [];
        World.Store.Together(() =>
        {
            completed = AchievementCollection.Instance.Match(activity);
            if (GameConstants.ISRAE >= 1)
                RewardSystem.HandleReceivedRewards(completed.SelectMany(static achievement => achievement.Rewards), PopupDelaySeconds);
        });
        if (completed.Count == 0)
            return;
        World.Store.Save();
        AchievementNews.Instance.Tell(completed);
    }
}
