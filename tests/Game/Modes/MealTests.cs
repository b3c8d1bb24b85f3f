/*
 * Plays the meal mode from end to end through a GameDriver and checks the table, the strength, the
 * pauses and the result screen. Nearly every test begins with SitDown, which loads the scene and
 * waits for IsAtTable; Tap then starts a dish's song or eats its food, and Win taps and waits
 * until food is there. Tests that need songs won sit down with the bot. Without it nobody hits the
 * notes, so songs are lost unless EndSong cuts them short. Level and Meal look up the running
 * controllers on each use, so they follow a change of scene.
 */
using System.Numerics;
using Quadrille.Engine;
using Quadrille.Game.Modes.Meal;

namespace Quadrille.Tests.Game.Modes;

public sealed class MealTests : IDisposable
{
    /// <summary>
    /// xUnit makes a new instance of the class for each test case, so each case has a game of its
    /// own, which Dispose ends.
    /// </summary>
    private readonly GameDriver game = new();

    private static LevelController Level => LevelController.ins!;

    /// <summary>
    /// Looked up anew on each use: after a restart it gives the new meal, so a test that still
    /// needs the old one must keep it in a local.
    /// </summary>
    private static FoodGameController Meal => (FoodGameController)GameController.THIS!;

    private const int Dishes = 12;

    /// <summary>
    /// True when the animation is over and no dish is open. A missing controller gives false, since
    /// the pattern doesn't match null, so this can be polled while the scene is still loading.
    /// </summary>
    private static bool IsAtTable => Meal is { isAnimationDone: true, currentDisk: null };

    public void Dispose() => game.Dispose();

    [Fact]
    [Trait("Category", "Slow")]
    public void ManyDishesInARowLeaveNothingBehind()
    {
        SitDown(isBot: true);
        var stages = new List<WeakReference>();
        // One count for each dish. The last may not exceed the highest of the first nine, so
        // growth that goes on through the final three dishes is noticed.
        var parts = new List<int>();
        for (var i = 0; i < Dishes; i++)
        {
            // The first three dishes take turns, so each is opened, emptied and opened again four
            // times in twelve rounds.
            var dish = Meal.disks[i % 3];
            Tap(dish);
            game.RunUntil(() => Meal.isPlaying());
            // A weak reference, because a plain one in this list would itself keep the stage alive
            // and spoil the check after the collection.
            stages.Add(new WeakReference(Meal.mapData));
            game.RunUntil(() => dish.hasFood, limit: 90);
            AssertTableIsClean();
            game.Run(0.5);
            Assert.DoesNotContain("SingLong", Meal.defaultPlayer.animator!.CurrentClip!.Name, StringComparison.Ordinal);
            // The second tap eats the food. Counting waits until the dish can be opened again, so
            // each count is taken in the same state of the table.
            Tap(dish);
            game.RunUntil(() => IsAtTable && dish.canOpen);
            parts.Add(CountParts());
        }
        Assert.Equal(Dishes, DataTransaction.Instance!.totalDisk);
        GC.Collect();
        // One stage may outlive the collection, such as the latest still being held somewhere; two
        // or more mean that songs pile up.
        Assert.InRange(stages.Count(static stage => stage.IsAlive), 0, 1);
        // Pools fill up with the first songs. Whoever kept something of each would go on growing.
        Assert.True(parts[^1] <= parts[..^3].Max(), string.Join(" ", parts));
        Faults.None(game.Errors);
    }

    [Fact]
    public void EveryDishStandsInTheWindowWhateverItsShape()
    {
        SitDown(isBot: false);
        // The windows go from 9:21 over 9:16 to 3:4, so both a very narrow and a wide view are
        // tried.
        foreach (var size in new[] { new Vector2(540, 1260), new(540, 960), new(720, 960) })
        {
            game.World.Screen.Resize((int)size.X, (int)size.Y);
            // The game has to run a moment so that the view can follow the new size before
            // anything is measured.
            game.Run(0.1);
            foreach (var dish in Meal.disks)
            {
                var place = dish.Object.GetInChildren<BoxCollider>()!.Bounds;
                // Both corners of the collider are projected, so the dish has to fit with its
                // whole width and not just its centre.
                Assert.InRange(Meal.mainCamera.WorldToScreen(place.Min).X, 0, size.X);
                Assert.InRange(Meal.mainCamera.WorldToScreen(place.Max).X, 0, size.X);
            }
        }
    }

    /// <summary>
    /// The number is only compared with that of other dishes, so its absolute size doesn't matter.
    /// </summary>
    private int CountParts()
    {
        var parts = new List<Component>();
        game.World.FindAll(parts);
        return parts.Count;
    }

    [Fact]
    public void OnlyEatingGivesStrengthAndItLastsFromDishToDish()
    {
        SitDown(isBot: true);
        Assert.Equal((15, 100), (Meal.healthBar.currentHealth, Meal.healthBar.MAX_HEALTH));
        Win(Meal.disks[0]);
        // Winning by itself adds nothing: the strength is still the 15 of the start until the food
        // is eaten.
        Assert.Equal((15, GameDifficulty.easy), (Meal.healthBar.currentHealth, Level.gameDifficultMode));
        var food = Meal.disks[0].health;
        Assert.Equal(0 + 0 + 3, food);

        // While another dish's song is on its way the food can still be eaten; it keeps its own strength, and the song begins.
        Tap(Meal.disks[1]);
        Tap(Meal.disks[0]);
        game.RunUntil(() => Meal.isPlaying());
        // 15 from the start and 3 from the food make 18. The first dish was played on easy, the
        // second is on normal.
        Assert.Equal((15 + food, GameDifficulty.normal), (Meal.healthBar.currentHealth, Level.gameDifficultMode));
        Assert.True(Meal.disks[0].canOpen);
        // The dish is empty again and could be opened, but a song is playing, so this tap must not
        // take the place of the current dish.
        Tap(Meal.disks[0]);
        Assert.True(Meal.disks[0].canOpen);
        Assert.Same(Meal.disks[1], Meal.currentDisk);
    }

    [Fact]
    public void TheSameSongUnderTheNextLidBeginsAnew()
    {
        SitDown(isBot: true);
        // A separate object for the same song, so that both lids hide the same music.
        Meal.disks[1].song = new Song(Meal.disks[0].song);
        Win(Meal.disks[0]);
        Tap(Meal.disks[1]);
        game.RunUntil(() => Meal.isPlaying());
        // The second round has to start at StartTime and not where the first dish's playback
        // stopped.
        Assert.Equal(Meal.musicController.StartTime, Meal.musicController.GetCurrentTimePlay(), 0.1);
        game.Run(20);
        Assert.True(Meal.isPlaying() && Meal.card.perfectCount > 0);
    }

    /// <summary>What lies on the table is neither eaten for nothing nor in the way of the song.</summary>
    [Fact]
    public void ALostSongAndItsSecondChanceLeaveTheFoodAlone()
    {
        SitDown(isBot: false);
        var dish = Meal.disks[0];
        Tap(dish);
        game.RunUntil(() => Meal.isPlaying());
        // Ends the song at once. Without a bot this is how the dish gets its food, which the rest
        // of the test must find untouched.
        Meal.EndSong();
        game.RunUntil(() => IsAtTable);
        // Nobody hits the notes of this dish, so the strength runs out and the game is over.
        Tap(Meal.disks[1]);
        game.RunUntil(() => Meal.gameState == GameState.GAME_OVER, limit: 60);
        // Tapped after the loss but before the offer is shown: the food must stay and the strength
        // must remain 0.
        Tap(dish);
        game.RunUntil(() => game.Shows("GIVE UP"));
        Assert.Equal((true, 0), (dish.hasFood, Meal.healthBar.currentHealth));
        World.Current.Find<ReplayGame>()!.Object.SetActive(false);
        // Called directly in place of the button, which is why the panel is hidden by hand first.
        // A full revival gives 30 and a half one 15, so exactly 30 at the end also shows that the
        // next tap ate nothing.
        Meal.Revival(halfHealth: false);
        Tap(dish);
        game.RunUntil(() => Meal.isPlaying());
        Assert.Equal((true, 30), (dish.hasFood, Meal.healthBar.currentHealth));
    }

    [Fact]
    public void OnlyADishShowsProgressWhateverIsSwitchedInThePause()
    {
        SitDown(isBot: true);
        game.Press("pause");
        // The switch goes off and then on, so it really changes to on whatever it was before. Even
        // so no bar may appear at the table, only once a song plays.
        var progress = game.World.Find<PauseSettings>()!.time;
        (progress.IsOn, progress.IsOn) = (false, true);
        game.Press("CONTINUE");
        Assert.Null(game.World.Find<MusicTimeBar>());
        Tap(Meal.disks[0]);
        game.RunUntil(() => Meal.isPlaying());
        Assert.NotNull(game.World.Find<MusicTimeBar>());
    }

    [Fact]
    public void ADishsSongFadesOut()
    {
        SitDown(isBot: true);
        Tap(Meal.disks[0]);
        game.RunUntil(() => Meal.isPlaying());
        // Fetched while the song plays, because its volume is read again after the end.
        var song = Meal.musicController.musicPlayer.GetMusicSource();
        game.Run(10);
        // The volume ten seconds in counts as full; by the time the song no longer plays it must
        // have dropped to a tenth of that or less.
        var full = song.Volume;
        game.RunUntil(() => !Meal.isPlaying(), limit: 90);
        Assert.InRange(song.Volume, 0, full / 10);
    }

    [Fact]
    public void EverySongLeavesAFoodOfItsOwnAndAllOfTheMenuComes()
    {
        var menu = game.World.Content.GetRecord<FoodList>("meals/foods")!.list.Select(static food => food.foodImage!.Name);
        var served = Level.songData.listSongOffline.Select(static song => GameContent.MakeSilentStage(song)!.food!.foodImage!.Name);
        // Only the served foods are made distinct, since several songs may share one. Equality
        // then means that each food on the menu has a song and no song brings one from outside it.
        Assert.Equal(menu.Order(), served.Distinct().Order());
    }

    /// <summary>One of the pauses begins in the very frame that offers the way back.</summary>
    [Fact]
    public void NoPauseLiesBelowTheWayBackIntoALostSong()
    {
        SitDown(isBot: false);
        Tap(Meal.disks[0]);
        game.RunUntil(() => Meal.gameState == GameState.GAME_OVER, limit: 60);
        // Each round goes back, which can open the pause, and closes it again unless the offer has
        // come up meanwhile. The bound of 1000 keeps a missing offer from looping forever.
        for (var frame = 0; !game.Shows("GIVE UP"); frame++)
        {
            Assert.True(frame < 1000);
            game.PressBack();
            if (!game.Shows("GIVE UP"))
                Meal.gameUI.pauseScreen.OnPauseScreenPlayButtonClick();
        }
        // A pause opened in the same frame must be hidden again and must not leave the clock
        // standing still.
        Assert.Equal((false, 1), (Meal.gameUI.pauseScreen.Object.IsActive, game.World.Clock.Scale));
    }

    [Fact]
    public void AMealEndsWhenTheStrengthIsGoneAndNobodyHelps()
    {
        SitDown(isBot: false);
        var dish = Meal.disks[2];
        Tap(dish);
        game.RunUntil(() => Meal.isPlaying());
        // A dish plays a stretch of 20 to 60, which the limits of the waits in these tests have to
        // cover.
        Assert.InRange(Meal.musicController.currentSong.endTime - Meal.musicController.StartTime, 20, 60);
        game.RunUntil(() => game.Shows("GIVE UP"), limit: 60);
        // The way back costs a break here, so the free one is still there for a song.
        Assert.False(PlayerProgressPrefs.isFreeReplayUsed);
        // The player is hidden while the offer is up and must be back once the song plays again
        // after the revival.
        Assert.False(Meal.defaultPlayer.Object.IsActive);
        Meal.Revival(halfHealth: true);
        Assert.Equal(15, Meal.healthBar.currentHealth);
        World.Current.Find<ReplayGame>()!.Object.SetActive(false);
        game.RunUntil(() => Meal.isPlaying());
        Assert.True(Meal.defaultPlayer.Object.IsActive);
        game.RunUntil(() => game.Shows("GIVE UP"), limit: 60);
        game.Press("GIVE UP");
        game.RunUntil(() => game.Scene == SceneController.SCENE_FOOD_GAME_RESULT);
        game.Run(4);
        // Both attempts were lost, so no dish counts.
        Assert.True(ShowsLine("Dishes 0"));
        game.Press("REPLAY");
        game.RunUntil(() => game.Scene == SceneController.SCENE_GAME_FOOD);
        Faults.None(game.Errors);
    }

    /// <summary>
    /// The state says how far the first dish gets before the window is hidden and the pause opened:
    /// untouched, just tapped, song running, or food tapped and being eaten.
    /// </summary>
    [Theory]
    [InlineData("table")]
    [InlineData("loading")]
    [InlineData("playing")]
    [InlineData("eating")]
    public void APauseLeadsOnAndOutInEveryState(string state)
    {
        SitDown(isBot: true);
        var dish = Meal.disks[0];
        if (state != "table")
            Tap(dish);
        if (state == "playing")
            game.RunUntil(() => Meal.isPlaying());
        if (state == "eating")
        {
            game.RunUntil(() => dish.hasFood, limit: 90);
            Tap(dish);
            game.Run(0.3);
        }
        game.World.Screen.SetFocus(hasFocus: false, isHidden: true);
        game.Run(1);
        game.World.Screen.SetFocus(hasFocus: true, isHidden: false);
        game.Run(0.1);
        game.Press("pause");
        game.Run(1);
        game.Press("CONTINUE");
        game.Run(1);
        // With no song under way a second dish is won to show that the meal goes on. Otherwise the
        // interrupted song itself must still run through to its food.
        if (state is "table" or "eating")
        {
            game.RunUntil(() => IsAtTable);
            Win(Meal.disks[1]);
        }
        else
        {
            game.RunUntil(() => dish.hasFood, limit: 90);
        }
        game.Press("pause");
        game.Run(0.2);
        game.Press("GET UP");
        game.RunUntil(() => game.Scene == SceneController.SCENE_FOOD_GAME_RESULT);
        game.Run(2);
        // In "eating" the first dish was won before the pause and the second after it, which makes
        // 2; in the other states just one is won.
        Assert.True(ShowsLine($"Dishes {(state == "eating" ? 2 : 1)}"));
        Faults.None(game.Errors);
    }

    /// <summary>A meal has many songs, and was paid for once.</summary>
    [Fact]
    public void ABoostServesTheWholeMeal()
    {
        // Taken before sitting down and never again, so the flag seen in the second song must have
        // outlasted the first.
        TakenBoosts.Add(BoostType.GhostTap);
        SitDown(isBot: false);
        Tap(Meal.disks[0]);
        game.RunUntil(() => Meal.isPlaying());
        Meal.EndSong();
        game.RunUntil(() => Meal.disks[0].hasFood);
        Tap(Meal.disks[1]);
        game.RunUntil(() => Meal.isPlaying());
        Assert.True(BoostFlags.GhostTap);
    }

    /// <summary>What was won is a record at once, whatever becomes of the meal.</summary>
    [Fact]
    public void RestartingKeepsTheRecordAndTheResultCountsTheNewMealOnly()
    {
        SitDown(isBot: true);
        Win(Meal.disks[0]);
        Win(Meal.disks[1]);
        // Kept because Meal gives the new controller after the restart.
        var first = Meal;
        game.Press("pause");
        game.Run(0.1);
        game.Press("RESTART");
        // The keys of the lanes open dishes, but none behind the curtain.
        game.RunUntil(() => !first.CanBeStopped);
        foreach (var isDown in new[] { true, false })
        {
            game.World.Input.FeedKey(Key.K, isDown, game.World.Audio.Now);
            game.Run(0.1);
        }
        Assert.Null(first.currentDisk);
        // IsAtTable alone could already be true of the old meal, so the wait also asks for another
        // controller.
        game.RunUntil(() => Meal != first && IsAtTable);
        Win(Meal.disks[1]);
        game.Press("pause");
        game.Run(0.1);
        game.Press("GET UP");
        game.RunUntil(() => game.Scene == SceneController.SCENE_FOOD_GAME_RESULT);
        game.Run(1);
        // Two dishes before the restart set the best, one after it is the count, hence 1 beside 2.
        Assert.True(ShowsLine("WELL FED!") && ShowsLine("Dishes 1 · <color=#FBEF73>Best 2</color>"));
        Assert.Single(DataTransaction.Instance!.foodsWon);
    }

    [Fact]
    public void ADishsSongBeginsAfterItsBreak()
    {
        var isResting = false;
        var breaks = (LocalAds)game.World.Services.Ads;
        breaks.OffersAll = true;
        breaks.BreakStarted += _ => isResting = true;
        SitDown(isBot: true);
        game.Run(breaks.BreakSeconds);
        Tap(Meal.disks[0]);
        game.RunUntil(() => isResting);
        // Stops half a second before the break is over, when the song must still be waiting.
        game.Run(breaks.BreakSeconds - 0.5);
        Assert.Equal((false, GameState.PREPARING), (Meal.isGameStarted, Meal.gameState));
        game.RunUntil(() => Meal.isPlaying());
        Assert.Empty(game.World.FindAll<BannerStrip>());
        game.RunUntil(() => Meal.disks[0].hasFood, limit: 90);
    }

    [Fact]
    public void ALostSongBeforeTheMealKeepsNobodyFromAnother()
    {
        // A loss left over from earlier play. No dish is tried here, so the result screen meets
        // this old outcome and must still offer a replay.
        DataTransaction.Instance!.gameResult = MatchOutcome.LOSE;
        SitDown(isBot: false);
        game.Press("pause");
        game.Run(0.2);
        game.Press("GET UP");
        game.RunUntil(() => game.Scene == SceneController.SCENE_FOOD_GAME_RESULT);
        game.Run(1);
        game.Press("REPLAY");
        game.RunUntil(() => game.Scene == SceneController.SCENE_GAME_FOOD);
    }

    /// <summary>
    /// Compares only the beginning, since a line can go on, as "Dishes 1" does with the best count.
    /// </summary>
    private bool ShowsLine(string start) => game.World.FindAll<Text>().Exists(text => text.Content.StartsWith(start, StringComparison.Ordinal));

    /// <summary>
    /// The choice is made before the scene loads, and the method returns only when dishes can be
    /// tapped. The song named here just leads to the table.
    /// </summary>
    private void SitDown(bool isBot)
    {
        Level.StartGame(GameDriver.Choose("quillop", GameMode.Food) with { IsBotPlay = isBot });
        game.GoTo(SceneController.SCENE_GAME_FOOD);
        game.RunUntil(() => IsAtTable);
    }

    /// <summary>
    /// Needs a meal with the bot; without it the song would be lost and no food would come.
    /// </summary>
    private void Win(Disk dish)
    {
        Tap(dish);
        game.RunUntil(() => dish.hasFood, limit: 90);
    }

    /// <summary>
    /// Goes through the camera and a real tap, aimed 0.4 above the dish's origin, so the input path
    /// is tested too.
    /// </summary>
    private void Tap(Disk dish)
    {
        var place = dish.Transform.Position;
        game.Tap(Meal.mainCamera.WorldToScreen(new Vector2(place.X, place.Y + 0.4f)));
    }

    private static void AssertTableIsClean()
    {
        // Inactive objects count as well, since a stage that was merely switched off would still
        // be left behind.
        var stages = World.Current.FindAll<MapData>(includeInactive: true);
        Assert.Empty(stages);
        Assert.Empty(NoteEventHandler.ins!.noteEvents);
        // The dishes, the cook, and both faces on the bar.
        Assert.InRange(Meal.musicController.listTick.Count, 0, 6);
    }
}
