using Quadrille.Engine;

namespace Quadrille.Game.Shell.Settings;

/// <summary>The player's settings, read from the store at the moment of use, and the screen that changes them.</summary>
public sealed partial class SettingController : Component
{
    /// <summary>Milliseconds. Whoever hears later than this can't play to music.</summary>
    private const float LongestNoteDelay = 1000;

    public static bool isSfxOn
    {
        get => IsOn("isSfxOn");
        set => Switch("isSfxOn", value);
    }

    public static bool isBgMusicOn
    {
        get => IsOn("isBgMusicOn");
        set => Switch("isBgMusicOn", value);
    }

    public static bool isVibration
    {
        get => IsOn("isVibration");
        set => Switch("isVibration", value);
    }

    /// <summary>The opponent's notes are drawn.</summary>
    public static bool isDisplayOpNote
    {
        get => IsOn("isDisplayOpNote");
        set => Switch("isDisplayOpNote", value);
    }

    /// <summary>The player's own choice; the play asks <see cref="IsShowRatingStatus"/>.</summary>
    public static bool IsShowRating
    {
        get => IsOn("is_show_rating");
        set => Switch("is_show_rating", value);
    }

    /// <summary>The player's own choice; the play asks <see cref="IsShowComboStatus"/>.</summary>
    public static bool IsShowCombo
    {
        get => IsOn("is_show_combo");
        set => Switch("is_show_combo", value);
    }

    /// <summary>Hit notes splash, and chart events may flash.</summary>
    public static bool IsShowNoteSplash
    {
        get => IsOn("is_show_note_splash");
        set => Switch("is_show_note_splash", value);
    }

    /// <summary>Animations may flash.</summary>
    public static bool isFlashLightEnable
    {
        get => IsOn("IsFlashLightEnable");
        set => SwitchAtOnce("IsFlashLightEnable", value);
    }

    /// <summary>The player's own choice; the counter asks <see cref="IsShowFPSStatus"/>.</summary>
    public static bool IsShowFPS
    {
        get => Store.GetInt("is_show_fps") > 0;
        set => Switch("is_show_fps", value);
    }

    /// <summary>The player's own choice; the play asks <see cref="IsShowSongLengthStatus"/>.</summary>
    public static bool IsShowSongLength
    {
        get => IsOn("is_show_song_length");
        set => Switch("is_show_song_length", value);
    }

    /// <summary>Health bar, rating, combo, time bar and frame counter as a whole.</summary>
    public static bool IsShowHUD
    {
        get => IsOn("is_show_hud");
        set => Switch("is_show_hud", value);
    }

    public static bool IsGunSFXOn
    {
        get => IsOn("isGunSFXOn");
        set => Switch("isGunSFXOn", value);
    }

    /// <summary>Milliseconds by which the player wants notes to be due later.</summary>
    public static float timeNoteDelay
    {
        get => Store.GetFloat("timeNoteDelay", 0, -LongestNoteDelay, LongestNoteDelay);
        set => Store.SetFloat("timeNoteDelay", Math.Clamp(value, -LongestNoteDelay, LongestNoteDelay));
    }

    /// <summary>How far a finger's drag moves the ball of the ball mode.</summary>
    public static float PlayerSensitivity
    {
        get => Store.GetFloat("player_sensitivity", HopLevelConfig.DEFAULT_PLAYER_SENSITIVITY, MinSensitivity, MaxSensitivity);
        set
        {
            Store.SetFloat("player_sensitivity", value);
            Store.Save();
        }
    }

    /// <summary>Position in the list of quality levels. A stored one that the list doesn't have gives the nearest.</summary>
    public static int Quality
    {
        get
        {
            var levels = World.Current.Quality;
            return Math.Clamp(Store.GetInt("setting_quality", levels.Current), 0, levels.Names.Count - 1);
        }
        set => SetAtOnce("setting_quality", value);
    }

    /// <summary>Kept for the toggle of the settings screen; a play takes its direction from the song's options.</summary>
    public static NoteDirection CurrentNoteDirection
    {
        get => (NoteDirection)Store.GetInt("currentNoteDirection", (int)GameConstants.defaultNoteDirection);
        set => SetAtOnce("currentNoteDirection", (int)value);
    }

    public static bool IsShowComboStatus => IsShowCombo && IsShowHUD;

    public static bool IsShowRatingStatus => IsShowRating && IsShowHUD;

    public static bool IsShowFPSStatus => IsShowFPS && IsShowHUD;

    public static bool IsShowSongLengthStatus => IsShowSongLength && IsShowHUD;

    private static KeyValueStore Store => World.Current.Store;

    /// <summary>Puts the settings in force that others don't read for themselves.</summary>
    public static void ApplySetting()
    {
        World.Current.Services.Haptics.IsOn = isVibration;
        World.Current.Quality.Current = Quality;
    }

    /// <summary>Sets how loud the music between the plays is, and its switch with it. Who turns it down to nothing and switches it on again gets the usual volume.</summary>
    public static void SetMusicVolume(float volume)
    {
        isBgMusicOn = volume > 0;
        Store.Delete(SoundPrefKeys.MUSIC_BEFORE_KEY);
        AudioManager2.Instance.ChangeBGMusicVolume(volume);
    }

    /// <summary>Sets how loud the effects are, as <see cref="SetMusicVolume"/> does for the music.</summary>
    public static void SetEffectsVolume(float volume)
    {
        isSfxOn = volume > 0;
        Store.Delete(SoundPrefKeys.SFX_BEFORE_KEY);
        AudioManager2.Instance.ChangeSFXVolume(volume);
    }

    private static bool IsOn(string key) => Store.GetInt(key, 1) > 0;

    private static void Switch(string key, bool on) => Store.SetInt(key, on ? 1 : 0);

    private static void SwitchAtOnce(string key, bool on) => SetAtOnce(key, on ? 1 : 0);

    private static void SetAtOnce(string key, int value)
    {
        Store.SetInt(key, value);
        Store.Save();
    }
}
