/*
 * Plays clips through a whole game world into a sound card moved by hand, and judges the samples
 * that come out. A test makes sources in its SoundRoom, starts or changes them, and calls Hear,
 * which asks the card for buffers and steps the world by the same time. A change therefore shows
 * only in what is heard after it. Positions are counted in frames of SoundRoom.Rate, and what
 * comes out lies SoundRoom.Delay frames late.
 */
using Quadrille.Engine;

namespace Quadrille.Tests.Engine.Sound;

public class SoundingTests
{
    /// <summary>
    /// The test framework builds this class anew for each test, so no test hears sources that
    /// another has left playing.
    /// </summary>
    private readonly SoundRoom room = new();

    [Fact]
    public void AClipComesOutSampleForSample()
    {
        var samples = new float[3000];
        // The values run from -0.5 to 0.499 and jump between neighbours: -0.5, 0.419, 0.338 and so
        // on. A shift by a single sample would therefore fail the comparison, which a smooth tone
        // might pass.
        for (var i = 0; i < samples.Length; i++)
            samples[i] = (i * 7919 % 1000 - 500) / 1000f;
        var source = room.MakeSource(new AudioClip("noise", 1, SoundRoom.Rate, samples));
        source.Volume = 0.5f;
        source.Play();
        var heard = room.Hear(0.1);
        for (var i = 0; i < samples.Length; i++)
            Assert.Equal(samples[i] * 0.5f, heard[i + SoundRoom.Delay], 0.0001f);
        // After the clip's last sample comes exact silence, with no tail of a filter or a fade.
        Assert.All(heard[(samples.Length + SoundRoom.Delay)..], sample => Assert.Equal(0, sample));
        Assert.False(source.IsPlaying);
    }

    [Fact]
    public void NothingThatASourceDoesMakesAClick()
    {
        // Ten full waves: the loop closes without a step.
        var source = room.MakeSource(SoundRoom.Tone(480, 10 / 480.0));
        source.Loop = true;
        source.Play();
        var heard = new List<float>(room.Hear(0.2));
        // Makes one change and appends what follows to the same list, so the border between before
        // and after is checked like any other pair of neighbours.
        void Go(Action<AudioSource> change)
        {
            change(source);
            heard.AddRange(room.Hear(0.05));
        }
        Go(s => s.Volume = 0.2f);
        Go(s => s.Pause());
        Go(s => s.Play());
        // This is 5.424 waves into the clip, so the new place is not at the start of a wave and a
        // bare jump could be heard.
        Go(s => s.Time = 0.0113);
        Go(s => s.Pitch = 1.3f);
        Go(s => s.Mute = true);
        Go(s => s.Mute = false);
        Go(s => s.Stop());
        Assert.Equal(0, heard[^1]);
        // Silence has no clicks either, so the tone must have come near its full 0.5.
        Assert.True(heard.Max() > 0.45);
        // The steepest step of the tone itself at 1.3 times its speed is 0.041.
        for (var i = 1; i < heard.Count; i++)
            Assert.True(Math.Abs(heard[i] - heard[i - 1]) < 0.05, $"a click at {(double)i / SoundRoom.Rate} s");
    }

    [Theory]
    [InlineData(44100, 1000, 1f, 80)]
    [InlineData(48000, 1000, 1.5f, 80)]
    [InlineData(22050, 3000, 0.7f, 60)]
    [InlineData(48000, 9000, 1.1f, 60)]
    public void OtherRatesAndPitchesKeepTheTonePure(int rate, double hertz, float pitch, double leastDecibels)
    {
        var source = room.MakeSource(SoundRoom.Tone(hertz, 0.5, rate: rate));
        source.Pitch = pitch;
        source.Play();
        // The cut drops the first 1000 frames, with the limiter's delay and the start of the
        // sound. It ends well before the clip does, which lasts 0.33 s at the highest pitch of
        // 1.5.
        var heard = room.Hear(0.2)[1000..9000];
        Assert.True(PurityOf(heard, hertz * pitch) > leastDecibels, $"{PurityOf(heard, hertz * pitch):0} dB");
    }

    [Fact]
    public void AShortSoundAfterALoopSoundsOnce()
    {
        var tune = room.MakeSource(SoundRoom.Tone(480, 0.1));
        tune.Loop = true;
        tune.Play();
        room.Hear(0.2);
        tune.Stop();
        room.Hear(0.1);
        tune.PlayOneShot(SoundRoom.Tone(960, 0.05));
        // Loop is still set on the source. The short sound lasts 0.05 s, so the last 0.2 s are
        // silent only if the loop doesn't apply to it.
        Assert.All(room.Hear(0.3)[^(SoundRoom.Rate / 5)..], sample => Assert.Equal(0, sample));
        Assert.False(tune.IsPlaying);
    }

    [Fact]
    public void SoundsBeginAndEndOnTheSampleThatWasAskedFor()
    {
        // A constant level makes the number of sounding sources readable from one sample: 0.25 for
        // one, 0.5 for both. The clip is longer than the stretch heard, so it can't end by itself.
        var level = new AudioClip("level", 1, SoundRoom.Rate, Enumerable.Repeat(0.25f, 20_000).ToArray());
        var (first, second) = (room.MakeSource(level), room.MakeSource(level));
        var start = room.World.Audio.Now + 0.1;
        first.PlayAt(start);
        second.PlayAt(start + 0.05);
        first.SetScheduledEnd(start + 0.1);
        // A source that waits for its start already counts as playing.
        Assert.True(first.IsPlaying);
        var heard = room.Hear(0.3);
        var begin = Array.FindIndex(heard, sample => sample > 0.2f);
        // The second source starts 0.05 s after the first, which is 2400 frames, and must be exact
        // to the frame.
        Assert.Equal(2400, Array.FindIndex(heard, sample => sample > 0.45f) - begin);
        // The end fades for 5 ms.
        Assert.Equal(4800, Array.FindLastIndex(heard, sample => sample > 0.499f) - begin, 20f);
        Assert.Equal((false, true), (first.IsPlaying, second.IsPlaying));
    }

    [Fact]
    public void ManyLoudSoundsAtOnceDontClip()
    {
        var source = room.MakeSource();
        for (var i = 0; i < 30; i++)
            source.PlayOneShot(SoundRoom.Tone(200 + 30 * i, 0.3, volume: 1));
        // Thirty full tones could add up to far more than 1. The lower bound catches a limiter
        // that would press them down to almost nothing.
        Assert.InRange(room.Hear(0.3).Max(Math.Abs), 0.5f, 1f);
    }

    [Fact]
    public void OneShotsLeaveTheClipAloneAndEndWithTheSource()
    {
        var source = room.MakeSource(SoundRoom.Tone(100, 5));
        source.PlayOneShot(SoundRoom.Tone(500, 1));
        room.Hear(0.1);
        Assert.True(source.IsPlaying);
        // The clip itself was never started, so its time stands still while the one-shot makes the
        // source count as playing.
        Assert.Equal(0, source.Time);
        source.Stop();
        // Leaves time for the fade after Stop, so that the next stretch must be wholly silent.
        room.Hear(0.05);
        Assert.All(room.Hear(0.05), sample => Assert.Equal(0, sample));
        Assert.False(source.IsPlaying);
    }

    [Fact]
    public void TheMusicParameterTurnsDownMusicOnly()
    {
        var music = room.MakeSource(SoundRoom.Tone(100, 5));
        music.IsMusic = true;
        music.Play();
        Assert.True(room.World.Audio.SetParameter("Music Volume", -80));
        // The change may glide, so the first stretch isn't judged.
        room.Hear(0.05);
        Assert.Equal(0, room.Hear(0.05).Max());
        room.MakeSource().PlayOneShot(SoundRoom.Tone(170, 5));
        Assert.InRange(room.Hear(0.1).Max(), 0.45f, 0.55f);
        room.World.Audio.SetParameter("Music Volume", 0);
        // Both tones peak at 0.5, so together they come close to 1 once the music is back.
        Assert.InRange(room.Hear(0.1).Max(), 0.9f, 1f);
    }

    [Fact]
    public void MixingAllocatesNothing()
    {
        var source = room.MakeSource(SoundRoom.Tone(480, 1));
        source.Loop = true;
        source.Pitch = 1.1f;
        source.Play();
        room.Hear(0.1);
        // Hear builds a list and an array of its own, so the measured loop asks the card directly,
        // with a buffer made beforehand.
        var stereo = new float[SoundRoom.Buffer * 2];
        Allocation.AssertEndsFor(() =>
        {
            for (var i = 0; i < 100; i++)
            {
                room.Ask(stereo);
                room.World.Step(0.01);
            }
        });
    }

    [Fact]
    public void TheSpectrumShowsTheToneThatPlays()
    {
        var source = room.MakeSource(SoundRoom.Tone(3000, 1, volume: 0.8f));
        var bins = new float[1024];
        source.GetSpectrum(bins, 0, SpectrumWindow.BlackmanHarris);
        Assert.Equal(0, bins.Max());
        source.Play();
        room.Hear(0.1);
        source.GetSpectrum(bins, 0, SpectrumWindow.BlackmanHarris);
        // The 1024 bins share 24000 Hz, so 3000 Hz falls exactly on bin 128.
        Assert.Equal(3000 / 24000.0 * 1024, Array.IndexOf(bins, bins.Max()));
        Assert.Equal(0.8, bins.Max(), 0.01);
        // Eight bins or more below the tone, hardly anything of it may leak through the window.
        Assert.True(bins[..120].Max() < 0.001);
    }

    /// <summary>How far everything else lies below a tone, in decibels.</summary>
    private static double PurityOf(float[] heard, double hertz)
    {
        double sine = 0, cosine = 0;
        // Cuts the stretch to whole waves, rounded down to a sample: 8000 samples at 1000 Hz hold
        // 166.67 waves, so 166 waves or 7968 samples are used. The stretch must hold at least one
        // wave, or the result is NaN.
        var whole = (int)(Math.Floor(heard.Length * hertz / SoundRoom.Rate) * SoundRoom.Rate / hertz);
        var turn = 2 * Math.PI * hertz / SoundRoom.Rate;
        for (var round = 0; round < 3; round++)
        {
            // What is left after the last round is fitted again, since the stretch is no whole number of waves.
            double s = 0, c = 0;
            for (var i = 0; i < whole; i++)
            {
                var rest = heard[i] - sine * Math.Sin(turn * i) - cosine * Math.Cos(turn * i);
                s += rest * Math.Sin(turn * i);
                c += rest * Math.Cos(turn * i);
            }
            sine += 2 * s / whole;
            cosine += 2 * c / whole;
        }
        var noise = 0.0;
        for (var i = 0; i < whole; i++)
            noise += Math.Pow(heard[i] - sine * Math.Sin(turn * i) - cosine * Math.Cos(turn * i), 2);
        // Compares the tone's power, half its squared amplitude, with the mean square of the rest.
        // 80 dB means a rest 10,000 times smaller in amplitude.
        return 10 * Math.Log10((sine * sine + cosine * cosine) / 2 / (noise / whole));
    }
}
