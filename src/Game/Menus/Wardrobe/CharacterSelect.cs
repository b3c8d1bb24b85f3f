namespace Quadrille.Game.Menus.Wardrobe;

/// <summary>A shelf of what the player wears in the next plays.</summary>
public abstract class CharacterSelect : WareSelect
{
    private string inUseKey = "";

    public override string InUse
    {
        get => World.Store.GetString(inUseKey, DefaultId);
        protected set => World.Store.SetString(inUseKey, value);
    }

    /// <summary>Prefix of the keys of this kind: "" for players, "GF-", "OP-", "NOTE-", "SONG-" or "MAP-".</summary>
    protected string SelectId { get; private set; } = "";

    /// <summary>In use until another ware is chosen, and always open.</summary>
    protected string DefaultId { get; private set; } = "";

    protected override string ReportName => SelectId + "Character";

    public override bool IsUnlocked(Ware ware) => ware.Id == DefaultId || PlayerProgressPrefs.IsCharacterUnlocked(SelectId, ware.Id);

    protected void SetKind(string selectId, string defaultId) =>
        (SelectId, DefaultId, inUseKey) = (selectId, defaultId, selectId + "InUseCharacter");

    protected override void Unlock(Ware ware) => PlayerProgressPrefs.SetCharacterUnlocked(SelectId, ware.Id, 1);
}
