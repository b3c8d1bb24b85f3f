/*
 * Drives the title screen through a GameDriver and checks where a tap leads: into the tutorial on
 * the first start, to the mode select later on, and nowhere when the next scene can't be built.
 * xUnit makes a new object of the class for each test, so each has a driver of its own, which
 * Dispose ends. Most tests reach the title through Open, which returns only when the loading
 * overlay is gone, so that the presses after it meet the title itself.
 */
using Quadrille.Engine;
using Quadrille.Tests.Game.Evenings;

namespace Quadrille.Tests.Game.Menus;

public sealed class HomeTests : IDisposable
{
    private readonly GameDriver game = new();

    /// <summary>
    /// A scene with nothing but a controller is enough, since the tests only ask which scene is
    /// active. A later registration under the same name takes its place, which the test with the
    /// Broken scene relies on.
    /// </summary>
    public HomeTests() => game.World.Scenes.Register(SceneController.SCENE_MODE_SELECT, static () => new Empty());

    public void Dispose() => game.Dispose();

    [Fact]
    public void TheFirstStartEverLeadsIntoTheTutorial()
    {
        Open();
        game.Press("TAP TO PLAY");
        game.RunUntil(() => game.Scene == SceneController.SCENE_GAME, 1);
        Assert.Equal("tutorial", LevelController.ins!.GetCurrentSong().id);
        Assert.True(LevelController.ins.Choice.IsFirstPlay);
        Assert.Equal(1, PlayerProgressPrefs.GetGamePlayCount());
        game.RunUntil(() => game.Shows("SKIP"));
        game.Press("SKIP");
        game.RunUntil(() => GameController.THIS!.isPlaying());
        // The play is running while the music source is silent, so isPlaying speaks of the game
        // and not of the sound.
        Assert.False(AudioManager2.Instance.musicSource.IsPlaying);
        Assert.Equal(GameDifficulty.easy, LevelController.ins!.gameDifficultMode);
        GameController.THIS!.GoToHome();
        game.RunUntil(() => game.Scene == SceneController.SCENE_MODE_SELECT);
        // The tutorial was played on easy, yet the choice that the player finds afterwards is
        // still normal.
        Assert.Equal(GameDifficulty.normal, LevelController.ins!.ChosenDifficulty);
    }

    [Fact]
    public void LaterStartsLeadToTheModesAndAReturnIsNoNewStart()
    {
        // A count of 1 makes this a later start. The first visit to the title raises it to 2, and
        // the second visit in the same run must leave it there.
        PlayerProgressPrefs.IncrementGamePlayCount();
        Open();
        game.Press("TAP TO PLAY");
        // This press follows while the scene change is under way and must not disturb it.
        game.Press("tap");
        game.RunUntil(() => game.Scene == SceneController.SCENE_MODE_SELECT, 1);
        Open();
        Assert.Equal(2, PlayerProgressPrefs.GetGamePlayCount());
        game.Press("TAP TO PLAY");
        game.RunUntil(() => game.Scene == SceneController.SCENE_MODE_SELECT, 1);
    }

    [Fact]
    public void AnUnknownTutorialStillLeadsIntoAPlay()
    {
        GameConstants.TUTOSID.Set("no such song");
        Open();
        game.Press("tap");
        game.RunUntil(() => game.Scene == SceneController.SCENE_GAME, 1);
        Assert.False(LevelController.ins!.Choice.IsFirstPlay);
    }

    [Fact]
    public void ANextScreenThatCantBeShownIsToldAndTheTitleStays()
    {
        PlayerProgressPrefs.IncrementGamePlayCount();
        game.World.Scenes.Register(SceneController.SCENE_MODE_SELECT, static () => new Broken());
        Open();
        // The second round shows that the title still works after a failure. Toast and overlay
        // must be gone before it begins, or the old toast would pass for the new one.
        for (var tap = 1; tap <= 2; tap++)
        {
            game.Press("tap");
            game.RunUntil(() => game.World.Find<Toast>() != null, 3);
            game.RunUntil(() => game.World.Find<Toast>() == null && !IsOverlayShown, 5);
            Assert.Equal(SceneController.SCENE_HOME, game.Scene);
        }
    }

    /// <summary>Neither a clip that never loads nor an ad that never comes keeps the player from the title.</summary>
    [Fact]
    public void TheTitleWaitsForNothingWithoutEnd()
    {
        ((LocalAds)game.World.Services.Ads).Available.Clear();
        // Open would not do here, because it gives the overlay only five seconds to go.
        game.GoTo(SceneController.SCENE_HOME);
        var clip = new SceneObject("clip");
        // The object is its own container, so that its state tells below whether the title has
        // given up on the clip.
        clip.Add<EndlessIntro>(static intro =>
            (intro.gameIntroContainer, intro.gameIntroDataConfig.listGameIntroData) = (intro.Object, [new GameIntroData { url = "somewhere" }]));
        // The overlay still waits after 12 seconds and has to go within 5 more, so the limit lies
        // between 12 and 17.
        game.Run(12);
        Assert.True(IsOverlayShown);
        game.RunUntil(() => !IsOverlayShown, 5);
        Assert.False(clip.IsActive);
    }

    [Fact]
    public void TheBackKeyAsksBeforeTheGameEnds()
    {
        Open();
        game.PressBack();
        // The second press must neither quit nor close the question: only YES may end the game.
        game.PressBack();
        Assert.True(game.World.Find<ExitGamePopup>()!.gShow.IsActive);
        game.Press("YES");
        Assert.True(game.World.WantsToQuit);
    }

    /// <summary>The banner pushes the small print up.</summary>
    [Fact]
    public void TheWayInIsFreeOfSmallPrint()
    {
        ((LocalAds)game.World.Services.Ads).OffersAll = true;
        GameConstants.POLICYURL.Set("https://example.com");
        game.World.Screen.Resize(720, 960);
        Open();
        game.RunUntil(() => game.World.Find<BannerStrip>() != null);
        game.Run(0.1);
        var (policy, play) = (PlaceOf("Privacy policy"), PlaceOf("TAP TO PLAY"));
        // Y grows upwards, so the highest point of the small print has to stay beneath the lowest
        // point of the caption.
        Assert.True(policy.Max.Y < play.Min.Y);

        // Looks only at texts that are active. A caption that no button bears gives null, and the
        // test fails right here.
        Bounds PlaceOf(string caption) =>
            Ink.Of(game.World.FindAll<Button>().Find(button => button.Object.GetInChildren<Text>(includeInactive: false)?.Content == caption)!.Rect);
    }

    [Fact]
    public void TheTuneRunsOnFromScreenToScreen()
    {
        game.GoTo("Home");
        // First comes the opening film.
        game.Run(8);
        var music = AudioManager2.Instance.musicSource;
        var time = music.Time;
        Assert.True(music.IsPlaying && time > 0);
        game.GoTo("Home");
        game.Run(1);
        Assert.True(music.IsPlaying && music.Time > time);
    }

    private static bool IsOverlayShown => SceneLoading.Instance.bg.IsActive;

    private void Open()
    {
        game.GoTo(SceneController.SCENE_HOME);
        game.Run(0.1);
        game.RunUntil(() => !IsOverlayShown, 5);
    }

    private sealed class Empty : Scene
    {
        public override void Build() => new SceneObject("empty").Add<Controller>();
    }

    private sealed class Broken : Scene
    {
        /// <summary>
        /// The scene change has already begun when this throws, so the game has to find its way
        /// back to the title.
        /// </summary>
        public override void Build() => throw new InvalidOperationException("broken");
    }

    private sealed class Controller : SceneController;

    private sealed class EndlessIntro : GameIntroController
    {
        public override bool IsPreloaded() => false;
    }
}
