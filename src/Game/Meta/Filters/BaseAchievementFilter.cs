using Quadrille.Engine;

namespace Quadrille.Game.Meta.Filters;

/// <summary>One rule of an achievement or of a challenge: it answers for what an activity carries.</summary>
public abstract class BaseAchievementFilter
{
    /// <summary>On whose behalf the rule judges. An achievement writes its id into the rules of its own list before it asks them.</summary>
    public string achievementId = "";

    /// <summary>What has been counted so far; nothing for most rules.</summary>
    public virtual AchievementProgress Progress => AchievementProgress.Empty;

    /// <summary>The rule in words.</summary>
    public abstract string Description { get; }

    /// <summary>It brings the picture of a singer.</summary>
    public virtual bool IsAvatarAchievementFilter => this is IAvatarFilter;

    /// <summary>False where the calendar forbids it: a play at that time can't meet the rule, however good it is.</summary>
    public virtual bool CanBeMetAt(DateTime time) => true;

    /// <summary>Whether the rule holds. A rule that counts has counted when it answers.</summary>
    public abstract bool Match(IActivityPayload? condition);
}

/// <summary>Base of the rules that ask for the record of a play that is over.</summary>
public abstract class RecordFilter : BaseAchievementFilter
{
    /// <summary>It asks how well somebody sang. Not every play tells that.</summary>
    protected virtual bool AsksForSkill => false;

    public sealed override bool Match(IActivityPayload? condition) =>
        condition is MatchRecordPayload { MatchRecorder: var record } && (!AsksForSkill || record.worth.HasFlag(PlayWorth.Skill)) && Judge(record);

    protected abstract bool Judge(MatchRecorder record);
}

/// <summary>Fills names into the titles and texts of achievements.</summary>
public interface IKeywordFilter
{
    string ReplaceKeywords(string text);
}

/// <summary>Brings the picture of the singer whom an achievement is about.</summary>
public interface IAvatarFilter
{
    Sprite? Icon { get; }
}
