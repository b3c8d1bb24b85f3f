using Quadrille.Engine;

namespace Quadrille.Game.Songs;

/// <summary>How a stage changes chart notes on their way to the lanes, and what its special notes look like.</summary>
public sealed class NoteMappingData : ICopied
{
    public const int ID_FOR_ALL_NOTE = -2;

    public List<NoteMappingItem> list = [];

    /// <summary>Without a rule, the player's notes with codes 4 to 7 go to the opponent.</summary>
    public bool isConvertBfToOpId4_7;
    public bool isConvertOpToBfId4_7;

    /// <summary>Rules that came while a song played; they are asked first.</summary>
    public List<NoteMappingItem> listRuntime = [];
    public List<NoteMappingPrefab> listNotePrefab = [];

    public NoteMappingItem? FindMapping(int noteId, string? tag, bool isMustHit) =>
        FindIn(listRuntime, noteId, tag, isMustHit) ?? FindIn(list, noteId, tag, isMustHit) ?? SideSwitch(noteId, tag, isMustHit);

    public NoteMappingPrefab? FindNotePrefab(int noteId, string? tag, bool isMustHit)
    {
        foreach (var entry in listNotePrefab)
        {
            if (Matches(entry.id, entry.tag, entry.noteType, noteId, tag, isMustHit))
                return entry;
        }
        return null;
    }

    public SceneObject? GetNotePrefab(int noteId, string? tag, bool isMustHit, bool isLong) =>
        FindNotePrefab(noteId, tag, isMustHit)?.GetPrefab(isLong);

    /// <summary>Adds the rules of another asset for this song; they replace earlier ones for the same notes.</summary>
    public void Merge(NoteMappingData source)
    {
        foreach (var rule in source.list)
            listRuntime.RemoveAll(old => old.id == rule.id && old.tag == rule.tag && old.noteType == rule.noteType);
        listRuntime.AddRange(source.list);
    }

    private static NoteMappingItem? FindIn(List<NoteMappingItem> rules, int noteId, string? tag, bool isMustHit)
    {
        foreach (var rule in rules)
        {
            if (Matches(rule.id, rule.tag, rule.noteType, noteId, tag, isMustHit))
                return rule;
        }
        return null;
    }

    private static bool Matches(int id, string? ownTag, int noteType, int noteId, string? tag, bool isMustHit) =>
        (id == ID_FOR_ALL_NOTE || id == noteId)
        && (ownTag ?? "") == (tag ?? "")
        && (noteType == 0 || noteType == (isMustHit ? 2 : 1));

    private NoteMappingItem? SideSwitch(int noteId, string? tag, bool isMustHit)
    {
        if (noteId is < 4 or > 7 || !(isMustHit ? isConvertBfToOpId4_7 : isConvertOpToBfId4_7))
            return null;
        return new NoteMappingItem
        {
            id = noteId,
            mappingId = noteId,
            tag = tag ?? "",
            mappingTag = tag ?? "",
            noteType = isMustHit ? 2 : 1,
            mappingNoteType = isMustHit ? 1 : 2,
        };
    }
}
