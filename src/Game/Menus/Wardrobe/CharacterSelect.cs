namespace Quadrille.Game.Menus.Wardrobe;

/// <summary>A shelf of what the player wears in the next plays.</summary>
public abstract class CharacterSelect : WareSelect
{
    /// <summary>What lies on the shelf.</summary>
    protected Wearable Kind { get; set; } = Wearable.Player;

    public override string InUse => World.Store.GetString(Kind.Key, DefaultId);

    protected string DefaultId => Kind.DefaultId;

    protected override string ReportName => Kind.Prefix + "Character";

    protected override string UseWord => IsForOneSong ? "FOR ONE SONG" : base.UseWord;

    private bool IsForOneSong => Kind.IsForOneSong && Current?.Id != DefaultId;

    public override bool IsUnlocked(Ware ware) => ware.Id == DefaultId || PlayerProgressPrefs.IsCharacterUnlocked(ware.Kind.Prefix, ware.Id);

    /// <summary>Wares know their kind: another may be on the shelf when a break ends.</summary>
    protected override void Fill(IEnumerable<Ware> content) => base.Fill(content.Select(ware => ware with { Kind = Kind }));

    protected override string GetGuideLine(WareOffer offer) => offer switch
    {
        WareOffer.None when IsForOneSong => "Comes for the next song",
        WareOffer.Price or WareOffer.Break when IsForOneSong => "Yours for good, but chosen anew for each song.",
        _ => base.GetGuideLine(offer),
    };

    protected override void Unlock(Ware ware) => PlayerProgressPrefs.SetCharacterUnlocked(ware.Kind.Prefix, ware.Id, 1);

    protected override void PutInUse(Ware ware) => World.Store.SetString(ware.Kind.Key, ware.Id);
}
