using Quadrille.Engine;

namespace Quadrille.Game.Meta.Achievements;

/// <summary>An achievement as lists and announcements see it.</summary>
public interface IAchievement
{
    string Id { get; }

    Sprite? Icon { get; }

    /// <summary>The singer it is about. Ask only when <see cref="UseAvatarAchievementFilter"/> says so.</summary>
    Sprite? SecondaryIcon { get; }

    string Title { get; }

    string Content { get; }

    bool Collected { get; }

    AchievementProgress Progress { get; }

    bool UseAvatarAchievementFilter { get; }

    IReadOnlyList<RewardData> Rewards { get; }

    /// <summary>Judges what has happened. An achievement that is earned has been marked so when this answers true.</summary>
    bool Match(IGameActivity? activity);
}
