namespace Quadrille.Game.Meta.Filters;

/// <summary>How far a count has come.</summary>
public readonly record struct AchievementProgress(int Current, int Total)
{
    public static AchievementProgress Empty => default;
}
