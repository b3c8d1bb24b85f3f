/*
 * Follows boosts from the offer to the song that uses them up. An offer or a button shows a break,
 * after which the boost is held in TakenBoosts, switched on or off, until a fitting song starts
 * and takes it. Most checks read the effect from the health of a play: FullHealth gives 2 with the
 * Health boost and 1 without. Await leads from one play to the next after a restart or replay.
 */
using Quadrille.Engine;

namespace Quadrille.Tests.Game.Menus;

public sealed class BoostTests : IDisposable
{
    /// <summary>
    /// The test runner makes a new instance of the class for every case, so each begins with a game
    /// of its own.
    /// </summary>
    private readonly GameDriver game = new();

    /// <summary>
    /// The cast gives the tests the switches of the local breaks: closing early, failing, and
    /// having none left.
    /// </summary>
    private LocalAds Breaks => (LocalAds)game.World.Services.Ads;

    public void Dispose() => game.Dispose();

    /// <summary>
    /// Plays one offer to its end. An empty `what` leaves it alone, so that it runs out and takes
    /// itself; the others refuse it, close its break or make the break fail, and all three must end
    /// as skipped.
    /// </summary>
    [Theory]
    [InlineData("", "taken")]
    [InlineData("refused", "skipped")]
    [InlineData("closed early", "skipped")]
    [InlineData("fails", "skipped")]
    public void AnOfferTakesItselfUnlessItIsSkipped(string what, string expected)
    {
        List<string> answers = [];
        game.GoTo(SceneController.SCENE_MODE_SELECT);
        game.Run(0.2);
        // Closes the break at the moment it starts, before it can pay.
        if (what == "closed early")
            Breaks.BreakStarted += static rest => rest.Close();
        Breaks.ShowingFails = what == "fails";
        var panel = Canvas.Make("offer");
        // The panel sleeps while it is put together, so that the offer wakes with its countdown
        // text and both answers in place.
        panel.SetActive(false);
        var offer = panel.Add<RewardFullAutoShow>();
        offer.txtCountDown = panel.Child("seconds").Add<Text>().Object.Add<TimeCountDown>();
        (offer.onAutoRun, offer.onSkip) = (() => answers.Add("taken"), () => answers.Add("skipped"));
        // A game that stands still doesn't hold the countdown up.
        game.World.Clock.Scale = 0;
        panel.SetActive(true);
        // After 2.5 s the countdown must still be running, which leaves time to refuse. Two more
        // seconds and the length of a break cover the rest.
        game.Run(2.5);
        Assert.Empty(answers);
        if (what == "refused")
            offer.Refuse();
        game.Run(2 + Breaks.BreakSeconds);
        // Exactly one answer is allowed; an offer that was both skipped and taken would fail.
        Assert.Equal([expected], answers);
    }

    /// <summary>One break is enough: until a song begins with it, it goes off and on for nothing.</summary>
    [Fact]
    public void ABoostIsPaidForOnce()
    {
        game.GoTo(SceneController.SCENE_MODE_SELECT);
        game.Run(0.2);
        var row = BoostItemUI.Build(Canvas.Make("page"), GameMode.FreePlay).Object;
        game.Run(0.1);
        var health = row.GetInChildren<BoostItem>(includeInactive: true)!;
        Assert.Equal("×2", health.txtInfo!.Content);
        health.OnBtnClick();
        game.Run(Breaks.BreakSeconds + 0.5);
        // With no break left to show, the clicks that follow can work only if the boost is already
        // paid for.
        Breaks.Available.Clear();
        foreach (var isOn in new[] { true, false, true })
        {
            // Checked before each click: on, off, on. The third click switches it off again, which
            // is why the song at the end has its usual health.
            Assert.Equal((isOn, false), (health.gInUse!.ActiveSelf, health.breakSign!.ActiveSelf));
            health.OnBtnClick();
        }
        Assert.Equal(1, FullHealth(game.Play("quillop")));
    }

    /// <summary>
    /// Two games share one folder, and the first is closed before the second opens. Health was left
    /// on, so the first song uses it up; GhostTap was switched off, so it is still held afterwards,
    /// and still off.
    /// </summary>
    [Fact]
    public void WhatWasPaidForIsThereTheNextEvening()
    {
        var folder = Directory.CreateTempSubdirectory("quadrille-test-").FullName;
        using (var evening = new GameDriver(folder))
        {
            TakenBoosts.Add(BoostType.Health);
            TakenBoosts.Add(BoostType.GhostTap);
            TakenBoosts.Switch(BoostType.GhostTap);
        }
        using (var next = new GameDriver(folder))
        {
            // The tuple is read from left to right, so the song has started before the boosts are
            // looked at.
            Assert.Equal((2, true), (FullHealth(next.Play("quillop")), TakenBoosts.Has(BoostType.GhostTap)));
            Assert.False(TakenBoosts.Has(BoostType.Health) || TakenBoosts.IsOn(BoostType.GhostTap));
        }
        Directory.Delete(folder, recursive: true);
    }

    /// <summary>Whoever only watches needs none, and nobody chooses a speed for songs that follow one another.</summary>
    [Theory]
    [InlineData(BoostType.SpeedUp, GameMode.FreePlay, false, true)]
    [InlineData(BoostType.SpeedUp, GameMode.FreePlay, true, false)]
    [InlineData(BoostType.Health, GameMode.FreePlay, true, false)]
    [InlineData(BoostType.SpeedUp, GameMode.StoryMode, false, false)]
    [InlineData(BoostType.SpeedDown, GameMode.StoryModeNoteUp, false, false)]
    [InlineData(BoostType.SpeedUp, GameMode.EventMode, false, false)]
    [InlineData(BoostType.SpeedUp, GameMode.Challenge, false, false)]
    [InlineData(BoostType.Health, GameMode.StoryMode, false, true)]
    public void ABoostWaitsForASongThatHasAUseForIt(BoostType type, GameMode mode, bool isBot, bool isServing)
    {
        TakenBoosts.Add(type);
        game.Play("quillop", mode, isBot: isBot);
        // A boost is either serving the song or still switched on for a later one, never both.
        // SpeedUp in story mode, for example, gives (false, true).
        Assert.Equal((isServing, !isServing), (BoostFlags.IsServing(type), TakenBoosts.IsOn(type)));
    }

    /// <summary>Two who play against each other would gain the same.</summary>
    [Theory]
    [InlineData(SceneController.SCENE_LEVEL_SELECT, "faster, more points")]
    [InlineData(SceneController.SCENE_LEVEL_SELECT_BOUNDER, "faster, more points")]
    [InlineData(SceneController.SCENE_LEVEL_SELECT_TWO_DUELIST, "faster")]
    public void ABoostPromisesWhatItGives(string list, string effect)
    {
        game.GoTo(list);
        var boosts = SongOptionPopup.ins!.boosts!;
        // A whole line must match, so "faster, more points" doesn't pass where only "faster" is
        // expected.
        Assert.Contains(effect, boosts.Find("SpeedUp")!.CollectInChildren<Text>(includeInactive: true).Select(static line => line.Content));
    }

    /// <summary>
    /// Restarting, and replaying after a loss, keep the boost: health stays at 2 though none is
    /// held any more. Winning ends it, so the replay after that has 1.
    /// </summary>
    [Fact]
    public void ABoostServesItsSongUntilItIsWonOrLeft()
    {
        TakenBoosts.Add(BoostType.Health);
        var play = game.Play("quillop");
        Assert.Equal((2, false), (FullHealth(play), TakenBoosts.Has(BoostType.Health)));
        play.gameUI.pauseScreen.Open();
        game.Press("RESTART");
        play = Await(play);
        Assert.Equal(2, FullHealth(play));

        game.Lose(play);
        game.RunUntil(() => game.Shows("REPLAY"));
        game.Press("REPLAY");
        game.RunUntil(() => game.Shows("NO THANKS"));
        game.Press("NO THANKS");
        play = Await(play);
        Assert.Equal(2, FullHealth(play));

        play.EndSong();
        game.RunUntil(() => game.Shows("REPLAY"));
        game.Press("REPLAY");
        play = Await(play);
        Assert.Equal(1, FullHealth(play));

        // The next one is left for the menus.
        TakenBoosts.Add(BoostType.Health);
        // The boost serves the first of these plays. Choosing the song anew, unlike restarting it,
        // begins without it.
        Assert.Equal(2, FullHealth(game.Play("quillop")));
        Assert.Equal(1, FullHealth(game.Play("quillop")));
    }

    /// <summary>The week begins anew with its first song, and the one that was lost comes last.</summary>
    [Fact]
    public void InTheStoryABoostServesTheWholeWeek()
    {
        // Nobody is offered what is paid for.
        foreach (var type in new[] { BoostType.GhostTap, BoostType.LuckyStar })
        {
            // Held but switched off, these two can't be offered and don't serve either. Health is
            // not added by this test, yet the loop expects it, so it has to come from the offer
            // after the loss.
            TakenBoosts.Add(type);
            TakenBoosts.Switch(type);
        }
        var level = LevelController.ins!;
        // The third song is the one that is lost, so the week needs at least three. RESTART WEEK
        // must then lead back to the first.
        var week = level.GetWeekSong(1);
        var play = game.Play(week[2].id, GameMode.StoryMode);
        game.Lose(play);
        game.RunUntil(() => game.Shows("RESTART WEEK"));
        game.Press("RESTART WEEK");
        foreach (var song in week)
        {
            play = Await(play);
            Assert.Equal((song, 2), (level.GetCurrentSong(), FullHealth(play)));
            play.EndSong();
            game.RunUntil(() => game.Shows("NEXT"));
            game.Press("NEXT");
        }
        // After the last song nothing may be carried over from the week.
        Assert.Empty(level.Choice.Boosts);
    }

    /// <summary>How many times the usual health the play has at most.</summary>
    private static float FullHealth(GameController play) =>
        play.healthBar.MAX_HEALTH / (play.mapData!.maxHealth < 1 ? GameConstants.MAXHEL : play.mapData.maxHealth);

    /// <summary>The play that follows another one, once its notes are on their way.</summary>
    private GameController Await(GameController old)
    {
        // The old play must be gone first: right after a press it can still be the current one and
        // playing, and would be taken for its successor.
        game.RunUntil(() => !old.IsAlive() && GameController.THIS?.isPlaying() == true);
        return GameController.THIS!;
    }
}
