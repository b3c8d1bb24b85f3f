namespace Quadrille.Game.Data;

/// <summary>A kind of thing that the player wears in the next plays.</summary>
/// <param name="Prefix">Of its keys in the store.</param>
/// <param name="DefaultId">Worn until another is chosen, and always open.</param>
/// <param name="IsForOneSong">It comes once. The player's own look stays on.</param>
public sealed record Wearable(string Prefix, string DefaultId, bool IsForOneSong = false)
{
    public static readonly Wearable Player = new("", PlayerInfoStore.DefaultBoyfriendId);
    public static readonly Wearable Companion = new("GF-", PlayerInfoStore.DefaultGirlfriendId);
    public static readonly Wearable Opponent = new("OP-", PlayerInfoStore.DefaultOpponentId, IsForOneSong: true);
    public static readonly Wearable Notes = new("NOTE-", PlayerInfoStore.DefaultNoteId);
    public static readonly Wearable Place = new("MAP-", PlayerInfoStore.DefaultMapId, IsForOneSong: true);
    public static readonly Wearable Music = new("SONG-", PlayerInfoStore.DefaultMusicId, IsForOneSong: true);

    /// <summary>Where the store keeps the one in use.</summary>
    public string Key { get; } = Prefix + "InUseCharacter";
}
