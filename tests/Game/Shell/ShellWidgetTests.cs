/*
 * Covers small widgets that sit around the game: the question before quitting, effects with random
 * looks, the frame rate counter, the policy button and the safe area. Each test builds its widget
 * in a fresh world of 1080 by 1920 and steps that world by hand. PressBack stands for one full
 * press of the back key.
 */
using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Tests.Game.Shell;

public class ShellWidgetTests
{
    private readonly World world = new(new WorldOptions { FaultsThrow = true, ScreenWidth = 1080, ScreenHeight = 1920 });
    private readonly SceneObject canvas = Canvas.Make("canvas");

    [Fact]
    public void TheBackKeyAsksBeforeTheGameEnds()
    {
        ExitGamePopupCanvas.Build();
        var popup = world.Find<ExitGamePopup>()!;
        PressBack();
        // A second press leaves the question open instead of closing it.
        PressBack();
        Assert.True(popup.gShow.IsActive);
        popup.btnNo.Click();
        Assert.False(popup.gShow.IsActive);
        PressBack();
        Assert.False(world.WantsToQuit);
        popup.btnYes.Click();
        Assert.True(world.WantsToQuit);
    }

    /// <summary>Pools copy what has been seen already.</summary>
    [Fact]
    public void AnEffectAndItsCopiesShowOneOfTheirLooks()
    {
        var effect = canvas.Child("effect");
        SceneObject[] looks = [effect.Child("red"), effect.Child("green"), effect.Child("blue")];
        // The looks start hidden, so an active one must have been chosen by the component.
        foreach (var look in looks)
            look.SetActive(false);
        effect.Add<RadomParticles>(variants => variants.gos = looks);
        for (var copy = 0; copy < 9; copy++)
        {
            Assert.Single(effect.Children, static look => look.ActiveSelf);
            // The next copy is made from an object that already shows a look. If it merely turned
            // on another one, two would be active and Assert.Single would fail.
            effect = effect.Copy(canvas);
        }
    }

    [Fact]
    public void TheFrameRateShowsOnceASecondIfWanted()
    {
        SettingController.IsShowFPS = false;
        var counter = canvas.Add<FpsCounter>(c => c.fpsText = canvas.Child("text").Add<Text>());
        // The counter must run on real time, since game time is stopped here. 1 / 0.016 is 62.5,
        // shown as 62; the step of 0.1 s comes too early for a new reading, and the step of 1 s
        // gives 1. The text is kept up to date even while hidden.
        world.Clock.Scale = 0;
        world.Step(0.016);
        Assert.False(counter.fpsText.Object.IsActive);
        Assert.Equal("FPS: 62", counter.fpsText.Content);
        world.Step(0.1);
        Assert.Equal("FPS: 62", counter.fpsText.Content);
        world.Step(1);
        Assert.Equal("FPS: 1", counter.fpsText.Content);
    }

    /// <summary>
    /// The first button has its step before an address is set and stays hidden even after one is
    /// there.
    /// </summary>
    [Fact]
    public void AButtonForThePolicyNeedsOne()
    {
        var without = canvas.Child("without").Add<PrivacyPolicyUI>();
        world.Step(0.01);
        GameConstants.POLICYURL.Set("https://example.org/policy");
        var with = canvas.Child("with").Add<PrivacyPolicyUI>();
        world.Step(0.01);
        Assert.Equal((false, true), (without.Object.IsActive, with.Object.IsActive));
    }

    [Fact]
    public void TheSafeAreaFollowsTheScreen()
    {
        var safe = canvas.Child("SafeArea");
        canvas.Add<CanvasHelper>();
        Assert.Equal((Vector2.Zero, Vector2.One), (safe.Rect.AnchorMin, safe.Rect.AnchorMax));
        // The safe part runs from 100 to 1900 of 2000 pixels in height, which gives the anchors
        // 0.05 and 0.95. No step follows, so the anchors must change within Resize.
        world.Screen.Resize(1000, 2000, new Bounds(new Vector2(0, 100), new Vector2(1000, 1900)));
        Assert.Equal((new Vector2(0, 0.05f), new Vector2(1, 0.95f)), (safe.Rect.AnchorMin, safe.Rect.AnchorMax));
    }

    private void PressBack()
    {
        // The key goes down and up before the step, so the next call counts as a new press.
        world.Input.FeedKey(Key.Escape, true, 0);
        world.Input.FeedKey(Key.Escape, false, 0);
        world.Step(0.01);
    }
}
