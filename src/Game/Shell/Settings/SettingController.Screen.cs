/*
 * Turns presses on the settings screen into changes of the stored settings and shows them again.
 * The handlers flip or step static properties that read and write the store, so the component
 * itself holds nothing but references to its controls. A switch's picture isn't moved by the
 * handlers here: its row calls the check box's Toggle as a further click listener. The texts
 * between step buttons are rewritten here after each step. The controls must be assigned before
 * OnStart, which runs RefreshView to bring them in line with the store.
 */
using System.Globalization;
using Quadrille.Engine;

namespace Quadrille.Game.Shell.Settings;

/// <summary>The settings screen: its layout sets the controls and binds each to its handler.</summary>
public sealed partial class SettingController
{
    private const float DelayStep = 50;
    private const float SensitivityStep = 0.1f;
    /// <summary>
    /// Also passed with MaxSensitivity to the store when PlayerSensitivity is read, so a change
    /// here affects stored values as well as the buttons.
    /// </summary>
    private const float MinSensitivity = 0.5f;
    private const float MaxSensitivity = 10;

    /// <summary>
    /// These fields stay null until the page that builds the rows assigns them, and RefreshView
    /// uses each check box and text without a null check.
    /// </summary>
    public CheckBoxAnimation settingSFX = null!;
    public CheckBoxAnimation settingMusic = null!;
    public CheckBoxAnimation settingVibration = null!;
    public CheckBoxAnimation settingOpponentNote = null!;
    public CheckBoxAnimation settingShowRating = null!;
    public CheckBoxAnimation settingShowCombo = null!;
    public CheckBoxAnimation settingShowNoteSplash = null!;
    public CheckBoxAnimation settingShowFlashLight = null!;
    public CheckBoxAnimation settingShowFPS = null!;
    public CheckBoxAnimation settingShowSongLength = null!;
    public CheckBoxAnimation settingShowHUD = null!;
    public CheckBoxAnimation settingGunSFX = null!;
    public Text txtDelayTime = null!;
    public Text txtBounderPlayerSensitivity = null!;
    public Text txtQualitySetting = null!;

    public void OnSfxClick()
    {
        isSfxOn = !isSfxOn;
        AudioManager2.Instance.EffectOn(isSfxOn);
    }

    public void OnBgMusicClick()
    {
        isBgMusicOn = !isBgMusicOn;
        AudioManager2.Instance.MusicOn(isBgMusicOn);
    }

    public void OnVibrationClick()
    {
        isVibration = !isVibration;
        // The haptics service keeps its own flag, so storing the choice alone wouldn't take effect
        // until ApplySetting runs.
        World.Services.Haptics.IsOn = isVibration;
    }

    public void OnDisPlayOpNoteClick() => isDisplayOpNote = !isDisplayOpNote;

    public void OnShowRatingClick() => IsShowRating = !IsShowRating;

    public void OnShowComboClick() => IsShowCombo = !IsShowCombo;

    public void OnShowNoteSplashClick() => IsShowNoteSplash = !IsShowNoteSplash;

    public void OnShowFlashLightClick() => isFlashLightEnable = !isFlashLightEnable;

    public void OnShowFPSClick() => IsShowFPS = !IsShowFPS;

    public void OnShowSongLengthClick() => IsShowSongLength = !IsShowSongLength;

    public void OnShowHUDClick()
    {
        IsShowHUD = !IsShowHUD;
        ShowPartsOfHUD();
    }

    public void OnGunSFXClick() => IsGunSFXOn = !IsGunSFXOn;

    /// <summary>
    /// No limit is needed here, as the property clamps to 1000 either way: a step down from -1000
    /// asks for -1050 and stores -1000.
    /// </summary>
    public void OnMinusDelayTime() => SetDelayTime(timeNoteDelay - DelayStep);

    public void OnAddDelayTime() => SetDelayTime(timeNoteDelay + DelayStep);

    public void OnMinusBounderPlayerSensitivity() => SetSensitivity(Math.Max(PlayerSensitivity - SensitivityStep, MinSensitivity));

    public void OnAddBounderePlayerSensitivity() => SetSensitivity(Math.Min(PlayerSensitivity + SensitivityStep, MaxSensitivity));

    public void OnMinusQuality() => StepQuality(-1);

    public void OnAddQuality() => StepQuality(1);

    public void OnNoteDirectionClick() =>
        CurrentNoteDirection = CurrentNoteDirection == NoteDirection.DOWN_TO_UP ? NoteDirection.UP_TO_DOWN : NoteDirection.DOWN_TO_UP;

    /// <summary>Shows every stored setting on its control.</summary>
    public void RefreshView()
    {
        settingSFX.Init(isSfxOn);
        settingMusic.Init(isBgMusicOn);
        settingVibration.Init(isVibration);
        settingOpponentNote.Init(isDisplayOpNote);
        settingShowRating.Init(IsShowRating);
        settingShowCombo.Init(IsShowCombo);
        settingShowNoteSplash.Init(IsShowNoteSplash);
        settingShowFlashLight.Init(isFlashLightEnable);
        settingShowFPS.Init(IsShowFPS);
        settingShowSongLength.Init(IsShowSongLength);
        settingShowHUD.Init(IsShowHUD);
        settingGunSFX.Init(IsGunSFXOn);
        ShowPartsOfHUD();
        ShowDelayTime();
        ShowSensitivity();
        // Only the name is shown, not ShowQuality, so opening the screen doesn't set the quality
        // level anew.
        ShowQualityName();
    }

    /// <summary>Shows the quality level and puts it in force.</summary>
    public void ShowQuality()
    {
        ShowQualityName();
        // The property's setter only stores the number; this assignment makes the level take
        // effect.
        World.Quality.Current = Quality;
    }

    protected override void OnStart() => RefreshView();

    /// <summary>What the display hides as a whole can't be switched meanwhile.</summary>
    private void ShowPartsOfHUD()
    {
        // These are the four choices whose Status properties also require IsShowHUD. Only their
        // rows are locked: the stored choices stay as they are and count again once the display is
        // back on.
        foreach (var part in (ReadOnlySpan<CheckBoxAnimation>)[settingShowRating, settingShowCombo, settingShowSongLength, settingShowFPS])
        {
            // The check box sits on a child of the row while the button is on the row itself,
            // hence the search through the parents.
            if (part.Object.GetInParents<Button>() is { } row)
                row.Interactable = IsShowHUD;
        }
    }

    private void SetDelayTime(float milliseconds)
    {
        timeNoteDelay = milliseconds;
        // Reads the value back through the property, so the text shows the clamped delay and not
        // the one asked for.
        ShowDelayTime();
    }

    /// <summary>Keeps one decimal, so that steps don't drift.</summary>
    private void SetSensitivity(float value)
    {
        // In floats 0.6 + 0.1 gives 0.70000005, which would be stored and shown as such; times 10,
        // rounded and divided by 10 it is 0.7 again.
        PlayerSensitivity = MathF.Round(value * 10) / 10;
        ShowSensitivity();
    }

    private void StepQuality(int step)
    {
        var count = World.Quality.Names.Count;
        // Wraps round at both ends. Adding count keeps the dividend from going negative: with 3
        // levels, a step of -1 from 0 gives (0 - 1 + 3) % 3 = 2, and a step of 1 from 2 gives 0.
        // The list must not be empty.
        Quality = (Quality + step + count) % count;
        ShowQuality();
    }

    private void ShowDelayTime() => txtDelayTime.Content = string.Create(CultureInfo.InvariantCulture, $"{timeNoteDelay} ms");

    private void ShowSensitivity() => txtBounderPlayerSensitivity.Content = PlayerSensitivity.ToString(CultureInfo.InvariantCulture);

    private void ShowQualityName() => txtQualitySetting.Content = World.Quality.Names[Quality];
}
