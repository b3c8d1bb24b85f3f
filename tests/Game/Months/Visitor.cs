/*
 * Plays one evening through a GameDriver, from the title to the last visit to the fair, and tells
 * the diary what happens. SpendEvening sets the order: presents first, then shopping, a story
 * week, an event week, and songs at random stalls while minutes are left. Sing takes its share of
 * the minutes and reads the news after each song. Presents are matched with promises in the order
 * of the diary's queue, so Expect must be called before TakePresents closes the box that belongs
 * to it.
 */
using Quadrille.Game.Modes.Bounder;
using Quadrille.Tests.Game.Play;

namespace Quadrille.Tests.Game.Months;

/// <summary>One evening of somebody who sings well, takes whatever is given, and buys whatever is offered.</summary>
internal sealed class Visitor : IDisposable
{
    /// <summary>Of a song with the ways around it.</summary>
    private const double MinutesOfSong = 1.6;

    /// <summary>Where she spends the rest of an evening.</summary>
    private static readonly GameMode[] Favourites =
        [GameMode.FreePlay, GameMode.FreePlayLandscape, GameMode.BounderFreePlay, GameMode.FreePlayShottingGame, GameMode.TwoDuelist];

    private readonly GameDriver game;
    private readonly Diary diary;
    private readonly DateTime date;
    /// <summary>
    /// What is left of the evening. It may fall below zero, since a song is charged whole: of 30
    /// minutes, 18 songs leave 1.2, and the 19th ends it.
    /// </summary>
    private double minutes;

    /// <param name="folder">Where the game keeps what the next evening finds.</param>
    public Visitor(string folder, DateTime date, Diary diary)
    {
        (this.date, this.diary) = (date, diary);
        // The seed follows the date, so 2 January gets 2 in whichever run. The 20.0 matters as
        // well: in whole numbers 1 / 20 would be 0.
        game = new GameDriver(folder, seed: date.DayOfYear) { FrameSeconds = 1 / 20.0, Date = date };
    }

    /// <summary>Sings only the beginning of each song, which counts as a whole one.</summary>
    public bool IsInHurry { get; init; }

    private static LevelController Level => LevelController.ins!;

    /// <summary>
    /// The game belongs to the visitor and ends with her; the diary is the caller's and goes on to
    /// the next evening.
    /// </summary>
    public void Dispose() => game.Dispose();

    public void SpendEvening(double minutes)
    {
        this.minutes = minutes;
        diary.Begin(date);
        game.GoTo(SceneController.SCENE_HOME);
        game.RunUntil(static () => ((HomeController)SceneController.ins!).IsNextSceneReady);
        game.Press("TAP TO PLAY");
        game.RunUntil(() => game.Scene != SceneController.SCENE_HOME);
        if (SceneController.ins!.IsPlay)
            Sing("for the first time");
        GoToFair();
        TakeLanterns();
        // Comes after the lanterns, so that coins from presents can be spent and the diary already
        // knows what was given.
        new Shopper(game, diary).LookAtEverything();
        SingStoryWeek();
        SingEventWeek();
        while (this.minutes > 0)
            StayAtSomeStall();
        GoToFair();
        diary.Write("Went home", $"with {PlayerProgressPrefs.GetCoins()} coins");
        foreach (var error in game.Errors)
            diary.Complain(error);
    }

    /// <summary>
    /// Asks only for the present of the last week: with four weeks, that is index 3.
    /// </summary>
    private static bool IsOver(EventPlan plan) => new EventReward { weekIndex = plan.Weeks.Length - 1 }.IsReceived(plan.Id);

    /// <summary>The next week, if there is one that she hasn't cleared.</summary>
    private void SingStoryWeek()
    {
        GoToFair();
        // Takes the stalls in the order of the table and finishes the weeks of one before it goes
        // to the next. With nothing left, the default pair has a null stall, which the check below
        // catches.
        var (stall, week) = ModeTable.All.Where(static stall => stall.Mode.Record.Kind == ModeKind.Story && !stall.IsLocked)
            .SelectMany(static stall => Level.weeksInfo.Select(week => (stall, week)))
            .FirstOrDefault(static next => !PlayerProgressPrefs.IsWeekCompleted(next.stall.Mode, next.week.weekId));
        if (stall == null)
            return;
        game.Press(stall.Title);
        WeekSelect.ins!.SelectWeek(week.week);
        game.Run(0.5);
        game.Press("START");
        do
            Sing($"in {stall.Title}");
        while (GoOn());
    }

    /// <summary>With its present, which waits in the event.</summary>
    private void SingEventWeek()
    {
        if (Array.Find(EventCatalogue.All, static plan => !IsOver(plan)) is not { } plan)
            return;
        GoToFair();
        game.Press(plan.Name.ToUpperInvariant());
        game.RunUntil(() => game.Scene == plan.Id);
        game.Run(0.5);
        // Kept before the singing, because the present is promised under the name of the week just
        // sung, whatever currentWeek says afterwards.
        var week = Level.currentWeek;
        game.Press(week == 0 ? "START" : "NEXT");
        do
            Sing($"at {plan.Name}");
        while (GoOn());
        game.GoTo(plan.Id);
        game.Run(0.5);
        // Must come before the press that brings the present, or the diary would note it as coming
        // from nobody.
        diary.Expect(plan.Weeks[week].Name);
        game.Press("NEXT");
        TakePresents();
    }

    private void StayAtSomeStall()
    {
        GoToFair();
        ModeOffer[] stalls = [.. ModeTable.All.Where(static stall => !stall.IsLocked && Array.IndexOf(Favourites, stall.Mode) >= 0)];
        var stall = stalls[game.World.Random.Next(stalls.Length)];
        game.Press(stall.Title);
        // Stays for five songs at most, and leaves sooner when the minutes run out. Each round
        // ends in the list scene, for which the next one waits.
        for (var songs = 0; songs < 5 && minutes > 0; songs++)
        {
            game.RunUntil(() => game.Scene == stall.Mode.Record.ListScene);
            game.Run(0.5);
            StartAnySong();
            Sing($"at {stall.Title}");
            game.GoTo(stall.Mode.Record.ListScene!);
        }
    }

    /// <summary>
    /// Draws places until it hits an open song, so the list must have at least one. A locked row,
    /// or one that isn't found, only means another draw.
    /// </summary>
    private void StartAnySong()
    {
        var list = ListSongController.ins!;
        while (true)
        {
            var place = game.World.Random.Next(list.listSongs.Count);
            list.scroller.JumpTo(place);
            game.Run(0.1);
            if (list.scroller.FindRow(place)?.Get<SongUI>() is not { unlockGroup.IsActive: true } row)
                continue;
            row.Play();
            // Some modes have a question of their own.
            game.RunUntil(() => game.Shows("PLAY") || SceneController.ins is { isSwitchingScene: true });
            if (game.Shows("PLAY"))
                game.Press("PLAY");
            return;
        }
    }

    /// <summary>Sings the song that begins now, and looks at what it has brought.</summary>
    private void Sing(string where)
    {
        game.RunUntil(static () => SceneController.ins is { IsPlay: true } && GameController.THIS != null);
        var play = GameController.THIS!;
        ListenUntil(play.isPlaying);
        if (game.Shows("NO HINTS"))
            game.Press("NO HINTS");
        // The hand that plays the ball rests in the middle of a long road.
        if ((IsInHurry || play is BounderGameController) && play.musicController.StartTime == 0)
            GoodSinger.CutSong(play);
        // Read before the singing, while the song is surely still the current one.
        var song = Level.GetCurrentSong().songName;
        new GoodSinger(game, play).Sing();
        ListenUntil(static () => SceneController.ins is { IsPlay: false, isSwitchingScene: false });
        diary.Write($"Sang {where}", play.score > 0 ? $"“{song}” ({play.score} points)" : $"“{song}”");
        minutes -= MinutesOfSong;
        game.Run(1);
        ReadNews();
    }

    /// <summary>Taps through what is said meanwhile.</summary>
    private void ListenUntil(Func<bool> condition)
    {
        // Each round is one second of the game's time, not of the clock. The condition is asked
        // first, so the test fails only if it is still unmet after 60 rounds.
        for (var seconds = 0; !condition(); seconds++)
        {
            Assert.True(seconds < 60, $"Still waiting in \"{game.Scene}\".");
            game.Run(1);
            game.World.Find<Dialog>()?.OnTap();
        }
    }

    /// <returns>Whether another song of the week begins.</returns>
    private bool GoOn()
    {
        // After the last song of all, the next one is null, which differs from the current week
        // too and ends the round.
        if (Level.GetNextSong()?.week != Level.GetCurrentSong().week)
            return false;
        game.Press("NEXT");
        game.RunUntil(() => game.Scene != SceneController.SCENE_GAME_RESULT);
        return true;
    }

    private void ReadNews()
    {
        foreach (var ticket in game.World.FindAll<AchievementNotificationItemController>())
        {
            var earned = AchievementCollection.Instance.AllAchievements.First(achievement => achievement.Title == ticket.txtTitle.Content);
            // Hear comes first because it also writes the news down, even where there is no
            // reward. It returns false for a title told before, so a ticket that is still showing
            // doesn't promise its present twice.
            if (diary.Hear(earned.Title, earned.Content) && earned.Rewards.Count > 0)
                diary.Expect(earned.Title);
        }
        if (RewardSystem.pendingPopups.Count > 0)
            game.RunUntil(() => game.Shows("THANKS!"));
        TakePresents();
    }

    private void GoToFair()
    {
        game.GoTo(SceneController.SCENE_MODE_SELECT);
        game.Run(2);
        // Presents are taken before the login popup and the choice of weeks are closed, so that
        // the callers find the stalls uncovered.
        TakePresents();
        game.World.Find<LoginBonusPopup>()?.Hide();
        var fair = (ModeSelectController)SceneController.ins!;
        if (fair.weekSelect.Object.IsActive)
            fair.CloseWeeks();
    }

    private void TakeLanterns()
    {
        if (!game.Shows("login days"))
            return;
        game.Press("login days");
        game.Run(0.5);
        foreach (var lantern in game.World.FindAll<LoginBonusItem>().FindAll(static lantern => lantern.lights.IsActive))
        {
            // The label becomes the giver's name, which MonthTests compares with “Day 3” and the
            // like after a whole month.
            diary.Expect(lantern.txtDay.Content);
            lantern.ClaimReward();
            game.Run(1);
            TakePresents();
        }
        game.World.Find<LoginBonusPopup>()!.Hide();
    }

    private void TakePresents()
    {
        game.Run(0.2);
        // Several boxes may follow one another; each takes one promise from the queue, and the
        // half second lets the next one appear.
        while (game.Shows("THANKS!"))
        {
            var box = RewardSystem.ins!.rewardReceivedPopup;
            // A use text that ends in “coins.” marks a present that isn't kept as a thing.
            // Otherwise the same sum given twice would count as something she already had.
            diary.Receive(box.rewardText.Content, box.useText.Content, isInPlace: box.useText.Content.EndsWith("coins.", StringComparison.Ordinal));
            game.Press("THANKS!");
            game.Run(0.5);
        }
    }
}
