namespace Quadrille.Game.Meta.Filters;

/// <summary>Counts the plays that meet all of its targets, and compares their number.</summary>
public abstract class BaseCountableFilter : TargetsFilter
{
    public int count;
    public CompareMode compareModes;

    /// <summary>The total is what the count must come to.</summary>
    public sealed override AchievementProgress Progress => new(GetCounter(), compareModes == CompareMode.MORE_THAN ? count + 1 : count);

    /// <summary>The present play has been counted when the numbers are compared.</summary>
    public sealed override bool Match(IActivityPayload? condition)
    {
        if (string.IsNullOrEmpty(achievementId))
            throw new InvalidOperationException("Achievement id is not assigned!");
        if (targets.Length == 0 || !Array.TrueForAll(targets, target => target.Match(condition)))
            return false;
        IncreaseCounter();
        return GeneralUtils.Compare(compareModes, GetCounter(), count);
    }

    protected abstract void IncreaseCounter();

    protected abstract int GetCounter();
}

/// <summary>Counts within one run of the game.</summary>
public sealed class VolatineCountableFilter : BaseCountableFilter
{
    public int currentCount;

    protected override void IncreaseCounter() => currentCount++;

    protected override int GetCounter() => currentCount;
}

/// <summary>Counts over all runs. An achievement has one such number, whatever the number of its rules that count.</summary>
public sealed class NoneVolatineCountableFilter : BaseCountableFilter
{
    private static IAchievementStore Store => RepositoryHub.Instance.AchievementRepository;

    protected override void IncreaseCounter() => Store.IncreaseCounter(achievementId);

    protected override int GetCounter() => Store.GetCounter(achievementId);
}
