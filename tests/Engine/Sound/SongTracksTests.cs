/*
 * Checks that the music and the voices of a song run as one and that the song's position is what
 * the listener hears. Two tests play through a sound room and judge by the samples themselves; the
 * third has a world without a card, where the position follows the steps. After each change of
 * play, place or speed the same check is made again, because each of them could move the tracks
 * apart or the position away from the sound.
 */
using Quadrille.Engine;

namespace Quadrille.Tests.Engine.Sound;

public class SongTracksTests
{
    private const double Length = 4;

    [Fact]
    public void TheTracksStayTogetherToTheSample()
    {
        var room = new SoundRoom();
        var (song, music, voices) = MakeSong(room);
        // The voices are the music upside down: together they are silence, and one sample apart they are loud.
        void HearSilence() => Assert.All(room.Hear(0.1), sample => Assert.Equal(0, sample, 0.0005f));
        song.Play();
        HearSilence();
        song.Pause();
        HearSilence();
        song.Play();
        HearSilence();
        song.Seek(2.01234);
        HearSilence();
        song.Speed = 0.83f;
        HearSilence();
        song.Speed = 1;
        HearSilence();
        voices.Volume = 0;
        // Lets the change of volume pass before listening. Hearing the music alone then proves
        // that the silence before was two tracks cancelling each other, not a song that did not
        // play.
        room.Hear(0.01);
        Assert.True(room.Hear(0.1).Max() > 0.3);
        Assert.Equal(music.Time, voices.Time, 0.000001);
    }

    [Fact]
    public void WhatIsHeardIsThePosition()
    {
        var room = new SoundRoom();
        // Each sample tells its own second.
        var ramp = new float[(int)(Length * SoundRoom.Rate)];
        for (var i = 0; i < ramp.Length; i++)
            ramp[i] = (float)i / ramp.Length;
        var song = new SongTracks(room.MakeSource(new AudioClip("ramp", 1, SoundRoom.Rate, ramp)), room.MakeSource());

        void Check()
        {
            // What the card asks for now is heard after its latency.
            Span<float> stereo = stackalloc float[SoundRoom.Buffer * 2];
            room.Hear(0.1);
            // The second value from the end is the left side of the buffer's last frame. Times the
            // length it tells its place in the song, and it is heard after the rest of the buffer
            // and the latency; what the song covers in that time, at its speed, is taken off.
            room.Ask(stereo);
            var later = (double)(SoundRoom.Buffer - 1) / SoundRoom.Rate + room.Latency;
            Assert.Equal(song.Position, stereo[^2] * Length - later * song.Speed, 0.0003);
            // The buffer was asked for without time passing, so its length is made up here, before
            // the next check.
            room.Wait((double)SoundRoom.Buffer / SoundRoom.Rate);
        }

        song.Play(leadIn: 0.05);
        Assert.Equal(0.05, song.LeadIn, 0.0001);
        Check();
        song.Pause();
        var paused = song.Position;
        room.Hear(0.2);
        Assert.Equal(paused, song.Position);
        song.Play();
        Check();
        song.Seek(2);
        Check();
        song.Speed = 1.25f;
        Check();
    }

    [Theory]
    [InlineData(30)]
    [InlineData(60)]
    [InlineData(144)]
    public void InSilenceThePositionIsTheSumOfTheFrames(int framesPerSecond)
    {
        var world = new World(new WorldOptions { FaultsThrow = true });
        var music = new SceneObject("music").Add<AudioSource>();
        music.Clip = SoundRoom.Tone(100, Length);
        // No sound room here: the position has to grow by exactly the length of each step, at any
        // frame rate.
        var song = new SongTracks(music, new SceneObject("voices").Add<AudioSource>()) { HasVoices = false };
        song.Play();
        Assert.True(song.IsPlaying);
        for (var frame = 1; frame <= 2 * framesPerSecond; frame++)
        {
            world.Step(1.0 / framesPerSecond);
            Assert.Equal((double)frame / framesPerSecond, song.Position, 0.000001);
        }
        song.Speed = 2;
        world.Step(0.5);
        // 2 s and then 0.5 s at double speed make 3. A quarter of a second earlier the song was
        // half a second back, at 2.5.
        Assert.Equal(3, song.Position, 0.000001);
        Assert.Equal(2.5, song.PositionAtTime(world.Audio.Now - 0.25), 0.000001);
        // This step would lead to 5, but the position stops at the length and the song ends.
        // Playing again starts from the beginning, still at double speed: 0.1 s give 0.2.
        world.Step(1);
        Assert.Equal(Length, song.Position);
        Assert.False(song.IsPlaying);
        song.Play();
        world.Step(0.1);
        Assert.Equal(0.2, song.Position, 0.000001);
    }

    private static (SongTracks Song, AudioSource Music, AudioSource Voices) MakeSong(SoundRoom room)
    {
        var samples = new float[(int)(Length * SoundRoom.Rate)];
        for (var i = 0; i < samples.Length; i++)
            samples[i] = (i * 7919 % 1000 - 500) / 1000f;
        var music = room.MakeSource(new AudioClip("music", 1, SoundRoom.Rate, samples));
        var voices = room.MakeSource(new AudioClip("voices", 1, SoundRoom.Rate, Array.ConvertAll(samples, sample => -sample)));
        return (new SongTracks(music, voices), music, voices);
    }
}
