using Quadrille.Engine;

namespace Quadrille.Game.Meta.Achievements;

/// <summary>Gives the player what a play has earned, at once and for good. There is one, which lives as long as the game.</summary>
[HandlesActivity(typeof(SongFinishedActivity), typeof(GameLostActivity), typeof(ActionEventActivity))]
public sealed class AchievementEventHandler : ActivityHandler
{
    public override void Handle(IGameActivity activity)
    {
        IReadOnlyList<IAchievement> completed = [];
        World.Store.Together(() =>
        {
            completed = AchievementCollection.Instance.Match(activity);
            if (GameConstants.ISRAE >= 1)
                RewardSystem.HandleReceivedRewards(completed.SelectMany(static achievement => achievement.Rewards));
        });
        if (completed.Count == 0)
            return;
        World.Store.Save();
        AchievementNews.Instance.Tell(completed);
    }
}
