/*
 * Checks the login days: how visits are counted, when the popup opens by itself, what a claimed
 * day gives and when a campaign runs. A visit is a GoTo to the mode select scene, and the tests
 * prepare the player's past through PlayerProgressPrefs before making it. How long Run lasts
 * matters, because the popup opens a little after the scene and must stay away while the player is
 * leaving. On a player's very first visit it doesn't open by itself at all.
 */
using Quadrille.Engine;
using Quadrille.Tests.Game.Evenings;

namespace Quadrille.Tests.Game.Meta;

public sealed class LoginDaysTests : IDisposable
{
    /// <summary>
    /// The id under which the running campaign keeps its day count and its claimed days.
    /// </summary>
    private const string Campaign = "seven-lanterns";

    private readonly GameDriver game = new();

    public void Dispose() => game.Dispose();

    /// <summary>
    /// A gap of nine days adds one day, just like a gap of one. A last visit in the future adds
    /// none and takes none away. Counts outside the sensible range start again at 1, so
    /// int.MaxValue doesn't overflow when a day is added.
    /// </summary>
    [Theory]
    [InlineData(null, 0, 1)]
    [InlineData(0, 3, 3)]
    [InlineData(1, 3, 4)]
    [InlineData(9, 3, 4)]
    [InlineData(-2, 3, 3)]
    [InlineData(1, int.MinValue, 1)]
    [InlineData(1, int.MaxValue, 1)]
    public void ADayCountsOnceAndAClockThatWasSetBackCostsNothing(int? daysSinceLastVisit, int counted, int expected)
    {
        // For null nothing is stored, which makes this the player's first visit.
        if (daysSinceLastVisit is { } days)
            PlayerProgressPrefs.SetLastLoginTime(GameClock.Now.Date.AddDays(-days));
        PlayerProgressPrefs.SetLoginDay(Campaign, counted);
        game.GoTo(SceneController.SCENE_MODE_SELECT);
        game.Run(0.1);
        // The second visit falls on the same day and must not count again: from 3, one day later,
        // the result is 4 and not 5.
        game.GoTo(SceneController.SCENE_MODE_SELECT);
        game.Run(0.1);
        Assert.Equal((expected, GameClock.Now.Date), (PlayerProgressPrefs.GetLoginDay(Campaign), PlayerProgressPrefs.GetLastLoginTime()));
    }

    [Fact]
    public void TheDaysOpenByThemselvesOnceTheFairWasSeenAndAClaimedDayGivesItsThing()
    {
        game.GoTo(SceneController.SCENE_MODE_SELECT);
        game.Run(3);
        // Three seconds are more than the popup needs on a later visit, so it is really held back
        // on the first one.
        Assert.Null(game.World.Find<LoginBonusPopup>());
        game.GoTo(SceneController.SCENE_MODE_SELECT);
        game.Run(0.5);
        Assert.Null(game.World.Find<LoginBonusPopup>());
        game.Run(1);
        var popup = game.World.Find<LoginBonusPopup>()!;
        Assert.Equal("Day 1", popup.loginDayTxt.Content);
        var days = popup.container.Children.Select(static day => day.Need<LoginBonusItem>()).ToList();
        // The list starts at 0, so this is the second day, which isn't due on day 1. Claiming it
        // must give nothing.
        days[1].ClaimReward();
        Assert.False(PlayerProgressPrefs.IsCharacterUnlocked("MAP-", "moth-to-a-lamp"));
        days[0].ClaimReward();
        // The second claim of the same day is deliberate: a single box may be waiting afterwards.
        days[0].ClaimReward();
        Assert.True(PlayerProgressPrefs.IsCharacterUnlocked("NOTE-", "gingerbread") && PlayerProgressPrefs.IsLoginRewardClaimed(Campaign, 1));
        Assert.Equal(1, RewardSystem.pendingPopups.Count);

        game.GoTo(SceneController.SCENE_MODE_SELECT);
        game.Run(1.5);
        // The days have opened once by themselves and don't do so again, but the button still
        // brings them up.
        Assert.Null(game.World.Find<LoginBonusPopup>());
        game.Press("login days");
        Assert.NotNull(game.World.Find<LoginBonusPopup>());
        Faults.None(game.Errors);
    }

    /// <summary>Also where players can't choose a stage, or nothing at all.</summary>
    [Theory]
    [InlineData(GameConstants.customMapOnly, 0)]
    [InlineData(GameConstants.customSongOnly, 0)]
    [InlineData(GameConstants.customNone, 400)]
    public void WhatHangsBelowALanternComesOutOfItsBox(int choice, int coins)
    {
        GameConstants.CUSTOMMOS.Set(choice);
        // With the count at 7, the whole row of lanterns can be claimed in one visit.
        PlayerProgressPrefs.SetLoginDay(Campaign, 7);
        game.GoTo(SceneController.SCENE_MODE_SELECT);
        game.Run(0.5);
        game.Press("login days");
        // Taken before the first claim, so the sum is what the player must own at the end: the old
        // coins and those this case expects on top.
        coins += PlayerProgressPrefs.GetCoins();
        Assert.All(game.World.Find<LoginBonusPopup>()!.container.Children.ToList(), day =>
        {
            day.Need<Button>().Click();
            game.Run(1);
            var box = RewardSystem.ins!.rewardReceivedPopup;
            // The text for a thing the player already owns contains this word, so no lantern may
            // hold something that was open before.
            Assert.DoesNotContain("already", box.useText.Content);
            // The last one hangs there in full.
            if (day != day.Parent!.Children[^1])
                Assert.Equal(day.Need<LoginBonusItem>().iconReward.Sprite, box.rewardIcon.Sprite);
            game.Press("THANKS!");
            // A claimed day can't be pressed a second time.
            Assert.False(RandomPlayer.IsInReach(day.Need<Button>()));
        });
        Assert.Equal(coins, PlayerProgressPrefs.GetCoins());
    }

    /// <summary>They would open between finger and stall.</summary>
    [Fact]
    public void TheDaysWaitForWhoIsJustChoosingAStall()
    {
        // A visit yesterday makes this a later visit, on which the days would open by themselves.
        PlayerProgressPrefs.SetLastLoginTime(GameClock.Now.Date.AddDays(-1));
        game.GoTo(SceneController.SCENE_MODE_SELECT);
        // Stops shortly before the popup is due, so that the tap and the opening nearly meet.
        game.Run(0.97);
        game.Tap(RandomPlayer.PlaceOf(game.World.FindAll<Button>().Find(static button => button.Object.GetInChildren<Text>(includeInactive: false)?.Content == "FREE PLAY")!));
        game.RunUntil(() =>
        {
            // Looked at again and again until the scene changes, since a popup that came up only
            // briefly would be missed by a single check at the end.
            Assert.Null(game.World.Find<LoginBonusPopup>());
            return game.Scene == SceneController.SCENE_LEVEL_SELECT;
        });
        game.GoTo(SceneController.SCENE_MODE_SELECT);
        // The days were only put off: on the next visit they open after all.
        game.RunUntil(() => game.World.Find<LoginBonusPopup>() != null);
    }

    /// <summary>Two fingers can press both in one moment. Behind the curtain the back key would put the days away unseen.</summary>
    [Fact]
    public void TheBackKeyDoesNothingBehindTheCurtainOfAWayOut()
    {
        game.GoTo(SceneController.SCENE_MODE_SELECT);
        game.Run(0.5);
        game.Press("login days");
        game.Press("FREE PLAY");
        game.Run(0.6);
        game.PressBack();
        // The flag is set when the days are put away. Were it true here, they would not open again
        // by themselves.
        Assert.True(game.World.Find<LoginBonusPopup>() != null && !PlayerProgressPrefs.isLoginBonusShown);
        game.RunUntil(() => game.Scene == SceneController.SCENE_LEVEL_SELECT);
    }

    [Fact]
    public void DaysThatThePlayerOpenedDontOpenByThemselves()
    {
        game.GoTo(SceneController.SCENE_MODE_SELECT);
        game.Run(0.5);
        game.Press("login days");
        game.Press("close");
        game.GoTo(SceneController.SCENE_MODE_SELECT);
        // Longer than the second and a half within which they open on a later visit, so their
        // absence isn't just a matter of waiting.
        game.Run(2);
        Assert.Null(game.World.Find<LoginBonusPopup>());
    }

    [Fact]
    public void TheButtonStaysUntilTheLastLanternIsTaken()
    {
        PlayerProgressPrefs.SetLoginDay(Campaign, 7);
        // Today's visit is already noted, so entering the scene doesn't change the count of 7.
        PlayerProgressPrefs.SetLastLoginTime(GameClock.Now.Date);
        // Claims days 1 to 6 in the stored progress and leaves only the last one for the popup.
        for (var day = 1; day < 7; day++)
            PlayerProgressPrefs.SetLoginRewardClaimed(Campaign, day, 1);
        game.GoTo(SceneController.SCENE_MODE_SELECT);
        game.Run(0.5);
        game.Press("login days");
        var popup = game.World.Find<LoginBonusPopup>()!;
        popup.container.Children.Last().Need<LoginBonusItem>().ClaimReward();
        popup.Hide();
        // The button must go as soon as the popup is hidden, and stay away when the scene is
        // loaded again.
        Assert.False(game.Shows("login days"));
        game.GoTo(SceneController.SCENE_MODE_SELECT);
        game.Run(0.5);
        Assert.False(game.Shows("login days"));
    }

    [Fact]
    public void CampaignsRunFromTheirStartUpToTheirEnd()
    {
        // The start belongs to the campaign and the end doesn't: at exactly 12:00 a start at 12:00
        // runs and an end at 12:00 is over. An empty text leaves that side open. The end written
        // with slashes is read with the month first; read with the day first it would already be
        // past.
        var now = new DateTime(2027, 1, 31, 12, 0, 0);
        var cases = new (string Start, string End, bool Runs)[]
        {
            ("", "", true), ("2027-01-31", "", true), ("2027-01-31T12:00", "02/01/2027", true), ("2027-01-31T12:01", "", false), ("", "2027-01-31T12:00", false),
        };
        Assert.All(cases, window => Assert.Equal(window.Runs, new LoginBonusMaster { startTime = window.Start, endTime = window.End }.IsCurrent(now)));
        // A start that can't be read as a time drops its own campaign only, without an exception
        // and without harm to the other.
        var all = new LoginBonusCollection { listLoginBonusMasters = [new() { id = "broken", startTime = "soon" }, new() { id = "whole" }] };
        Assert.Equal("whole", Assert.Single(all.GetCurrentLoginBonusMaster()).id);
    }
}
