/*
 * Holds the game's sound against a table of expected clips, loudness and duration. A theory case
 * takes a name from the table, and its Moment says how to come to the situation and, where a sound
 * answers something, what sets it off. The helpers at the end are those steps; they drive the game
 * through GameDriver, while an Ear records. The order matters: come there, let the sound settle,
 * make the ear forget, set off the event, run on, and only then compare. A second test hides the
 * window and expects silence.
 */
using Quadrille.Engine;
using Quadrille.Game.Modes.Duel;
using Quadrille.Game.Modes.Meal;
using Quadrille.Songsmith.Sound;

namespace Quadrille.Tests.Game;

/// <summary>What the player hears, held against a recording of it: one row a moment.</summary>
public sealed class HearingTests
{
    /// <summary>LUFS by which a moment may be louder or softer than its row says.</summary>
    private const double Tolerance = 2;

    /// <summary>The most by which peaks may turn down the mix: 3 dB.</summary>
    private const float LeastPeakGain = 0.708f;

    /// <summary>Seconds after which the player thinks that the sound has broken.</summary>
    private const double LongestSilence = 1;

    /// <summary>
    /// Marks a moment that goes on. No finite number reaches infinity, so `Seconds &lt; On` is
    /// false for this value alone, and the check for long silences replaces the one for the end of
    /// the sound.
    /// </summary>
    private const double On = double.PositiveInfinity;

    /// <summary>
    /// Names of clips are parted by spaces and stand in alphabetical order, because the test
    /// compares the joined text as a whole. Strings built from these constants must keep that
    /// order: music, then songs, then sounds.
    /// </summary>
    private const string MoonSong = "songs/wind-up-moon/wind-up-moon_Inst songs/wind-up-moon/wind-up-moon_Voices";
    private const string Countdown = "sounds/intro1 sounds/intro2 sounds/intro3 sounds/intro4 sounds/intro5";

    /// <summary>What goes on is measured as a whole, and never falls silent. A sound that answers something is heard alone, and its loudest 0.4 s count.</summary>
    private static readonly Dictionary<string, Moment> Moments = new()
    {
        ["the title"] = new("music/menu", -24.5, On, static game => game.GoTo(SceneController.SCENE_HOME)),
        ["the list of songs"] = new("music/menu", -24.5, On, static game => game.GoTo(SceneController.SCENE_LEVEL_SELECT)),
        ["a week of the story"] = new("songs/tutorial/tutorial_Inst", -27, On, OpenStory),
        ["the story's first words"] = new("music/menu", -24.5, On, BeginStory),
        ["a song"] = new(MoonSong, -22, On, static game => Sing(game)),
        ["a song from its 50th second"] = new(
            $"songs/moth-to-a-lamp/moth-to-a-lamp_Inst songs/moth-to-a-lamp/moth-to-a-lamp_Voices {Countdown}", -22, On,
            static _ => { }, static game => game.Play(GameDriver.Choose("moth-to-a-lamp") with { IsBotPlay = true, StartTime = 50 })),
        ["a song is won"] = new("songs/wind-up-moon/wind-up-moon_Inst", -27, On, Win),
        ["a song is lost"] = new("music/game-over", -24.5, On, Lose),
        ["a song is lost at the cook's table"] = new("music/game-over", -24.5, On, LoseAtTable),
        ["REPLAY after a loss"] = new(
            $"music/game-over {MoonSong} {Countdown} sounds/offer sounds/se_bt", -22.5, On,
            ShowLoss, static game => game.Press("REPLAY")),
        ["SINGER TEST"] = new("sounds/bf-a sounds/bf-e sounds/bf-i sounds/bf-o sounds/blip sounds/blop", -22, On, static game => TestSinger(GameMode.CharacterTest, game)),
        // Here the player's voice rests while the other side would sing.
        ["SINGER TEST 2"] = new("songs/wind-up-moon/wind-up-moon_Voices sounds/blip sounds/blop", -26.5, On, static game => TestSinger(GameMode.CharacterTestV2, game)),
        ["a way on"] = new("sounds/se_bt_ok", -23, 0.85, OpenFair, static game => game.Press("settings")),
        ["a way back"] = new("sounds/se_bt_cancel", -23, 0.5, OpenSettings, static game => game.Press("close")),
        ["a choice"] = new("sounds/se_bt", -23, 0.5, OpenFair, static game => game.Press("right")),
        ["a locked stall"] = new("sounds/se_bt_locked", -23, 1, OpenFair, static game => game.Press("DUEL")),
        ["a talk goes on"] = new("sounds/blip sounds/clickText", -23, 0.45, Talk, static game => game.Press("everywhere")),
        ["an opening film"] = new("sounds/confirmMenu sounds/lane1 sounds/lane2 sounds/lane3 sounds/lane4", -20.5, 6, static _ => { }, static game => game.GoTo(SceneController.SCENE_HOME)),
        ["a lucky star is caught"] = new("sounds/catchItem", -22, 1, AwaitStar, static _ => LuckyItemManager.ins!.luckyItemsController[0].AllLuckyItems[0].OnActivate()),
        ["Awards with five new achievements"] = new("sounds/achievement sounds/se_bt_ok", -22, 1.4, EarnFive, static game => game.Press("achievements")),
        ["a present"] = new("sounds/present", -22, 1.1, OpenFair, static _ => RewardSystem.HandleReceivedReward(new RewardData("any", RewardType.UNLOCK_NOTE, 1))),
        ["VICTORY"] = new("sounds/confirmMenu sounds/victory", -21.5, 3.7, static _ => { }, static game => ShowResult(game, MatchOutcome.WIN)),
        ["LOSE"] = new("sounds/confirmMenu sounds/gameOverEnd", -21.5, 3.7, static _ => { }, static game => ShowResult(game, MatchOutcome.LOSE)),
        ["the cook has eaten"] = new("music/menu", -24.5, On, Eat),
        ["a duel is won"] = new("sounds/cheeringppl sounds/clickText", -19.5, 3.8, static _ => { }, WinDuel),
    };

    /// <summary>
    /// Only the names go to the test runner, which then shows them as the cases. The delegates stay
    /// in the table, where the test looks them up again.
    /// </summary>
    public static TheoryData<string> Names => [.. Moments.Keys];

    /// <summary>
    /// Runs one row of the table. "a way on", for example, opens the fair, turns the music down,
    /// waits 8 s, forgets, presses "settings" and listens for 4 s more; it then expects one clip at
    /// -23 LUFS, give or take 2, that ends after about 0.85 s.
    /// </summary>
    [Theory]
    [MemberData(nameof(Names))]
    public void EachMomentSoundsAsItShould(string name)
    {
        var moment = Moments[name];
        // The ear has to exist before the game, which takes it as both its sound card and its
        // calendar.
        var ear = new Ear();
        using var game = new GameDriver(ear: ear);
        moment.Come(game);
        var isAlone = moment.Seconds < On;
        if (isAlone)
            AudioManager2.Instance.ChangeBGMusicVolume(0);
        // Gives the sounds of the way here 8 s to fade before they are forgotten. What follows is
        // all that counts, so an event must come after Forget, or its first samples would be lost.
        game.Run(8);
        ear.Forget();
        moment.Event?.Invoke(game);
        // Frames that the event itself runs, as GoTo and Play do, are recorded too, so the
        // recording can be longer than these 4 or 20 s.
        game.Run(isAlone ? 4 : 20);

        var heard = ear.Recording;
        var loudness = isAlone ? Loudness.Loudest(heard) : Loudness.Measure(heard);
        // Compares the whole list, so a clip too many fails the case just as a missing one does.
        Assert.Equal(moment.Clips, string.Join(' ', ear.Clips));
        Assert.InRange(loudness, moment.Loudness - Tolerance, moment.Loudness + Tolerance);
        // A gain of 1 means that peaks turned nothing down; 0.708 is 10^(-3/20), or 3 dB less.
        Assert.InRange(ear.LowestPeakGain, LeastPeakGain, 1);
        // LastSound counts samples, and dividing by the rate makes seconds of it. A sound may
        // outlast the recording: the opening film is given 6 s, so when only 4.1 s were heard, 4.1
        // is expected. The end may be off by 0.2 s.
        if (isAlone)
            Assert.Equal(Math.Min(moment.Seconds, heard.Seconds), heard.LastSound / (double)Mixer.SampleRate, 0.2);
        else
            Assert.InRange(heard.LongestSilence, 0, LongestSilence);
    }

    /// <summary>A film goes on while nobody sees it.</summary>
    [Fact]
    public void AMinimisedGameIsSilent()
    {
        // The film has to be playing before the window is hidden, or the silence would prove
        // nothing. The 0.1 s before Forget keeps the change itself out of the recording. After
        // that the 3 s must be one unbroken silence, and since no clip was heard in them, whatever
        // is in Clips at the end began after the window came back.
        var ear = new Ear();
        using var game = new GameDriver(ear: ear);
        game.GoTo(SceneController.SCENE_HOME);
        game.RunUntil(static () => GameIntroController.ins!.isPlaying);
        game.World.Screen.SetFocus(hasFocus: false, isHidden: true);
        game.Run(0.1);
        ear.Forget();
        game.Run(3);
        Assert.Empty(ear.Clips);
        Assert.Equal(3, ear.Recording.LongestSilence, 0.1);
        game.World.Screen.SetFocus(hasFocus: true, isHidden: false);
        game.Run(2);
        Assert.NotEmpty(ear.Clips);
    }

    private static void OpenFair(GameDriver game) => game.GoTo(SceneController.SCENE_MODE_SELECT);

    /// <summary>
    /// Leaves the settings open, so that the event can press "close".
    /// </summary>
    private static void OpenSettings(GameDriver game)
    {
        OpenFair(game);
        game.Press("settings");
    }

    /// <summary>
    /// The outcome is set first, because GoTo comes back only when the result scene has loaded.
    /// </summary>
    private static void ShowResult(GameDriver game, MatchOutcome outcome)
    {
        DataTransaction.Instance!.gameResult = outcome;
        game.GoTo(SceneController.SCENE_GAME_RESULT);
    }

    private static void OpenStory(GameDriver game)
    {
        game.GoTo(SceneController.SCENE_MODE_SELECT);
        game.Press("STORY");
    }

    /// <summary>
    /// Goes to the scene without GameDriver.Play, which would skip the dialog until the notes come.
    /// Here the dialog has to stay open, as its music is what is measured.
    /// </summary>
    private static void BeginStory(GameDriver game)
    {
        LevelController.ins!.StartGame(GameDriver.Choose(Song.TutorialId, GameMode.StoryMode));
        game.GoTo(SceneController.SCENE_GAME);
    }

    /// <summary>
    /// The bot sings, so that missed notes don't end the song during the 28 s that follow.
    /// </summary>
    private static GameController Sing(GameDriver game) => game.Play("wind-up-moon", isBot: true);

    /// <summary>
    /// Jumps to 2 s before the end instead of playing the whole song, then waits for REPLAY, the
    /// sign that the result is shown.
    /// </summary>
    private static void Win(GameDriver game)
    {
        var play = Sing(game);
        play.SkipTime(play.musicController.GetTotalTimePlay() - 2);
        game.RunUntil(() => game.Shows("REPLAY"));
    }

    /// <summary>
    /// Nobody plays, so notes are missed, and with a health of 1 the song is soon lost. It stops at
    /// NEXT, where the music of the loss goes on; GameDriver.Lose would press on through GIVE UP.
    /// </summary>
    private static void Lose(GameDriver game)
    {
        var play = game.Play("wind-up-moon");
        play.healthBar.SetPlayerHealth(1);
        game.RunUntil(() => game.Shows("NEXT"));
    }

    /// <summary>
    /// Goes all the way to the result scene, since REPLAY is pressed there as the event.
    /// </summary>
    private static void ShowLoss(GameDriver game)
    {
        game.Lose(game.Play("wind-up-moon"));
        game.RunUntil(() => game.Scene == SceneController.SCENE_GAME_RESULT);
    }

    private static void TestSinger(GameMode test, GameDriver game) => game.Play("wind-up-moon", test, isBot: true);

    /// <summary>
    /// Two lines are needed: the first is on show while the game settles, and the press on
    /// "everywhere" leads to the second. The text is set before Load, which reads the talk.
    /// </summary>
    private static void Talk(GameDriver game)
    {
        var dialog = game.World.Content.GetTemplate("maps/dialogue")!.Copy().Need<Dialog>();
        dialog.dialogTextAsset = new TextAsset("talk", static () => ":corvo:talk:One line\n:bf:talk:Another");
        dialog.Load("", null);
    }

    /// <summary>
    /// The list is made before anything is collected, so SetCollected, Tell and NoteTold work on
    /// the same achievements. Those with Show false are passed over, and fewer than five would
    /// shorten the list without an error.
    /// </summary>
    private static void EarnFive(GameDriver game)
    {
        OpenFair(game);
        var earned = AchievementCollection.Instance.AllAchievements.Where(static achievement => achievement.Show).Take(5).ToList();
        earned.ForEach(static achievement => RepositoryHub.Instance.AchievementRepository.SetCollected(achievement.Id));
        AchievementNews.Instance.Tell(earned);
        AchievementNews.Instance.NoteTold(earned.Count);
    }

    /// <summary>The song stands still, so that the star is heard alone.</summary>
    private static void AwaitStar(GameDriver game)
    {
        game.Play("wind-up-moon").PauseGame();
        LuckyItemManager.ins!.luckyItemsController[0].GenerateItem();
    }

    /// <summary>
    /// Opens the cook's table and returns once the song plays. GameDriver.Play wouldn't do: it
    /// waits for a running song, and here a dish has to be clicked first, which in turn waits for
    /// the opening animation.
    /// </summary>
    private static FoodGameController OpenDish(GameDriver game, bool isBot)
    {
        LevelController.ins!.StartGame(GameDriver.Choose("quillop", GameMode.Food) with { IsBotPlay = isBot });
        game.GoTo(SceneController.SCENE_GAME_FOOD);
        var meal = (FoodGameController)GameController.THIS!;
        game.RunUntil(() => meal.isAnimationDone);
        meal.disks[0].OnClick();
        game.RunUntil(meal.isPlaying);
        return meal;
    }

    /// <summary>
    /// No bot plays, so missed notes use up the last bit of health.
    /// </summary>
    private static void LoseAtTable(GameDriver game)
    {
        // The offer waits for the player.
        GameConstants.REPLDLGTYPE.Set(1);
        OpenDish(game, isBot: false).healthBar.SetPlayerHealth(1);
        game.RunUntil(() => game.Shows("GIVE UP"));
    }

    /// <summary>
    /// Follows the dish that OpenDish clicked: the bot plays until there is food on it, for at most
    /// 90 s, and a second click has it eaten. The moment begins when the dish can be opened again.
    /// </summary>
    private static void Eat(GameDriver game)
    {
        var dish = OpenDish(game, isBot: true).disks[0];
        game.RunUntil(() => dish.hasFood, limit: 90);
        dish.OnClick();
        game.RunUntil(() => dish.canOpen);
    }

    /// <summary>
    /// One perfect touch puts the first player ahead, as none is given to the second here. It is
    /// noted before the result scene loads.
    /// </summary>
    private static void WinDuel(GameDriver game)
    {
        DuelMatchResult.Last.FirstPlayer.AddTouch(TouchRating.PERFECT);
        game.GoTo(SceneController.SCENE_TWO_DUELIST_GAME_RESULT);
    }

    /// <param name="Clips">All that is heard, and nothing else, in the order of the alphabet.</param>
    /// <param name="Loudness">LUFS.</param>
    /// <param name="Seconds">Until it is silent.</param>
    /// <param name="Event">What is answered by a sound; none for what is heard all the time.</param>
    private sealed record Moment(string Clips, double Loudness, double Seconds, Action<GameDriver> Come, Action<GameDriver>? Event = null);
}
