/*
 * Checks the handlers behind the settings screen by calling them directly, without pressing
 * buttons. BuildScreen makes a bare SettingController whose texts and check boxes are created by
 * reflection; the tests then compare its labels, the static settings and the values in
 * world.Store. The last test covers Setting, a separate switch that reads a key of its own.
 */
using System.Reflection;
using Quadrille.Engine;

namespace Quadrille.Tests.Game.Shell;

public sealed class SettingHandlerTests : IDisposable
{
    private readonly World world = new(new WorldOptions { FaultsThrow = true });
    private readonly SettingController screen;

    public SettingHandlerTests() => screen = BuildScreen();

    public void Dispose() => world.Dispose();

    [Fact]
    public void TheScreenShowsAndStepsTheValues()
    {
        SettingController.IsShowFPS = false;
        world.Step(0.02);
        Assert.Equal((true, false), (screen.settingSFX.isEnable, screen.settingShowFPS.isEnable));
        Assert.Equal(("0 ms", "2.7", "High"), Texts);

        // Two taps make -100 ms, so one tap is worth 50 ms; a sensitivity tap is worth 0.1.
        // Quality goes round: up from High leads to Low, which is index 0, and down from Low leads
        // back to High.
        screen.OnMinusDelayTime();
        screen.OnMinusDelayTime();
        screen.OnAddBounderePlayerSensitivity();
        screen.OnAddQuality();
        Assert.Equal(("-100 ms", "2.8", "Low"), Texts);
        Assert.Equal(0, world.Quality.Current);
        screen.OnMinusQuality();
        // Sensitivity stops at its bounds instead of going round: 10 stays 10 on the way up and
        // 0.5 stays 0.5 on the way down.
        SettingController.PlayerSensitivity = 10;
        screen.OnAddBounderePlayerSensitivity();
        Assert.Equal(("-100 ms", "10", "High"), Texts);
        SettingController.PlayerSensitivity = 0.5f;
        screen.OnMinusBounderPlayerSensitivity();
        Assert.Equal("0.5", Texts.Sensitivity);
    }

    /// <summary>
    /// A positive number counts as on, so 2 becomes 0; -1 counts as off and becomes 1. The haptics
    /// service must follow in the same call.
    /// </summary>
    [Theory]
    [InlineData(2, 0)]
    [InlineData(-1, 1)]
    public void ATapTurnsAFlagByItsSign(int stored, int after)
    {
        world.Store.SetInt("isVibration", stored);
        screen.OnVibrationClick();
        Assert.Equal(after, world.Store.GetInt("isVibration"));
        Assert.Equal(after == 1, world.Services.Haptics.IsOn);
    }

    /// <summary>
    /// Unlike the flags of the screen, this switch takes the stored 2 as off, so the tap turns it
    /// on and writes 1.
    /// </summary>
    [Fact]
    public void ASwitchOfItsOwnKeyCountsOnlyOneAsOn()
    {
        world.Store.SetInt("Sound", 2);
        var (on, off) = (new SceneObject("on"), new SceneObject("off"));
        var setting = new SceneObject("setting").Add<Setting>(s => (s.settingName, s.on, s.off) = ("Sound", on, off));
        Assert.Equal((false, false, true), (setting.isSettingOn, on.ActiveSelf, off.ActiveSelf));
        setting.ChangeSetting();
        Assert.Equal((true, true, 1), (on.ActiveSelf, setting.isSettingOn, world.Store.GetInt("Sound")));
    }

    private (string Delay, string Sensitivity, string Quality) Texts =>
        (screen.txtDelayTime.Content, screen.txtBounderPlayerSensitivity.Content, screen.txtQualitySetting.Content);

    private static SettingController BuildScreen()
    {
        var canvas = Canvas.Make("settings");
        return canvas.Add<SettingController>(screen =>
        {
            // A new public instance field on SettingController is filled here by itself if it is a
            // Text or a CheckBoxAnimation. For another type SetValue throws, because the check box
            // doesn't fit the field.
            foreach (var field in typeof(SettingController).GetFields(BindingFlags.Public | BindingFlags.Instance))
            {
                var home = canvas.Child(field.Name);
                field.SetValue(screen, field.FieldType == typeof(Text) ? home.Add<Text>() : home.Add<CheckBoxAnimation>(box =>
                    (box.enable, box.disable) = (Look(home, "on"), Look(home, "off"))));
            }
        });
    }

    private static ImageAnimate Look(SceneObject home, string name) => home.Child(name).Add<ImageAnimate>(look => look.spriteList = [Sprite.Square]);
}
