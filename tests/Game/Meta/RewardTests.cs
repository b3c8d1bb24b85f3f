namespace Quadrille.Tests.Game.Meta;

public sealed class RewardTests : IDisposable
{
    private readonly GameDriver game = new();

    public void Dispose() => game.Dispose();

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
        Assert.Equal(key == null ? 0 : 1, RewardSystem.pendingPopups.Count);
        if (key != null)
            Assert.Equal(1, game.World.Store.GetInt(key));
        Faults.None(game.Errors);
    }

    [Fact]
    public void SurprisesAreNewAndNoneComesTwice()
    {
        var free = GameContent.GetCharacters("opponents").Resources.Count(static singer => singer.canUnlockByAds) - 1;
        RewardSystem.HandleReceivedRewards(
        [
            new RewardData("debt", RewardType.UNLOCK_CHARACTER_OP, -1),
            new RewardData("one", RewardType.UNLOCK_CHARACTER_OP, 1) { specialRewardId = "nobody" },
            new RewardData("all", RewardType.UNLOCK_CHARACTER_OP, 99),
            new RewardData("none is left", RewardType.UNLOCK_CHARACTER_OP, 1),
        ]);
        Assert.Equal(free, RewardSystem.pendingPopups.Count);
        Assert.Equal(free, RewardSystem.pendingPopups.Distinct().Count());
        Assert.False(PlayerProgressPrefs.IsCharacterUnlocked("OP-", "default-op"));
    }

    [Fact]
    public void WhatWasEarnedIsShownPieceByPieceAlsoInALaterScene()
    {
        RewardSystem.HandleReceivedRewards(
            [new RewardData("a", RewardType.UNLOCK_NOTE, 1), new RewardData("b", RewardType.UNLOCK_BACKGROUND, 1) { specialRewardId = "quillop" }], popupAfter: 4);
        Assert.Null(RewardSystem.ins);
        game.GoTo(SceneController.SCENE_MODE_SELECT);
        game.Run(1);
        Assert.False(game.Shows("THANKS!"));
        game.Run(3.5);
        Assert.NotNull(RewardSystem.ins!.rewardReceivedPopup.rewardIcon.Sprite);
        game.Press("THANKS!");
        Assert.Equal("You are unlocked the background of song: Quillop", RewardSystem.ins.rewardReceivedPopup.rewardText.Content);
        game.Press("THANKS!");
        game.Run(0.5);
        Assert.False(game.Shows("THANKS!"));
    }
}
