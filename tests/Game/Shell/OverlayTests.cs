/*
 * Checks what lies over a scene: the loading overlays, popups with the back key, and toasts. The
 * tests reach these through static instances that belong to the current world, so the world field
 * has to exist before a test body runs. Run and PressBack drive that world in steps of 0.05 s. The
 * test that needs real scenes and ads makes a GameDriver and steps that instead.
 */
using Quadrille.Engine;

namespace Quadrille.Tests.Game.Shell;

public class OverlayTests
{
    /// <summary>
    /// xUnit makes a new instance of the class for each test case, so no overlay or toast carries
    /// over from one to the next.
    /// </summary>
    private readonly World world = new(new WorldOptions { FaultsThrow = true });

    [Fact]
    public void TheSceneOverlayCreepsTo99AndHidesAfter100()
    {
        var overlay = SceneLoading.Instance;
        overlay.StartLoading();
        Assert.Equal("0 %", overlay.loadingText.Content);
        Run(10);
        Assert.Equal("99 %", overlay.loadingText.Content);
        overlay.EndLoading();
        Run(0.1);
        Assert.Equal("100 %", overlay.loadingText.Content);
        // The overlay stays a moment after the end, so that 100 % can be seen. It is still up 0.1
        // s after EndLoading and gone by 0.3 s.
        Assert.True(overlay.bg.IsActive);
        Run(0.2);
        Assert.False(overlay.bg.IsActive || overlay.content.IsActive);
    }

    [Fact]
    public void ANewLoadingIsNotHiddenByTheEndOfTheOneBefore()
    {
        // With the scale at 0 game time stands still, so the overlay has to run on unscaled time
        // to reach 99 %.
        world.Clock.Scale = 0;
        var overlay = SceneLoading.Instance;
        overlay.StartLoading();
        overlay.ShowCustomLoadingText("Loading… 42 %");
        Run(0.1);
        Assert.Equal("Loading… 42 %", overlay.loadingText.Content);
        overlay.EndLoading();
        // The new start comes before any step, while the hiding from EndLoading is still to come.
        // It must call that off and also drop the custom text.
        overlay.StartLoading();
        // The percentage creeps by chance; by now it has arrived for sure.
        Run(8);
        Assert.True(overlay.bg.IsActive);
        Assert.Equal("99 %", overlay.loadingText.Content);
        Assert.Equal(1, overlay.panels.Alpha);
    }

    [Fact]
    public void TheLightOverlayLivesForOneUse()
    {
        var first = AlphaLoading.Instance;
        first.StartLoading(0.1f);
        first.EndLoading(0.1f);
        first.StartLoading(0.1f);
        Run(0.5);
        Assert.Same(first, AlphaLoading.Instance);
        Assert.Equal(1, first.bg.Alpha);
        // Once its longest life is over, the overlay destroys itself even without EndLoading.
        // Instance then gives a new one that starts at 0.
        first.maxTimeDestroy = 1;
        Run(2);
        Assert.False(first.IsAlive());
        Assert.Equal(0, AlphaLoading.Instance.percent);
    }

    [Theory]
    [InlineData("curtain")]
    [InlineData("break")]
    public void AMessageWaitsUntilItCanBeSeen(string cover)
    {
        using var game = new GameDriver();
        game.GoTo(SceneController.SCENE_LEVEL_SELECT);
        game.Run(1);
        if (cover == "curtain")
            SceneLoading.Instance.StartLoading();
        else
            AdsManager.Instance.ShowRewardedAd(null, null, null);
        game.Run(0.1);
        ToastManager.Instance!.showToast("one");
        // Longer than a toast lives, which is under 2.6 s in the toast test below. If its time ran
        // under the cover, it would be gone before anyone saw it.
        game.Run(4);
        SceneLoading.Instance.EndLoading();
        game.RunUntil(static () => !SceneLoading.Instance.bg.ActiveSelf && !AdsManager.Instance.IsBreakOn);
        game.Run(0.5);
        Assert.Equal(1, game.World.Find<Toast>()?.group.Alpha);
    }

    [Fact]
    public void TheBackKeyIsHeardByWhatLiesOnTopOnly()
    {
        var pressed = "";
        var screen = new SceneObject("screen");
        screen.Add<BackKey>(key => key.Pressed = () => pressed += "screen ");
        var popup = CommonPopupCanvas.Build();
        Run(0.05);
        popup.Show("T", "M");
        PressBack();
        Assert.False(popup.container.IsActive);
        Assert.Equal("", pressed);
        popup.Show("ERROR", "No way", "Home", () => pressed += "home ", closeWhenTouchOut: false);
        // Here the back key acts as the Home button, since this popup may not be closed by a touch
        // outside. Only after Hide does the key reach the screen, which gives "home " and then
        // "screen ".
        PressBack();
        popup.Hide();
        PressBack();
        Assert.Equal("home screen ", pressed);
    }

    [Fact]
    public void APopupShowsTheButtonsThatItIsGiven()
    {
        var popup = CommonPopupCanvas.Build();
        var pressed = "";
        popup.Show("T", "M", closeWhenTouchOut: false);
        Assert.All(popup.buttons, static button => Assert.False(button.Object.IsActive));
        popup.OnBackKey();
        Assert.False(popup.container.IsActive);
        popup.Show("T", "M", "One", () => pressed += 1, "Two", null, "Three", () => pressed += 3);
        Run(0.05);
        popup.Show("ERROR", "No way", "Home", () => pressed += "home", closeWhenTouchOut: false);
        Assert.Equal([true, false, false, false], popup.buttons.Select(button => button.Object.IsActive));
        foreach (var button in popup.buttons)
            button.Click();
        // The first button has lost its old action to "home", and the second was given none. The
        // third is hidden but keeps the action of the Show before, so a direct Click still adds 3.
        Assert.Equal("home3", pressed);

        popup.buttonClose.Click();
        Assert.True(popup.container.IsActive);
        popup.Show("T", "M");
        // Without closeWhenTouchOut: false, a popup given no buttons still shows its first one,
        // and the close button works.
        Assert.True(popup.buttons[0].Object.IsActive);
        popup.buttonClose.Click();
        Assert.False(popup.container.IsActive);
        Assert.Same(popup, CommonPopup.ins);
    }

    [Fact]
    public void ToastsOverlapOutliveTheirSceneAndReuseTheirViews()
    {
        world.Scenes.Register("Next", static () => new EmptyScene());
        var closed = 0;
        world.Clock.Scale = 0;
        ToastManager.Instance!.showToast("one", () => closed++);
        ToastManager.Instance.showToast("two", () => closed++);
        var holder = ToastHolder.Instance!;
        Assert.Equal(["one", "two"], Shown(holder));
        world.Scenes.Load("Next");
        // The clock's scale is 0 and the scene has changed, yet both toasts live on and end
        // between 2.4 and 2.6 s.
        Run(2.4);
        Assert.Equal(2, Shown(holder).Length);
        Run(0.2);
        Assert.Equal((2, 0), (closed, Shown(holder).Length));
        ToastManager.Instance.showToast("three");
        Assert.Equal(["three"], Shown(holder));
        // Still two children: the third toast took over a hidden view.
        Assert.Equal(2, holder.Object.Children.Count);
    }

    private static string[] Shown(ToastHolder holder) =>
        [.. holder.Object.Children.Where(toast => toast.IsActive).Select(toast => toast.Need<Toast>().label.Content)];

    private void PressBack()
    {
        // Down and up are both fed before one step, so the world gets the whole press in a single
        // frame.
        world.Input.FeedKey(Key.Escape, isDown: true, 0);
        world.Input.FeedKey(Key.Escape, isDown: false, 0);
        Run(0.05);
    }

    private void Run(double seconds)
    {
        // Sums of 0.05 are not exact and can fall a hair short of the end. The margin of 0.001
        // keeps that from adding a step.
        for (var time = 0.0; time < seconds - 0.001; time += 0.05)
            world.Step(0.05);
    }

    private sealed class EmptyScene : Scene
    {
        public override void Build() { }
    }
}
