/*
 * Checks the music, effects and volumes of AudioManager2, and the switch and click sounds of
 * SoundManager. TestContent supplies a world with its own store, files, log and audio, and Step
 * moves that world on in small frames so that fades and playing positions can be followed. The
 * manager comes into being when Instance is first used and reads the store then, so a test that
 * needs a certain setting stores it beforehand.
 */
using Quadrille.Engine;
using Quadrille.Tests.Engine.Content;
using Quadrille.Tests.Engine.Sound;

namespace Quadrille.Tests.Game.Shell;

public sealed class AudioManagerTests : IDisposable
{
    private readonly TestContent files = new();
    private readonly AudioClip first = SoundRoom.Tone(100, 20);
    private readonly AudioClip second = SoundRoom.Tone(200, 20);

    private static AudioManager2 Manager => AudioManager2.Instance;

    public void Dispose() => files.Dispose();

    [Fact]
    public void TheFirstUseMakesTheManagerAndStoresTheVolumes()
    {
        var store = files.World.Store;
        // Must come before Manager is touched, since the first use writes the three default
        // volumes.
        Assert.False(store.Has(SoundPrefKeys.MUSIC_VOLUME_KEY));
        Assert.Equal((0.3f, 0.5f, 0.5f), (Manager.musicVolume, Manager.sfxVolume, Manager.voiceVolume));
        // The keys are spelled out here, so that renaming one, which would lose the volumes
        // already stored, is noticed.
        Assert.Equal((0.3f, 0.5f, 0.5f), (store.GetFloat("MUSIC_VOLUME_KEY"), store.GetFloat("SFX_VOLUME_KEY"), store.GetFloat("VOICES_VOLUME_KEY")));
        Assert.True(Manager.bgmISLOOP);
        // The switch is kept as a number, and 0.5 doesn't count as on.
        store.SetFloat("BGM_ISLOOP_KEY", 0.5f);
        Assert.False(Manager.bgmISLOOP);
    }

    [Fact]
    public void TheMusicFadesEvenlyFromOneClipToTheNext()
    {
        Manager.PlayBGMusic(first, fade: true);
        Assert.Same(first, Manager.GetBgmClip());
        Step(0.4);
        Assert.Equal(0.3f, Manager.musicSource.Volume);

        Manager.PlayBGMusic(second, fade: true);
        // The fade must go on while the game's clock stands still.
        files.World.Clock.Scale = 0;
        var volumes = new List<float> { Manager.musicSource.Volume };
        for (var i = 0; i < 40; i++)
        {
            Step(0.02);
            volumes.Add(Manager.musicSource.Volume);
            // No frame may change the volume by more than about 0.02, so going from 0.3 to silence
            // takes at least 15 frames, or 0.3 s, and coming back as long again. The 40 frames
            // cover both.
            Assert.InRange(volumes[^1] - volumes[^2], -0.021f, 0.021f);
        }
        Assert.Same(second, Manager.GetBgmClip());
        Assert.InRange(volumes.Min(), 0, 0.021f);
        Assert.Equal((0.3f, true, true), (Manager.musicSource.Volume, Manager.musicSource.Loop, Manager.musicSource.IsPlaying));

        var place = Manager.musicSource.Time;
        // Asking for the clip that is already playing must not start it again; null fades the
        // music out and stops it.
        Manager.PlayBGMusic(second, fade: true);
        Assert.Equal(place, Manager.musicSource.Time);
        Manager.PlayBGMusic(null, fade: true);
        Step(0.4);
        Assert.False(Manager.musicSource.IsPlaying);
    }

    [Fact]
    public void TheTuneOfTheMenusGoesOnWhereItWas()
    {
        var tune = new AudioClip(MenuMusic.Tune, 1, 100, new float[2000]);
        Manager.PlayBGMusic(tune, fade: true);
        Step(5);
        Manager.PlayBGMusic(first, fade: true);
        Step(5);
        // The old music fades out for 0.3 s before the new clip starts: 5 - 0.3 = 4.7.
        Assert.Equal(4.7, Manager.musicSource.Time, 0.1);
        Manager.StopBGM();
        Manager.PlayBGMusic(tune, fade: true);
        Step(1);
        // The tune played for 5 s and another 0.3 s while fading out, so it goes on from 5.3 and
        // stands at 6.3 one second later.
        Assert.Equal(6.3, Manager.musicSource.Time, 0.1);
    }

    /// <summary>Also music that was asked for in the meantime waits until the window is back. Another window changes nothing.</summary>
    [Fact]
    public void MusicStandsStillWhileTheWindowIsMinimised()
    {
        Manager.PlayBGMusic(first, fade: true);
        Step(2);
        files.World.Screen.SetFocus(hasFocus: false, isHidden: false);
        Step(2);
        // Losing the focus alone doesn't stop the music, so both stretches of 2 s count. The
        // hidden stretch that follows doesn't, which makes 6 at the end.
        Assert.Equal(4, Manager.musicSource.Time, 0.1);
        files.World.Screen.SetFocus(hasFocus: false, isHidden: true);
        Step(2);
        Assert.False(Manager.musicSource.IsPlaying);
        files.World.Screen.SetFocus(hasFocus: true, isHidden: false);
        Step(2);
        Assert.Equal(6, Manager.musicSource.Time, 0.1);

        files.World.Screen.SetFocus(hasFocus: false, isHidden: true);
        Manager.PlayBGMusic(second, fade: true);
        Step(2);
        Assert.Equal((second, false), (Manager.GetBgmClip(), Manager.musicSource.IsPlaying));
        files.World.Screen.SetFocus(hasFocus: true, isHidden: false);
        Assert.True(Manager.musicSource.IsPlaying);
        files.World.Screen.SetFocus(hasFocus: false, isHidden: true);
        // A stop asked for while the window is hidden must hold, so coming back may not start the
        // music again.
        Manager.StopBGM();
        files.World.Screen.SetFocus(hasFocus: true, isHidden: false);
        Assert.False(Manager.musicSource.IsPlaying);
    }

    [Fact]
    public void TheLatestWordAboutTheMusicCounts()
    {
        Manager.PlayBGMusic(first, fade: false);
        Manager.PlayBGMusic(second, fade: true);
        Step(0.1);
        // Comes in the middle of the fade. If the fade went on regardless, the second clip would
        // be playing a second later.
        Manager.StopBGM();
        Step(1);
        Assert.False(Manager.musicSource.IsPlaying);

        Manager.PlayBGMusic(first, fade: false);
        Manager.PlayBGMusic(second, fade: true);
        Step(0.1);
        // Going back to the first clip half way must also bring its volume back to the full 0.3.
        Manager.PlayBGMusic(first, fade: true);
        Step(1);
        Assert.Equal((first, true, 0.3f), (Manager.GetBgmClip(), Manager.musicSource.IsPlaying, Manager.musicSource.Volume));
    }

    [Fact]
    public void TheSeventhEffectCutsTheOldestSource()
    {
        for (var i = 0; i < 6; i++)
            Manager.PlaySFX(first, "");
        var oldest = Manager.audioSourcesSFX[0];
        Assert.Equal(6, Manager.audioSourcesSFX.Count);
        Assert.All(Manager.audioSourcesSFX, source => Assert.True(source.IsPlaying));
        // With six sources busy the oldest is stopped and handed out. Nothing is played on it, so
        // the next call finds it free and returns it again.
        Assert.Same(oldest, Manager.GetSourceSFX());
        Assert.False(oldest.IsPlaying);
        Assert.Same(oldest, Manager.GetSourceSFX());
    }

    [Fact]
    public void EffectsAreFoundByNameAndKeepTheirVolumeRules()
    {
        files.Write("sounds/missnote1.wav", File.ReadAllBytes(AudioClipTests.PathOf("tone.wav")));
        // A volume of -1 stands for the stored effect volume, here 0.5. A volume that is given is
        // used as it is, until EffectOn(false) makes it 0.
        Manager.PlaySFX("missnote1", "", -1);
        Assert.Equal(0.5f, Manager.audioSourcesSFX[0].Volume);
        Manager.PlaySFX("missnote1", "sounds/", 0.1f);
        Assert.Equal(0.1f, Manager.audioSourcesSFX[1].Volume);
        Manager.EffectOn(false);
        Manager.PlaySFX("missnote1", "sounds/", 0.1f);
        Assert.Equal(0, Manager.audioSourcesSFX[2].Volume);
        Manager.PlaySFX("nowhere", "", -1);
        Manager.PlayBGMusic("nowhere");
        Assert.Equal(["Not found", "Not found BGMusic: nowhere"], files.Lines);
        // A name that isn't found writes a line to the log but takes up no source.
        Assert.Equal(3, Manager.audioSourcesSFX.Count);
    }

    [Fact]
    public void MutingKeepsTheStoredVolumes()
    {
        Manager.ChangeMasterVolume(0.7f);
        Manager.PlaySFX(first, "");
        Manager.Mute(true);
        Assert.True(Manager.IsMute());
        Assert.True(Manager.musicSource.Mute && Manager.audioSourcesSFX[0].Mute && Manager.GetSourceVoice().Mute);
        Manager.Mute(false);
        Assert.Equal((false, 0.7f), (Manager.IsMute(), Manager.musicSource.Volume));
        // A master volume of 0 counts as mute too, without a call to Mute.
        Manager.ChangeMasterVolume(0);
        Assert.True(Manager.IsMute());
    }

    [Fact]
    public void ARangeOfTheMusicPlaysAgainAndAgain()
    {
        Manager.PlayBGMusic(first, fade: false);
        // An empty range and a negative start are both refused, with a line in the log for each.
        Manager.SetBGMLoop(true, 5, 5);
        Manager.SetBGMLoop(true, -1, 5);
        Assert.Equal(2, files.Lines.Count);
        Manager.SetBGMLoop(true, 5, 7);
        Step(1);
        Assert.Equal(6, Manager.musicSource.Time, 0.05);
        // From 6 the music runs to 7, jumps back to 5 and reaches 6 again after 2 s.
        Step(2);
        Assert.Equal(6, Manager.musicSource.Time, 0.1);
        // Without the loop the music plays from 1 to 2 and ends there, so it is silent after 1.1
        // s.
        Manager.SetBGMLoop(false, 1, 2);
        Step(1.1);
        Assert.False(Manager.musicSource.IsPlaying);
    }

    [Fact]
    public void TheSwitchOfTheMusicFollowsTheStoredSetting()
    {
        files.World.Store.SetInt("Sound", 0);
        Manager.PlayBGMusic(first, fade: false);
        var clicks = SoundManager.Instance;
        clicks.blip = clicks.blop = first;
        Step(0.1);
        // The mixer stands at -80 while the music is switched off and at 0 when it is on.
        Assert.Equal(0, files.World.Audio.GetParameter(Mixer.MusicVolume) + 80);
        clicks.Sounds(true);
        Assert.Equal(0, files.World.Audio.GetParameter(Mixer.MusicVolume));
        for (var i = 0; i < 5; i++)
            clicks.BitSound();
        // The index goes round instead of counting on, so five clicks leave it at 1.
        Assert.Equal(1, clicks.bitSoundIndex);
    }

    private void Step(double seconds)
    {
        // Stops at 0.001 rather than 0, because repeated subtraction of 0.02 can leave a tiny rest
        // that would cost one frame too many.
        for (; seconds > 0.001; seconds -= 0.02)
            files.World.Step(0.02);
    }
}
