using Quadrille.Engine;

namespace Quadrille.Game.Meta.Rewards;

/// <summary>One thing that a reward can open.</summary>
/// <param name="Icon">Stands in the box when it has been earned.</param>
/// <param name="Text">Names it there.</param>
/// <param name="IsSurprise">A reward that names nothing may draw it.</param>
/// <param name="IsNamed">A reward may ask for it by its id.</param>
internal sealed record Prize(string Id, Sprite? Icon, string Text, bool IsSurprise, bool IsNamed = true);

/// <summary>All prizes of one kind.</summary>
/// <param name="Use">Tells what they are and where the player finds them.</param>
internal sealed record PrizeShelf(Wearable Kind, string Use, List<Prize> Prizes)
{
    /// <summary>What a type of reward opens just now: where only stages or only music can be chosen, one stands in for the other. None where neither can.</summary>
    public static RewardType? KindOf(RewardType type) => type is not (RewardType.UNLOCK_BACKGROUND or RewardType.UNLOCK_MUSIC_SONG) ? type : (int)GameConstants.CUSTOMMOS switch
    {
        GameConstants.customMapAndSong => type,
        GameConstants.customMapOnly => RewardType.UNLOCK_BACKGROUND,
        GameConstants.customSongOnly => RewardType.UNLOCK_MUSIC_SONG,
        _ => null,
    };

    /// <summary>What a type of reward chooses from; none for those that open nothing here.</summary>
    public static PrizeShelf? For(RewardType type) => KindOf(type) switch
    {
        RewardType.UNLOCK_CHARACTER_BF => Singers(Wearable.Player, "boyfriends", "player"),
        RewardType.UNLOCK_CHARACTER_GF => Singers(Wearable.Companion, "girlfriends", "companion"),
        RewardType.UNLOCK_CHARACTER_OP => Singers(Wearable.Opponent, "opponents", "opponent"),
        RewardType.UNLOCK_NOTE => NoteSkins(),
        RewardType.UNLOCK_BACKGROUND => Backgrounds(),
        RewardType.UNLOCK_MUSIC_SONG => Music(),
        _ => null,
    };

    public Prize? Find(string id) => Prizes.Find(prize => prize.Id == id);

    /// <summary>The thing that a reward asks for, or as many surprises as it gives. Who has that thing gets another of its kind that costs no more than a break.</summary>
    public List<Prize> Choose(IReward reward)
    {
        var hasName = !string.IsNullOrEmpty(reward.SpecialRewardId);
        if (hasName && Find(reward.SpecialRewardId) is { IsNamed: true } wanted && IsNew(wanted))
            return [wanted];
        var candidates = Prizes.Where(prize => prize.IsSurprise && (!hasName || prize.IsNamed) && IsNew(prize));
        return ListUtil.TakeRandom(candidates, Math.Max(0, reward.Num));
    }

    /// <summary>Nobody is surprised by what costs coins.</summary>
    private static PrizeShelf Singers(Wearable kind, string role, string word)
    {
        var singers = GameContent.GetCharacters(role);
        return new(kind, $"A new {word}: choose it at the fair, under Singers", [.. singers.Present.Select(singer =>
            new Prize(singer.id ?? "", singer.Icon, singer.name, singer.canUnlockByAds && singers.PriceOf(singer) == 0 && singer.id != kind.DefaultId))]);
    }

    private static PrizeShelf NoteSkins() => new(Wearable.Notes, "New notes: choose them in a song's options, under Notes", [.. GameContent.GetNoteSkins().listNotesThemeData.Select(static skin =>
        new Prize(skin.id, skin.iconSprite, skin.name, skin.canUnlockByAds && skin.id != Wearable.Notes.DefaultId))]);

    private static PrizeShelf Backgrounds() => new(Wearable.Place, "Choose it in a song's options, under Stage", [.. LevelController.ins!.songData.listSongOffline.Select(static song =>
        new Prize(song.id, GameContent.PlaceIcon(song), $"The stage of “{song.songName}”", song.isSelectBackground, song.isSelectBackground))]);

    private static PrizeShelf Music() => new(Wearable.Music, "Choose it in a song's options, under Music", [.. LevelController.ins!.songData.listSongOffline.Select(static song =>
        new Prize(song.id, song.opCharacterIcon, $"The music of “{song.songName}”", IsSurprise: true, song.isSelectBackground))]);

    private bool IsNew(Prize prize) => !PlayerProgressPrefs.IsCharacterUnlocked(Kind.Prefix, prize.Id);
}
