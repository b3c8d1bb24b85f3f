/*
 * Checks achievements from their rules to the screens that show them: the catalogue, the judging
 * of finished and lost songs, the prizes, the tickets that announce them and the list in the mode
 * selection. xUnit makes a new instance for each test, so each begins with its own GameDriver. A
 * typical test pushes an activity or plays a song, lets game time pass with Run or RunUntil, and
 * then reads the singletons or the tickets on screen. Where a restart matters, several drivers are
 * opened one after another over one temporary folder, so that the later ones find what the earlier
 * ones saved.
 */
using System.Diagnostics;
using Quadrille.Engine;
using Quadrille.Tests.Game.Evenings;

namespace Quadrille.Tests.Game.Meta;

public sealed class AchievementTests : IDisposable
{
    private readonly GameDriver game = new();

    public void Dispose() => game.Dispose();

    /// <summary>
    /// Asks for the instance at each use instead of keeping it, so a test gets the collection that
    /// is current at that moment.
    /// </summary>
    private static AchievementCollection Collection => AchievementCollection.Instance;

    /// <summary>
    /// Goes through the whole catalogue and hands out each reward for real, so a reward that
    /// unlocks nothing or bears a wrong name fails here with its description.
    /// </summary>
    [Fact]
    public void EveryAchievementCanBeJudgedAndGivesWhatItPromises()
    {
        var achievements = Collection.AllAchievements;
        Faults.None(achievements.SelectMany(RuleWalk.FindFaults));
        // Progress is kept by id, so two achievements with one id would count as one.
        Assert.Equal(achievements.Count, achievements.DistinctBy(static achievement => achievement.Id).Count());
        Assert.All(achievements, static achievement => Assert.NotNull(achievement.Icon));
        // Pairs of id and name for everything that can be unlocked and named. The skin's id is
        // cast to a nullable string so that both sequences have the same tuple type for Concat.
        var names = new[] { "boyfriends", "girlfriends", "opponents" }.SelectMany(static role => GameContent.GetCharacters(role).Resources.Select(static singer => (singer.id, singer.name)))
            .Concat(GameContent.GetNoteSkins().listNotesThemeData.Select(static skin => ((string?)skin.id, skin.name))).ToHashSet();
        foreach (var reward in achievements.SelectMany(static achievement => achievement.Rewards))
        {
            Assert.NotEmpty(reward.Description);
            RewardSystem.HandleReceivedReward(reward);
            Assert.True(RewardSystem.pendingPopups.Next != null, $"\"{reward.Description}\" gives nothing.");
            // Takes the popup away again; otherwise the next reward could pass the check above on
            // the popup of this one.
            RewardSystem.pendingPopups.NoteSeen();
            // Backgrounds are not among the collected names, so they are excused from the
            // comparison.
            Assert.True(reward.RewardType == RewardType.UNLOCK_BACKGROUND || names.Contains((reward.SpecialRewardId, reward.Description)), $"\"{reward.Description}\" has another name elsewhere.");
            // A reward without a special id has nothing to look up among the unlocked things.
            Assert.True(reward.SpecialRewardId.Length == 0 || PlayerProgressPrefs.IsCharacterUnlocked(PrefixOf(reward), reward.SpecialRewardId), reward.Description);
        }
        Faults.None(game.Errors);
    }

    [Fact]
    public void APlayIsJudgedOnceAndABadAchievementCostsNoOther()
    {
        // Four cases for one activity: a counting rule without an id, the same rule with an id, an
        // achievement without filters that any finished song earns, and one that waits for a lost
        // game. The broken one stands first, so a failure there would keep the others from their
        // turn.
        Collection.allAchievements =
        [
            new GeneralAchievement { id = "", filters = [Rules.Times(3, Rules.MissesBelow(9))] },
            new GeneralAchievement { id = "counted", filters = [Rules.Times(3, Rules.MissesBelow(9))] },
            new GeneralAchievement { id = "given", icon = "pictures/badges#mode", rewards = [new RewardData("notes", RewardType.UNLOCK_NOTE, 1) { specialRewardId = "sugar-glass" }] },
            new LostGameAchievement { id = "lost" },
        ];
        game.Run(0.1);
        GameActivityCenter.Instance!.PushActivity(new SongFinishedActivity(new MatchRecorder { songId = "quillop" }));
        game.Run(1);
        // "counted" stands at one of three and "lost" has had no lost game, so "given" is the one
        // piece of news.
        Assert.Equal(["given"], AchievementNews.Instance.Untold.Select(static achievement => achievement.Id));
        // Marks "given" as told, so that the later look at Untold can expect "lost" alone.
        AchievementNews.Instance.NoteTold(1);
        Assert.Equal(new AchievementProgress(1, 3), Collection.allAchievements[1].Progress);
        Assert.True(PlayerProgressPrefs.IsCharacterUnlocked("NOTE-", "sugar-glass"));
        Assert.Equal(1, RewardSystem.pendingPopups.Count);

        // A finished tutorial must not raise the counter, which is still 1 below, while losing the
        // tutorial does earn "lost".
        GameActivityCenter.Instance.PushActivity(new SongFinishedActivity(new MatchRecorder { songId = Song.TutorialId }));
        GameActivityCenter.Instance.PushActivity(new GameLostActivity(new MatchRecorder { songId = Song.TutorialId }));
        game.Run(1);
        Assert.Equal(["lost"], AchievementNews.Instance.Untold.Select(static achievement => achievement.Id));
        Assert.Equal(1, Collection.allAchievements[1].Progress.Current);
    }

    /// <summary>Whoever closes the game right after the last note finds all of it at the next start.</summary>
    [Fact]
    public void WhatNobodySawIsShownAtTheNextStart()
    {
        // The three drivers share this folder one after another; each is disposed before the next
        // one reads what it saved.
        var folder = Directory.CreateTempSubdirectory("quadrille-test-").FullName;
        using (var evening = new GameDriver(folder))
        {
            evening.Play("quillop");
            GameActivityCenter.Instance!.PushActivity(new SongFinishedActivity(new MatchRecorder { songId = "quillop" }));
            // Long enough for the song to be judged, but the session ends before its ticket has
            // been shown.
            evening.Run(0.1);
        }
        using (var morning = new GameDriver(folder))
        {
            morning.GoTo(SceneController.SCENE_HOME);
            morning.Run(1);
            // The home scene holds the news back even after a second; the tickets come with the
            // mode selection.
            Assert.Empty(morning.World.FindAll<AchievementNotificationItemController>());
            morning.GoTo(SceneController.SCENE_MODE_SELECT);
            morning.Run(0.5);
            Assert.Contains("Lights On", morning.World.FindAll<AchievementNotificationItemController>().Select(static ticket => ticket.txtTitle.Content));
            // The button comes later than the tickets: it is still missing after half a second and
            // can be pressed four seconds on.
            Assert.False(morning.Shows("THANKS!"));
            morning.Run(4);
            morning.Press("THANKS!");
        }
        using (var noon = new GameDriver(folder))
        {
            noon.GoTo(SceneController.SCENE_MODE_SELECT);
            noon.Run(5);
            // The news was told and the present accepted in the session before, so a third start
            // must bring neither again.
            Assert.False(noon.Shows("THANKS!") || AchievementNews.Instance.Untold.Count > 0);
        }
        Directory.Delete(folder, recursive: true);
    }

    /// <summary>Whichever way leads to them.</summary>
    [Theory]
    [InlineData(GameMode.FreePlay, GameMode.FreePlay, false)]
    [InlineData(GameMode.FreePlayNoteUp, GameMode.FreePlay, true)]
    [InlineData(GameMode.StoryModeNoteUp, GameMode.FreePlay, true)]
    [InlineData(GameMode.Challenge, GameMode.FreePlay, false)]
    [InlineData(GameMode.Challenge, GameMode.FreePlayNoteUp, true)]
    public void SongsWithRisingNotesCountAsSuch(GameMode mode, GameMode way, bool isRising)
    {
        // For a challenge the notes rise by ChallengeMode, not by the mode itself: Challenge with
        // FreePlayNoteUp counts, Challenge with FreePlay does not.
        var play = game.Play(GameDriver.Choose("quillop", mode) with { ChallengeMode = way });
        play.FillMatchRecord();
        var upsideDown = Collection.allAchievements.Single(static achievement => achievement.Id == "upside-down");
        // The rule is asked directly with the filled record, so the song need not be sung to its
        // end.
        Assert.Equal(isRising, upsideDown.Match(new SongFinishedActivity(play.matchRecorder)));
    }

    /// <summary>It counts however the play ends, is told right after it, and has nothing to do with the next one.</summary>
    [Fact]
    public void WhatThePlayerDidOnAStageCountsAtOnce()
    {
        var play = game.Play("quillop");
        // Fires the stage's event by hand. GetOrAdd makes this work whether or not the stage
        // already carries the tool.
        play.mapData!.Object.GetOrAdd<AnimationTool>().FireActionEvent(new ActionEvent { eventId = "balloon" });
        game.Run(0.1);
        // Collected while the play is still running, before the player leaves it.
        Assert.True(RepositoryHub.Instance.AchievementRepository.IsCollected("pop"));
        play.GoToHome();
        game.RunUntil(() => game.World.FindAll<AchievementNotificationItemController>().Count > 0);
        Assert.Equal(SceneController.SCENE_LEVEL_SELECT, game.Scene);
        // With the ticket on screen the news must count as told within three seconds, or it would
        // come up again later.
        game.RunUntil(() => AchievementNews.Instance.Untold.Count == 0, limit: 3);
        Faults.None(game.Errors);
    }

    /// <summary>What a killed game leaves has both or neither.</summary>
    [Fact, Trait("Category", "Slow")]
    public void NoKillPartsAnAchievementFromItsPrize()
    {
        var folder = Directory.CreateTempSubdirectory("quadrille-test-").FullName;
        // The fixed seed gives the same series of delays on each run, from 0 to 199 milliseconds.
        var random = new Random(7);
        // The rounds share one folder, so each winner starts from whatever the last kill left
        // behind.
        for (var round = 0; round < 8; round++)
        {
            using (var winner = Process.Start(new ProcessStartInfo("dotnet", [typeof(PrizeWinner).Assembly.Location, "win-prizes", folder]) { RedirectStandardOutput = true })!)
            {
                // Waits for the child's first line, so that the kill falls into its work and not
                // into its start.
                Assert.Equal("11 11", winner.StandardOutput.ReadLine());
                Thread.Sleep(random.Next(200));
                winner.Kill();
                // Kill returns before the process is gone; the store is opened after its end.
                winner.WaitForExit();
            }
            using var store = new KeyValueStore(folder, game.World.Log);
            // Mark and prize are compared with each other and not with a fixed value, because how
            // far the winner got depends on the moment of the kill.
            Assert.All(PrizeWinner.Keys, keys => Assert.Equal(store.GetInt(keys.Mark), store.GetInt(keys.Prize)));
        }
        Faults.None(game.Errors);
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public void TheListBeginsWithWhatIsEarnedAndLeadsToWhatIsNot()
    {
        RepositoryHub.Instance.AchievementRepository.SetCollected("moth-season");
        game.GoTo(SceneController.SCENE_MODE_SELECT);
        game.Run(0.5);
        game.World.Find<ModeSelectController>()!.OpenAchievements();
        game.Run(0.5);
        var rows = game.World.FindAll<AchievementItemController>();
        // Sorts from top to bottom, since Y grows upwards; the order in which FindAll returns rows
        // says nothing about their place.
        rows.Sort(static (one, other) => other.Object.Rect.AnchoredPosition.Y.CompareTo(one.Object.Rect.AnchoredPosition.Y));
        Assert.Equal(["Moth Season", "Lights On", "Paper Mends"], rows.Take(3).Select(static row => row.txtTitle.Content));
        Assert.Equal("Reward:\nCarved Wood", rows[1].txtReward.Content);
        // The earned ticket can't be pressed, the one still to be earned can.
        Assert.Equal([false, true], rows.Take(2).Select(static row => RandomPlayer.IsInReach(ButtonOf(row))));

        rows.Find(static row => row.txtTitle.Content == "Hat Off!")!.OnClick();
        game.Run(0.5);
        Assert.True(game.World.Find<ModeSelectController>()!.weekSelect.Object.IsActive);
        Assert.False(rows[0].Object.IsActive);
    }

    /// <summary>Songs are looked for only where the ticket names one, and nobody finds an earlier search.</summary>
    [Fact]
    public void AFingerOnEachTicketLeadsToWhereItIsEarned()
    {
        // Titles missing here are expected to lead to the song list with an empty search.
        var places = new Dictionary<string, string>
        {
            ["Hat Off!"] = "week CORVO",
            ["Moth Season"] = "week LUMEN",
            ["Not a Feather Lost"] = "week CORVO",
            ["Quiet as a Moth"] = "songs Hush, Hush, Hum",
            ["You Turn It Off"] = "songs Last Lamp Out",
            ["Midnight, on Time"] = "songs One Minute to Midnight",
        };
        var listed = Collection.AllAchievements.Where(static achievement => achievement.Show).Select(static achievement => achievement.Title).ToList();
        // Without this check a renamed title would drop out of the table and be judged by the
        // default unnoticed.
        Assert.Empty(places.Keys.Except(listed));
        // All tickets are pressed in one game, so a search left by one would show up at the next
        // that names no song.
        Assert.All(listed, (title, index) =>
        {
            PressTicket(index, title);
            Assert.Equal(places.GetValueOrDefault(title, "songs "), NamePlace());
        });
        Faults.None(game.Errors);
    }

    /// <summary>Music comes in place of a stage where only that can be chosen, and nothing where neither can.</summary>
    [Theory]
    [InlineData(GameConstants.customMapOnly, "Reward:\nA new stage")]
    [InlineData(GameConstants.customSongOnly, "Reward:\nNew music")]
    [InlineData(GameConstants.customNone, "")]
    public void ATicketPromisesWhatItGives(int choice, string promise)
    {
        GameConstants.CUSTOMMOS.Set(choice);
        game.GoTo(SceneController.SCENE_MODE_SELECT);
        game.World.Find<ModeSelectController>()!.OpenAchievements();
        game.Run(0.5);
        Assert.Equal(promise, game.World.FindAll<AchievementItemController>().Find(static row => row.txtTitle.Content == "Hat Off!")!.txtReward.Content);
    }

    [Fact]
    public void WhatIsNewSpringsOpenInTurnAndOnce()
    {
        game.GoTo(SceneController.SCENE_MODE_SELECT);
        // SetCollected makes them earned and Tell makes them new; the list needs both to let them
        // spring open.
        var earned = Collection.AllAchievements.Where(static achievement => achievement.Show).Take(3).ToList();
        earned.ForEach(static achievement => RepositoryHub.Instance.AchievementRepository.SetCollected(achievement.Id));
        AchievementNews.Instance.Tell(earned);
        var screen = game.World.Find<ModeSelectController>()!;
        screen.OpenAchievements();
        (int Shining, int Open) Count()
        {
            // Shining means the bulbs are on, which marks news; open means the lock is hidden.
            var rows = game.World.FindAll<AchievementItemController>();
            return (rows.Count(static row => row.bulbs.ActiveSelf), rows.Count(static row => !row.locked.ActiveSelf));
        }
        game.Run(0.3);
        // The locks open one by one: none after 0.3 seconds, one after 0.5, all three after 1.1.
        Assert.Equal((3, 0), Count());
        game.Run(0.2);
        Assert.Equal((3, 1), Count());
        game.Run(0.6);
        Assert.Equal((3, 3), Count());

        var list = game.World.Find<AchievementListController>()!.achievementContainer;
        // Far beyond the three, so the rows now on screen show other achievements and must not
        // keep their bulbs or open locks.
        list.JumpTo(1000);
        game.Run(0.1);
        Assert.Equal((0, 0), Count());
        list.JumpTo(0);
        game.Run(0.1);
        // Back at the top they are open after 0.1 seconds, less than the first opening took, so it
        // isn't played again.
        Assert.Equal((3, 3), Count());
        game.World.Find<AchievementCenterController>()!.ShowAchievementList();
        game.Run(0.1);
        // Showing the list anew puts out the bulbs, but what is earned stays open.
        Assert.Equal((0, 3), Count());
    }

    private static Button ButtonOf(AchievementItemController row) => row.Object.GetInChildren<Button>()!;

    /// <summary>
    /// Starts from the mode selection each time, because the ticket before may have led to another
    /// scene or opened the weeks.
    /// </summary>
    private void PressTicket(int index, string title)
    {
        game.GoTo(SceneController.SCENE_MODE_SELECT);
        game.Run(0.1);
        game.World.Find<ModeSelectController>()!.CloseWeeks();
        game.Press("achievements");
        game.Run(0.1);
        var list = game.World.Find<AchievementListController>()!.achievementContainer;
        // The row must be scrolled to before it can be found and tapped; the title check then
        // proves that index and ticket belong together.
        list.JumpTo(index);
        game.Run(0.1);
        var row = list.FindRow(index)!.Need<AchievementItemController>();
        Assert.Equal(title, row.txtTitle.Content);
        game.Tap(RandomPlayer.PlaceOf(ButtonOf(row)));
        game.Run(3);
    }

    /// <summary>
    /// Falls back to the bare scene name, so a failed comparison tells where the press ended.
    /// </summary>
    private string NamePlace() => game.Scene == SceneController.SCENE_LEVEL_SELECT
        ? "songs " + ListSongController.ins!.searchInputField.Content
        : WeekSelect.ins is { Object.IsActive: true } weeks ? "week " + weeks.currentWeek.Content : game.Scene;

    /// <summary>
    /// Gives the prefix under which an unlocked thing is looked up: a note skin "sugar-glass" is
    /// asked for as "NOTE-" and "sugar-glass".
    /// </summary>
    internal static string PrefixOf(IReward reward) => reward.RewardType switch
    {
        RewardType.UNLOCK_CHARACTER_GF => "GF-",
        RewardType.UNLOCK_CHARACTER_OP => "OP-",
        RewardType.UNLOCK_NOTE => "NOTE-",
        RewardType.UNLOCK_BACKGROUND => "MAP-",
        _ => "",
    };
}
