/*
 * Checks how SceneController leads from one scene to the next: triggers, overlay, ad, screen
 * orientation, and the way home when something fails. The constructor registers three scenes built
 * by Room and starts in the home scene. Each Room adds a controller whose trigger notes in the
 * shared fired list which scene was left. A change of scene replaces the controller, so the tests
 * read SceneController.ins again after each one. Run moves time on in steps of 0.05 s, and the
 * checks depend on how far a change has got by then.
 */
using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Tests.Game.Shell;

public class SceneControllerTests
{
    private readonly World world = new(new WorldOptions { FaultsThrow = true });
    private readonly List<string> fired = [];

    public SceneControllerTests()
    {
        // All the rooms get the same list, so its entries outlive the scene that wrote them.
        foreach (var name in new[] { SceneController.SCENE_HOME, SceneController.SCENE_LEVEL_SELECT, SceneController.SCENE_GAME_LANDSCAPE })
            world.Scenes.Register(name, () => new Room(fired));
        world.Scenes.Load(SceneController.SCENE_HOME);
        world.Step(0.01);
    }

    private string Place => world.Scenes.ActiveName;

    [Fact]
    public void ASceneIsLeftOnceAfterTheOverlayHasShown()
    {
        var controller = SceneController.ins!;
        controller.LoadScene(SceneController.SCENE_LEVEL_SELECT);
        // Asked for while the first change is under way, this second scene is ignored: the
        // triggers fire once and the first choice opens.
        controller.LoadScene(SceneController.SCENE_GAME_LANDSCAPE);
        Run(0.9);
        Assert.Equal(SceneController.SCENE_HOME, Place);
        // The trigger fires while the old scene is still active, which is why it reports Home and
        // not the scene to come.
        Assert.Equal(["Home left"], fired);
        Run(0.3);
        Assert.Equal(SceneController.SCENE_LEVEL_SELECT, Place);
        Assert.False(controller.IsAlive());
        Assert.False(SceneController.ins!.isSwitchingScene);
        Assert.Equal(ScreenOrientation.Portrait, world.Screen.Orientation);
        SceneController.ins.LoadScene(SceneController.SCENE_GAME_LANDSCAPE);
        // The screen turns as soon as LoadScene is called, without a step in between.
        Assert.Equal(ScreenOrientation.Landscape, world.Screen.Orientation);
    }

    [Fact]
    public void AfterTheFirstRunsTheNextSceneWaitsForAnAd()
    {
        var ads = new OneAd();
        world.Services.Ads = ads;
        // Nobody is bothered in the first minute.
        Run(GameConstants.TBTAVIDEO2);
        PlayerProgressPrefs.IncrementGamePlayCount();
        PlayerProgressPrefs.IncrementGamePlayCount();
        SceneController.ins!.LoadScene(SceneController.SCENE_LEVEL_SELECT);
        // Far longer than a change takes without an ad, so only the open ad can be holding the
        // scene back.
        Run(5);
        Assert.Equal(SceneController.SCENE_HOME, Place);
        ads.Close();
        Run(0.1);
        Assert.Equal(SceneController.SCENE_LEVEL_SELECT, Place);
        // With no ad loaded the change must go ahead at once, without waiting for a Closed that
        // nobody would raise.
        ads.IsLoaded = false;
        SceneController.ins!.LoadScene(SceneController.SCENE_HOME);
        Run(1.5);
        Assert.Equal(SceneController.SCENE_HOME, Place);
    }

    [Fact]
    public void ASceneThatCantBeShownLeadsHome()
    {
        SceneController.ins!.LoadScene(SceneController.SCENE_LEVEL_SELECT);
        Run(1.5);
        // No scene has this name. The test starts from the level select, so that arriving at home
        // is a real change.
        SceneController.ins!.LoadScene("Nowhere");
        Run(1.5);
        Assert.Equal(SceneController.SCENE_HOME, Place);
        SceneController.ins!.LoadScene(SceneController.SCENE_LEVEL_SELECT);
        Run(1.5);
        Assert.Equal(SceneController.SCENE_LEVEL_SELECT, Place);
    }

    [Fact]
    public void AWayOutThatFailsLeavesNoOverlayBehindAndNoLyingScreen()
    {
        SceneController.ins!.LoadScene(SceneController.SCENE_GAME_LANDSCAPE);
        Run(1.5);
        // The trigger throws on the way out, so the scene asked for is given up and home opens
        // instead.
        SceneController.ins!.listTrigger = [new SceneObject("broken").Add<Broken>()];
        SceneController.ins.LoadScene(SceneController.SCENE_LEVEL_SELECT);
        Run(1.5);
        Assert.Equal(SceneController.SCENE_HOME, Place);
        // Registering the name again replaces the Room with a scene that can't even be made.
        world.Scenes.Register(SceneController.SCENE_GAME_LANDSCAPE, static () => throw new InvalidOperationException("On purpose"));
        SceneController.ins!.LoadScene(SceneController.SCENE_GAME_LANDSCAPE);
        Run(1.5);
        Assert.False(SceneLoading.Instance.bg.IsActive);
        // LoadScene has already turned the screen for the landscape scene, so the way home must
        // turn it back to portrait.
        Assert.Equal((SceneController.SCENE_HOME, ScreenOrientation.Portrait), (Place, world.Screen.Orientation));
        SceneController.ins.LoadScene(SceneController.SCENE_LEVEL_SELECT);
        Run(1.5);
        Assert.Equal(SceneController.SCENE_LEVEL_SELECT, Place);
    }

    [Fact]
    public void ASceneOpensOnTheSubScreenThatWasLeftOpen()
    {
        SceneController.ins!.OpenSubScreen("songs");
        // A reload makes a new controller, so the name of the sub-screen has to be kept outside
        // the old one.
        SceneController.ins.ReloadScene();
        Run(0.1);
        Assert.Equal("songs", SceneController.ins!.currentSubScreen);
        SceneController.ins.OnCloseSubScreen();
        SceneController.ins.ReloadScene();
        Run(0.1);
        Assert.Equal("", SceneController.ins!.currentSubScreen);
    }

    /// <summary>It is the scene's part to end the overlay under which it comes.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void ASceneThatFailsAsItComesUpLeadsHome(bool isAtOnce)
    {
        // FaultsThrow stays off, because the failure is meant to happen inside a step and the game
        // has to go on after it. As the newest world, this is the one that the static instances
        // now belong to.
        using var players = new World(new WorldOptions());
        players.Scenes.Register(SceneController.SCENE_HOME, static () => new Room([]));
        players.Scenes.Register(SceneController.SCENE_LEVEL_SELECT, () => new Ruin(isAtOnce));
        players.Scenes.Load(SceneController.SCENE_HOME);
        Run(0.1, players);
        SceneController.ins!.LoadScene(SceneController.SCENE_LEVEL_SELECT);
        Run(0.9, players);
        // The new scene has failed or is about to, and the overlay still covers it. One second
        // later both the scene and its overlay must be gone.
        Assert.True(SceneLoading.Instance.bg.IsActive);
        Run(1, players);
        Assert.Equal((SceneController.SCENE_HOME, false), (players.Scenes.ActiveName, SceneLoading.Instance.bg.IsActive));
    }

    private void Run(double seconds) => Run(seconds, world);

    private static void Run(double seconds, World game)
    {
        // A rest shorter than 0.05 s still takes a full step, so a run can last slightly longer
        // than asked.
        for (var time = 0.0; time < seconds; time += 0.05)
            game.Step(0.05);
    }

    private sealed class Ruin(bool isAtOnce) : Scene
    {
        public override void Build() => new SceneObject("ruin").Add<Failing>(failing => failing.IsAtOnce = isAtOnce);
    }

    private sealed class Failing : SceneController
    {
        public bool IsAtOnce;

        protected override void OnCreate()
        {
            base.OnCreate();
            // The base has already done its part, so the controller fails half made. When the flag
            // is off, it gets through this and fails in OnStart instead.
            if (IsAtOnce)
                throw new InvalidOperationException("On purpose");
        }

        protected override void OnStart() => throw new InvalidOperationException("On purpose");
    }

    private sealed class Room(List<string> fired) : Scene
    {
        public override void Build()
        {
            var room = new SceneObject("room");
            var trigger = room.Add<Report>(report => report.Fired = fired);
            // The trigger is made first, so that the controller can be given it as it is added.
            room.Add<Controller>(controller => controller.listTrigger = [trigger]);
        }
    }

    private sealed class Controller : SceneController;

    private sealed class Report : DoTrigger
    {
        public List<string> Fired = [];

        public override void Trigger() => Fired.Add(World.Scenes.ActiveName + " left");
    }

    private sealed class Broken : DoTrigger
    {
        public override void Trigger() => throw new InvalidOperationException("On purpose");
    }

    /// <summary>An ad that stands until the test closes it.</summary>
    private sealed class OneAd : IAdService, IAd
    {
        public event Action? Closed;

        /// <summary>
        /// Subscribers to this and the other events with empty accessors are dropped, since this ad
        /// only ever reports that it was closed.
        /// </summary>
        public event Action? Loaded { add { } remove { } }

        public event Action<string>? LoadFailed { add { } remove { } }

        public event Action? Opened { add { } remove { } }

        public event Action<string>? ShowFailed { add { } remove { } }

        public event Action? Earned { add { } remove { } }

        public float Volume { get; set; }

        /// <summary>
        /// Loaded from the start; a test sets it to false to see a change of scene without an ad.
        /// </summary>
        public bool IsLoaded { get; set; } = true;

        public Vector2 Size => default;

        public void Close() => Closed?.Invoke();

        public void Start(Action onReady) { }

        /// <summary>
        /// One object plays both the service and its ad, so whatever kind is asked for, the test
        /// holds the ad that the game shows.
        /// </summary>
        public IAd Load(AdKind kind, string unitId) => this;

        /// <summary>
        /// Shows nothing and reports nothing, so the game waits until the test calls Close.
        /// </summary>
        public void Show() { }

        public void Hide() { }

        public void Drop() { }
    }
}
