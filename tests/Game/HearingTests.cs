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

    private const double On = double.PositiveInfinity;

    /// <summary>Music is measured as a whole. A sound that answers something is heard alone, and its loudest 0.4 s count.</summary>
    private static readonly Dictionary<string, Moment> Moments = new()
    {
        ["the title"] = new("music/menu", -24.5, On, static game => game.GoTo(SceneController.SCENE_HOME)),
        ["the list of songs"] = new("music/menu", -24.5, On, static game => game.GoTo(SceneController.SCENE_LEVEL_SELECT)),
        ["a week of the story"] = new("songs/tutorial/tutorial_Inst", -27, On, OpenStory),
        ["the story's first words"] = new("music/menu", -24.5, On, BeginStory),
        ["a song"] = new("songs/wind-up-moon/wind-up-moon_Inst songs/wind-up-moon/wind-up-moon_Voices", -22, On, static game => Sing(game)),
        ["a song is won"] = new("songs/wind-up-moon/wind-up-moon_Inst", -27, On, Win),
        ["a song is lost"] = new("music/game-over", -24.5, On, Lose),
        ["a way on"] = new("sounds/se_bt_ok", -23, 0.85, OpenFair, static game => game.Press("settings")),
        ["a way back"] = new("sounds/se_bt_cancel", -23, 0.5, OpenSettings, static game => game.Press("close")),
        ["a choice"] = new("sounds/se_bt", -23, 0.5, OpenFair, static game => game.Press("right")),
        ["a locked stall"] = new("sounds/se_bt_locked", -23, 1, OpenFair, static game => game.Press("DUEL")),
        ["a present"] = new("sounds/present", -22, 1.1, OpenFair, static _ => RewardSystem.HandleReceivedReward(new RewardData("any", RewardType.UNLOCK_NOTE, 1))),
        ["VICTORY"] = new("sounds/confirmMenu sounds/victory", -21.5, 3.7, static _ => { }, static game => ShowResult(game, MatchOutcome.WIN)),
        ["LOSE"] = new("sounds/confirmMenu sounds/gameOverEnd", -21.5, 3.7, static _ => { }, static game => ShowResult(game, MatchOutcome.LOSE)),
        ["the cook has eaten"] = new("music/menu", -24.5, On, Eat),
        ["a duel is won"] = new("sounds/cheeringppl sounds/clickText", -19.5, 3.8, static _ => { }, WinDuel),
    };

    public static TheoryData<string> Names => [.. Moments.Keys];

    [Theory]
    [MemberData(nameof(Names))]
    public void EachMomentSoundsAsItShould(string name)
    {
        var moment = Moments[name];
        var ear = new Ear();
        using var game = new GameDriver(ear: ear);
        moment.Come(game);
        if (moment.Event != null)
            AudioManager2.Instance.ChangeBGMusicVolume(0);
        game.Run(8);
        ear.Forget();
        moment.Event?.Invoke(game);
        game.Run(moment.Event == null ? 20 : 4);

        var heard = ear.Recording;
        var loudness = moment.Event == null ? Loudness.Measure(heard) : Loudness.Loudest(heard);
        var seconds = heard.LastSound / (double)Mixer.SampleRate;
        Assert.Equal(moment.Clips, string.Join(' ', ear.Clips));
        Assert.InRange(loudness, moment.Loudness - Tolerance, moment.Loudness + Tolerance);
        Assert.InRange(Math.Min(moment.Seconds, heard.Seconds), seconds - 0.2, seconds + 0.2);
        Assert.InRange(ear.LowestPeakGain, LeastPeakGain, 1);
    }

    private static void OpenFair(GameDriver game) => game.GoTo(SceneController.SCENE_MODE_SELECT);

    private static void OpenSettings(GameDriver game)
    {
        OpenFair(game);
        game.Press("settings");
    }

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

    private static void BeginStory(GameDriver game)
    {
        LevelController.ins!.StartGame(GameDriver.Choose(Song.TutorialId, GameMode.StoryMode));
        game.GoTo(SceneController.SCENE_GAME);
    }

    private static GameController Sing(GameDriver game) => game.Play("wind-up-moon", isBot: true);

    private static void Win(GameDriver game)
    {
        var play = Sing(game);
        play.SkipTime(play.musicController.GetTotalTimePlay() - 2);
        game.RunUntil(() => game.Shows("REPLAY"));
    }

    private static void Lose(GameDriver game)
    {
        var play = game.Play("wind-up-moon");
        play.healthBar.SetPlayerHealth(1);
        game.RunUntil(() => game.Shows("NEXT"));
    }

    private static void Eat(GameDriver game)
    {
        LevelController.ins!.StartGame(GameDriver.Choose("quillop", GameMode.Food) with { IsBotPlay = true });
        game.GoTo(SceneController.SCENE_GAME_FOOD);
        var meal = (FoodGameController)GameController.THIS!;
        var dish = meal.disks[0];
        game.RunUntil(() => meal.isAnimationDone);
        dish.OnClick();
        game.RunUntil(() => dish.hasFood, limit: 90);
        dish.OnClick();
        game.RunUntil(() => dish.canOpen);
    }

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
