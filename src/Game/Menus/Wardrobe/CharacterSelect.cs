namespace Quadrille.Game.Menus.Wardrobe;

/// <summary>A shelf of what the player wears in the next plays.</summary>
public abstract class CharacterSelect : WareSelect
{
    /// <summary>Prefix of the keys of this kind: "" for players, "GF-", "OP-", "NOTE-", "SONG-" or "MAP-".</summary>
    public string selectId = "";

    /// <summary>In use until another ware is chosen, and always open.</summary>
    public string defaultId = "";

    public override string InUse
    {
        get => World.Store.GetString(InUseKey, defaultId);
        protected set => World.Store.SetString(InUseKey, value);
    }

    protected override string ReportName => selectId;

    private string InUseKey => selectId + "InUseCharacter";

    public override bool IsUnlocked(Ware ware) => ware.Id == defaultId || PlayerProgressPrefs.IsCharacterUnlocked(selectId, ware.Id);

    protected override void Unlock(Ware ware) => PlayerProgressPrefs.SetCharacterUnlocked(selectId, ware.Id, 1);
}
