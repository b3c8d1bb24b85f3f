using Quadrille.Engine;

namespace Quadrille.Game.Meta.Filters;

/// <summary>Base of the rules that decide by the answers of others; names and pictures come from those, too.</summary>
public abstract class TargetsFilter : BaseAchievementFilter, IKeywordFilter
{
    public BaseAchievementFilter[] targets = [];

    public override string Description => string.Join(" & ", targets.Select(static target => target.Description));

    public override bool IsAvatarAchievementFilter => Array.Exists(targets, static target => target.IsAvatarAchievementFilter);

    public Sprite? Icon => (Array.Find(targets, static target => target.IsAvatarAchievementFilter) as IAvatarFilter)?.Icon;

    public string ReplaceKeywords(string text) =>
        targets.OfType<IKeywordFilter>().Aggregate(text, static (replaced, target) => target.ReplaceKeywords(replaced));
}

/// <summary>How several answers become one.</summary>
public enum ConditionMode
{
    AND = 0,
    OR = 1,
}

/// <summary>Joins its targets by "and" or by "or"; without targets it never holds.</summary>
public sealed class MultipleFilter : TargetsFilter
{
    public ConditionMode ConditionMode;

    public override string Description => "";

    public override bool Match(IActivityPayload? condition) => ConditionMode switch
    {
        ConditionMode.AND => targets.Length > 0 && Array.TrueForAll(targets, target => target.Match(condition)),
        ConditionMode.OR => Array.Exists(targets, target => target.Match(condition)),
        _ => false,
    };
}
