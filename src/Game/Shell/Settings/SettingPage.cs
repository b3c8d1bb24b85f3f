/*
 * Lays out the settings page and connects it to its controller. Build makes the sheet, the ways to
 * close it and a scrolling list, then adds a SettingController whose setup callback runs Fill.
 * Fill has SettingRows make the rows card by card, hands each the controller's handler and keeps
 * the returned control in the controller's field. A control that RefreshView shows must be
 * assigned here, or the refresh meets a null.
 */
using Quadrille.Engine;

namespace Quadrille.Game.Shell.Settings;

/// <summary>How the settings look: cards of rows, one row for each thing that can be set.</summary>
/// <remarks>Settings that nothing would follow on this device show no row.</remarks>
internal static class SettingPage
{
    public static void Build(SceneObject canvas, Action close)
    {
        Paper.Shade(canvas, 1);
        var page = Paper.Page(canvas);
        Paper.Title(page, "SETTINGS").Rect.Place(new(0.5f, 1), new(0, -115), new(700, 130));
        Paper.RoundButton(page, "close", close).Rect.Place(new(1, 1), new(-95, -115), new(146));
        page.Add<BackKey>(key => key.Pressed = close);
        var list = PaperControls.Scroll(page, LayoutDirection.Vertical, spacing: 30, margin: 20);
        list.Rect.Fill(0, 0, 0, 220);
        // Filling inside the callback gives the controller its controls before its OnStart shows
        // the stored values on them.
        canvas.Add<SettingController>(settings => Fill(new SettingRows(list.ContentRect.Object), settings));
    }

    private static void Fill(SettingRows rows, SettingController settings)
    {
        var world = settings.World;

        rows.BeginCard("Sound");
        // The handler serves clicks on the row only. When the slider reaches or leaves zero,
        // VolumeSlider toggles the check box and stores the switch itself, without calling this
        // handler.
        settings.settingMusic = rows.AddVolume("Menu music", settings.OnBgMusicClick, VolumeSlider.Kind.Music);
        settings.settingSFX = rows.AddVolume(SettingNames.Effects, settings.OnSfxClick, VolumeSlider.Kind.Effects);
        settings.settingGunSFX = rows.AddSwitch("Shots", settings.OnGunSFXClick);

        rows.BeginCard("Play");
        settings.txtDelayTime = rows.AddSteps("Notes come later by", settings.OnMinusDelayTime, settings.OnAddDelayTime);
        rows.AddHint("Raise it if your hits count as late.");
        settings.settingOpponentNote = rows.AddSwitch("Opponent's notes", settings.OnDisPlayOpNoteClick);
        settings.txtBounderPlayerSensitivity =
            rows.AddSteps("Ball follows the finger", settings.OnMinusBounderPlayerSensitivity, settings.OnAddBounderePlayerSensitivity);
        rows.AddHint("Raise it to take the ball far with a small move, lower it to aim finely.");
        // Without haptics the row is hidden rather than left out, so the field still gets a check
        // box for RefreshView to set.
        settings.settingVibration = rows.AddSwitch("Vibration", settings.OnVibrationClick, world.Services.Haptics.IsAvailable);

        rows.BeginCard("Display");
        // Switching this off locks the rows for ratings, combo, progress and frames a second;
        // splashes and flashing lights stay free.
        settings.settingShowHUD = rows.AddSwitch("Health, score and time", settings.OnShowHUDClick);
        settings.settingShowRating = rows.AddSwitch(SettingNames.Ratings, settings.OnShowRatingClick);
        settings.settingShowCombo = rows.AddSwitch(SettingNames.Combo, settings.OnShowComboClick);
        settings.settingShowSongLength = rows.AddSwitch(SettingNames.Progress, settings.OnShowSongLengthClick);
        settings.settingShowNoteSplash = rows.AddSwitch(SettingNames.Splashes, settings.OnShowNoteSplashClick);
        settings.settingShowFlashLight = rows.AddSwitch("Flashing lights", settings.OnShowFlashLightClick);
        settings.settingShowFPS = rows.AddSwitch("Frames a second", settings.OnShowFPSClick);
        settings.txtQualitySetting = rows.AddSteps("Picture quality", settings.OnMinusQuality, settings.OnAddQuality);
    }
}
