using Quadrille.Engine;

namespace Quadrille.Game.Meta.Achievements;

/// <summary>All achievements of the game, and the one place that judges what has happened by them.</summary>
public sealed class AchievementCollection
{
    /// <summary>Those of the list. Their rules carry ids and counts, so each running game has its own.</summary>
    public IReadOnlyList<BaseAchievement> allAchievements = AchievementCatalogue.Make();

    public static AchievementCollection Instance => World.Current.State<AchievementCollection>();

    /// <summary>The openings of modes, which follow the tuned weeks, then the list.</summary>
    public IReadOnlyList<BaseAchievement> AllAchievements =>
    [
        GeneralAchievement.TwoDuelistModeAchievement,
        GeneralAchievement.ShottingModeAchievement,
        GeneralAchievement.BounderModeAchievement,
        GeneralAchievement.ChallengeAchievement,
        GeneralAchievement.NodeUpModeAchievement,
        .. allAchievements,
    ];

    public IReadOnlyList<IAchievement> UncollectedAchievements => [.. AllAchievements.Where(static achievement => !achievement.Collected)];

    /// <summary>The achievements that an activity earns. Rules count when they are asked: each activity is judged once.</summary>
    public IReadOnlyList<IAchievement> Match(IGameActivity activity) =>
        [.. UncollectedAchievements.Where(achievement => IsEarned(achievement, activity))];

    /// <summary>A faulty achievement must not cost the player the others.</summary>
    private static bool IsEarned(IAchievement achievement, IGameActivity activity)
    {
        try
        {
            return achievement.Match(activity);
        }
        catch (Exception fault) when (fault is not OutOfMemoryException)
        {
            World.Current.Log.Once(LogLevel.Error, $"The achievement \"{achievement.Id}\" can't be judged: {fault.Message}");
            return false;
        }
    }
}
