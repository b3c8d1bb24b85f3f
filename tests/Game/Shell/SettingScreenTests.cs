/*
 * Runs the settings screen inside the whole game, pressing rows by the text they show. The
 * constructor goes to Home, waits, and opens the sheet, so tests start with it open. They check
 * that a press reaches the store, the sounds and the other rows, and that volumes survive a
 * restart on the same folder.
 */
using Quadrille.Engine;

namespace Quadrille.Tests.Game.Shell;

public sealed class SettingScreenTests : IDisposable
{
    private readonly GameDriver game = new();

    public SettingScreenTests()
    {
        game.GoTo("Home");
        game.Run(3);
        game.Press("settings");
        game.Run(0.1);
    }

    public void Dispose() => game.Dispose();

    /// <summary>
    /// usual is the value a setting has before anyone touches it: 1 for these rows, but 0 for the
    /// frame rate.
    /// </summary>
    [Theory]
    [InlineData("Menu music", "isBgMusicOn")]
    [InlineData("Effects", "isSfxOn")]
    [InlineData("Opponent's notes", "isDisplayOpNote")]
    [InlineData("Health, score and time", "is_show_hud")]
    [InlineData("Rating words", "is_show_rating")]
    [InlineData("Combo", "is_show_combo")]
    [InlineData("Song progress", "is_show_song_length")]
    [InlineData("Splashes of hit notes", "is_show_note_splash")]
    [InlineData("Flashing lights", "IsFlashLightEnable")]
    [InlineData("Frames a second", "is_show_fps", 0)]
    public void ARowTurnsItsSettingOver(string row, string key, int usual = 1)
    {
        game.Press(row);
        // With usual as the fallback, a row that stores nothing reads as usual and fails here.
        Assert.Equal(1 - usual, game.World.Store.GetInt(key, usual));
        // The check box animation has to come to rest within 0.3 s.
        game.Run(0.3);
        Assert.DoesNotContain(game.World.FindAll<ImageAnimate>(), static look => look.IsPlaying);
        game.Press(row);
        Assert.Equal(usual, game.World.Store.GetInt(key));
    }

    [Fact]
    public void AVolumeIsHeardAtOnceAndItsSwitchFollows()
    {
        var sounds = AudioManager2.Instance;
        var slider = game.World.Find<Slider>()!;
        Assert.Equal(sounds.musicVolume, slider.Value);
        slider.Value = 0.8f;
        Assert.Equal(0.8f, sounds.musicSource.Volume);
        // Sliding to 0 also turns the switch off. Turning it on again then gives the default
        // volume, and the slider moves along with it.
        slider.Value = 0;
        Assert.False(SettingController.isBgMusicOn);
        game.Press("Menu music");
        Assert.True(SettingController.isBgMusicOn);
        Assert.Equal(AudioManager2.DEFAULT_MUSIC_VALUE, sounds.musicSource.Volume);
        Assert.Equal(AudioManager2.DEFAULT_MUSIC_VALUE, slider.Value);
    }

    /// <summary>
    /// A switch turned off sets the volume to 0 but keeps the old one for its return, here 0.7 and
    /// 0.2. The first driver is disposed before the second opens the same folder, so the values can
    /// only come back from what was saved there.
    /// </summary>
    [Fact]
    public void ASwitchBringsTheVolumeBackAfterARestartToo()
    {
        var folder = Directory.CreateTempSubdirectory("quadrille-test-").FullName;
        using (var evening = new GameDriver(folder))
        {
            SettingController.SetMusicVolume(0.7f);
            SettingController.SetEffectsVolume(0.2f);
            SettingScreen.Open();
            evening.Press("Menu music");
            evening.Press("Effects");
            Assert.Equal((0, 0), (AudioManager2.Instance.musicVolume, AudioManager2.Instance.sfxVolume));
        }
        using (var morning = new GameDriver(folder))
        {
            Assert.Equal(0, AudioManager2.Instance.musicVolume);
            SettingScreen.Open();
            morning.Press("Menu music");
            morning.Press("Effects");
            Assert.Equal((0.7f, 0.2f), (AudioManager2.Instance.musicVolume, AudioManager2.Instance.sfxVolume));
        }
        Directory.Delete(folder, recursive: true);
    }

    /// <summary>
    /// Turning off the display of health, score and time takes four dependent rows away, while the
    /// splashes keep theirs. The rows must still be hidden when the sheet is opened anew, and come
    /// back at once with the display.
    /// </summary>
    [Fact]
    public void WhatTheDisplayHidesCantBeSwitched()
    {
        game.Press("Health, score and time");
        string[] parts = ["Rating words", "Combo", "Song progress", "Frames a second"];
        Assert.DoesNotContain(parts, game.Shows);
        Assert.True(game.Shows("Splashes of hit notes"));
        game.Press("close");
        game.Press("settings");
        game.Run(0.1);
        Assert.DoesNotContain(parts, game.Shows);
        game.Press("Health, score and time");
        Assert.All(parts, part => Assert.True(game.Shows(part)));
    }

    [Fact]
    public void TheBackKeyTakesOnlyTheSheetAway()
    {
        // The constructor has opened the sheet already. After this second call a single Escape
        // must still leave no sheet behind, and the same key press must not bring up the question
        // about leaving the game.
        SettingScreen.Open();
        game.World.Input.FeedKey(Key.Escape, true, 0);
        game.Run(0.05);
        Assert.Null(game.World.Find<SettingScreen>());
        Assert.False(game.World.Find<ExitGamePopup>()!.gShow.IsActive);
        game.Press("settings");
        Assert.NotNull(game.World.Find<SettingScreen>());
    }
}
