namespace Quadrille.Game.Menus.Wardrobe;

/// <summary>A shelf of what the player wears in the next plays.</summary>
public abstract class CharacterSelect : WareSelect
{
    private string inUseKey = "";

    public override string InUse => World.Store.GetString(inUseKey, DefaultId);

    /// <summary>Prefix of the keys of this kind: "" for players, "GF-", "OP-", "NOTE-", "SONG-" or "MAP-".</summary>
    protected string SelectId { get; private set; } = "";

    /// <summary>In use until another ware is chosen, and always open.</summary>
    protected string DefaultId { get; private set; } = "";

    protected override string ReportName => SelectId + "Character";

    protected override string UseWord => IsForOneSong ? "FOR ONE SONG" : base.UseWord;

    /// <summary>The player's own look stays on; opponent, place and music come once.</summary>
    private bool IsForOneSong => SelectId is "OP-" or "MAP-" or "SONG-" && Current?.Id != DefaultId;

    public override bool IsUnlocked(Ware ware) => ware.Id == DefaultId || PlayerProgressPrefs.IsCharacterUnlocked(ware.Kind, ware.Id);

    protected void SetKind(string selectId, string defaultId) => (SelectId, DefaultId, inUseKey) = (selectId, defaultId, KeyOf(selectId));

    /// <summary>Wares know their kind: another may be on the shelf when a break ends.</summary>
    protected override void Fill(IEnumerable<Ware> content) => base.Fill(content.Select(ware => ware with { Kind = SelectId }));

    protected override string GetGuideLine(WareOffer offer) => offer switch
    {
        WareOffer.None when IsForOneSong => "Comes for the next song",
        WareOffer.Price or WareOffer.Break when IsForOneSong => "Yours for good, but chosen anew for each song.",
        _ => base.GetGuideLine(offer),
    };

    protected override void Unlock(Ware ware) => PlayerProgressPrefs.SetCharacterUnlocked(ware.Kind, ware.Id, 1);

    protected override void PutInUse(Ware ware) => World.Store.SetString(KeyOf(ware.Kind), ware.Id);

    private static string KeyOf(string kind) => kind + "InUseCharacter";
}
