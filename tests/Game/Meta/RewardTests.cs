/*
 * Checks what a reward opens, what the player gets when it is already owned, and how the boxes
 * that announce it are queued and shown. RewardSystem.HandleReceivedReward and
 * HandleReceivedRewards unlock things and pay coins at once, even with no scene loaded, and add to
 * pendingPopups. The box of a loaded scene then shows that queue piece by piece, and a piece
 * leaves it when it has been seen. Two tests also compare the game's content with itself, so that
 * promises and prizes fit together.
 */
namespace Quadrille.Tests.Game.Meta;

public sealed class RewardTests : IDisposable
{
    /// <summary>
    /// The name finds the characters in GameContent, and the prefix stands before their keys in the
    /// store, as in GF-UnlockCharactergf-puppet.
    /// </summary>
    private static readonly (string Name, string Prefix)[] Roles = [("boyfriends", ""), ("girlfriends", "GF-"), ("opponents", "OP-")];

    private readonly GameDriver game = new();

    public void Dispose() => game.Dispose();

    /// <summary>
    /// The setting decides between a song and its stage. At 2 a song reward opens the stage of the
    /// same id, at 3 a background reward opens the song, and at 0 a song reward opens nothing. A
    /// null key stands for a reward that opens nothing.
    /// </summary>
    [Theory]
    [InlineData(RewardType.UNLOCK_CHARACTER_BF, 2, "bf-kite", "UnlockCharacterbf-kite")]
    [InlineData(RewardType.UNLOCK_CHARACTER_GF, 2, "gf-puppet", "GF-UnlockCharactergf-puppet")]
    [InlineData(RewardType.UNLOCK_CHARACTER_OP, 2, "op-moth", "OP-UnlockCharacterop-moth")]
    [InlineData(RewardType.UNLOCK_NOTE, 2, "shadow-theatre", "NOTE-UnlockCharactershadow-theatre")]
    [InlineData(RewardType.UNLOCK_BACKGROUND, 2, "quillop", "MAP-UnlockCharacterquillop")]
    [InlineData(RewardType.UNLOCK_BACKGROUND, 3, "quillop", "SONG-UnlockCharacterquillop")]
    [InlineData(RewardType.UNLOCK_MUSIC_SONG, 1, "quillop", "SONG-UnlockCharacterquillop")]
    [InlineData(RewardType.UNLOCK_MUSIC_SONG, 2, "quillop", "MAP-UnlockCharacterquillop")]
    [InlineData(RewardType.UNLOCK_MUSIC_SONG, 0, "quillop", null)]
    [InlineData(RewardType.UNLOCK_SONG_BOUNDER, 1, "quillop", null)]
    public void ARewardOpensWhatItNames(RewardType type, int choice, string id, string? key)
    {
        GameConstants.CUSTOMMOS.Set(choice);
        RewardSystem.HandleReceivedReward(new RewardData("prize", type, 1) { specialRewardId = id });
        // A reward that opens nothing must not announce itself with a box either.
        Assert.Equal(key == null ? 0 : 1, RewardSystem.pendingPopups.Count);
        if (key != null)
            Assert.Equal(1, game.World.Store.GetInt(key));
        Faults.None(game.Errors);
    }

    /// <summary>Each thing is promised once, by an event, a login day or an achievement, and none can be bought.</summary>
    [Fact]
    public void PrizesAreSurprises()
    {
        game.Run(0.5);
        var named = AchievementCollection.Instance.AllAchievements.SelectMany(static achievement => achievement.Rewards)
            .Concat(LoginBonusCollection.Make().listLoginBonusMasters.SelectMany(static campaign => campaign.days).SelectMany(static day => day.rewards))
            .Select(static reward => (Prefix: AchievementTests.PrefixOf(reward), Id: reward.SpecialRewardId));
        var ofEvents = EventCatalogue.All.SelectMany(static plan => plan.MakeSongs(LevelController.ins!.songData.listSong).eventData!.listEventReward.Select(reward => (plan.Id, Prize: (Prefix: PrefixOf(reward.rewardType), Id: reward.rewardId)))).ToList();
        var prizes = named.Concat(ofEvents.Select(static given => given.Prize)).ToList();
        Assert.DoesNotContain(prizes, static prize => prize.Id.Length == 0);
        // Prefix and id are compared together, so the same id may serve as a stage and as a song
        // without counting as a repeat.
        Assert.Equal(prizes.Count, prizes.Distinct().Count());

        string[] paid = [.. Roles.SelectMany(static role => GameContent.GetCharacters(role.Name).Resources
            .Where(singer => GameContent.GetCharacters(role.Name).PriceOf(singer) > 0).Select(singer => role.Prefix + singer.id))];
        // Without anything that costs coins, the check below would pass without testing a thing.
        Assert.NotEmpty(paid);
        Assert.Empty(prizes.Select(static prize => prize.Prefix + prize.Id).Intersect(paid));

        // The wardrobe sends whoever wants one of these to its event.
        var promised = Roles.SelectMany(static role => GameContent.GetCharacters(role.Name).Resources.Select(singer => (singer.eventId, (role.Prefix, singer.id!))))
            .Concat(GameContent.GetNoteSkins().listNotesThemeData.Select(static skin => (skin.eventId, ("NOTE-", skin.id)))).Where(static thing => thing.eventId.Length > 0);
        // Whatever carries an eventId must be among the prizes of that very event. The pair
        // includes the event's id, so a prize given by a different event doesn't count.
        Assert.Empty(promised.Except(ofEvents));
    }

    [Fact]
    public void SurprisesAreNewAndNoneComesTwice()
    {
        GameConstants.ICOINSE.Set(1);
        GameConstants.NCBCMUBC.Set(4);
        // The number of opponents that can still be won: those open to ads, less the two named at
        // the end of the test.
        var free = GameContent.GetCharacters("opponents").Resources.Count(static singer => singer.canUnlockByAds) - 2;
        // A negative amount gives nothing, an unknown id must not break the rest, and 99 stops
        // when the opponents run out. In all that makes one box for each opponent still to be won
        // and one with coins.
        RewardSystem.HandleReceivedRewards(
        [
            new RewardData("debt", RewardType.UNLOCK_CHARACTER_OP, -1),
            new RewardData("one", RewardType.UNLOCK_CHARACTER_OP, 1) { specialRewardId = "nobody" },
            new RewardData("all", RewardType.UNLOCK_CHARACTER_OP, 99),
            new RewardData("none is left", RewardType.UNLOCK_CHARACTER_OP, 1),
        ]);
        var shown = new HashSet<string>();
        for (; RewardSystem.pendingPopups.Next is { } popup; RewardSystem.pendingPopups.NoteSeen())
            Assert.True(shown.Add(popup.PrizeId) && popup.Coins > 0 == (shown.Count > free), popup.PrizeId);
        Assert.Equal((free + 1, GameConstants.startingCoins + 100), (shown.Count, PlayerProgressPrefs.GetCoins()));
        // The one was always there, the other costs coins.
        Assert.False(shown.Contains("default-op") || shown.Contains("marlow"));
    }

    /// <summary>Breaks open the same things. The coins are there at once, whenever the box is seen.</summary>
    [Fact]
    public void WhoHasOpenedAllOfItGetsCoinsInItsPlace()
    {
        // Both games use the same folder one after the other. The first is disposed before the
        // second starts, which then finds the stored progress and the boxes nobody has seen.
        var folder = Directory.CreateTempSubdirectory("quadrille-test-").FullName;
        using (var evening = new GameDriver(folder))
        {
            // With one skin left to win, the gift could become that one instead of coins, so all
            // of them are opened first.
            foreach (var skin in GameContent.GetNoteSkins().listNotesThemeData.Where(static skin => skin.canUnlockByAds))
                PlayerProgressPrefs.SetCharacterUnlocked("NOTE-", skin.id, 1);
            var coins = PlayerProgressPrefs.GetCoins();
            RewardSystem.HandleReceivedReward(new RewardData("gift", RewardType.UNLOCK_NOTE, 1) { specialRewardId = "gingerbread" });
            Assert.Equal(coins + 100, PlayerProgressPrefs.GetCoins());
            // What only an event gives is still new.
            RewardSystem.HandleReceivedReward(new RewardData("gift", RewardType.UNLOCK_NOTE, 1) { specialRewardId = "shadow-theatre" });
            Assert.Equal((coins + 100, true), (PlayerProgressPrefs.GetCoins(), PlayerProgressPrefs.IsCharacterUnlocked("NOTE-", "shadow-theatre")));
        }
        using (var morning = new GameDriver(folder))
        {
            morning.GoTo(SceneController.SCENE_MODE_SELECT);
            morning.Run(0.5);
            var box = RewardSystem.ins!.rewardReceivedPopup;
            // The box names the thing that was meant, not the coins alone, though they were paid
            // the evening before.
            Assert.Equal(("Gingerbread", "You have it already, so here are 100 coins."), (box.rewardText.Content, box.useText.Content));
            morning.Press("THANKS!");
            // The same box goes on to the next piece as soon as it is thanked for.
            Assert.Equal("Shadow Theatre", box.rewardText.Content);
        }
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public void WhatWasEarnedIsShownPieceByPieceAlsoInALaterScene()
    {
        RewardSystem.HandleReceivedRewards(
            [new RewardData("a", RewardType.UNLOCK_NOTE, 1), new RewardData("b", RewardType.UNLOCK_BACKGROUND, 1) { specialRewardId = "quillop" }], popupAfter: 4);
        // There is no RewardSystem in a scene yet, so the rewards can only have been queued.
        Assert.Null(RewardSystem.ins);
        game.GoTo(SceneController.SCENE_MODE_SELECT);
        game.Run(1);
        // One second in, the delay of 4 still holds the box back. After 3.5 more it has passed.
        Assert.False(game.Shows("THANKS!"));
        game.Run(3.5);
        Assert.NotNull(RewardSystem.ins!.rewardReceivedPopup.rewardIcon.Sprite);
        game.Press("THANKS!");
        // Checked without a Run in between: the second piece takes the place of the first at once
        // and doesn't wait out the delay again.
        Assert.Equal("The stage of “Quillop”", RewardSystem.ins.rewardReceivedPopup.rewardText.Content);
        game.Press("THANKS!");
        game.Run(0.5);
        Assert.False(game.Shows("THANKS!"));
    }

    /// <summary>
    /// Must give the same prefixes as AchievementTests.PrefixOf does for rewards of the other type.
    /// If they differed, a thing given both by an event and by an achievement would pass as two.
    /// </summary>
    private static string PrefixOf(EventRewardType type) => type switch
    {
        EventRewardType.GirlFriend => "GF-",
        EventRewardType.OpponentCharacter => "OP-",
        EventRewardType.ArrowTheme => "NOTE-",
        _ => "",
    };
}
