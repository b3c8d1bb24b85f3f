/*
 * Plays thirty seconds of silence through the engine's audio and compares the song's position with
 * the stopwatch in each frame. Frames are made by sleeping, and every hundredth is far too long.
 * PunctualCard stands in for the sound hardware: its own thread asks for samples at the pace of
 * the stopwatch, so both sides of the comparison share one time base. Measure is an iterator, so
 * nothing runs until its result is enumerated.
 */
using System.Diagnostics;
using Quadrille.Engine;

namespace Quadrille.Bench;

/// <summary>How far the position of a song strays from an ideal clock while some frames take far too long.</summary>
public static class ClockFigures
{
    private const double Seconds = 30;
    private const int LongFrameEvery = 100;

    public static IEnumerable<(string Name, double Value, string Unit)> Measure()
    {
        using var world = new World(new WorldOptions { SoundCard = new PunctualCard() });
        var music = new SceneObject("music").Add<AudioSource>();
        // Ten seconds longer than the measurement, so that the clip does not end within it.
        music.Clip = new AudioClip("silence", 1, Mixer.SampleRate, new float[(int)(Seconds + 10) * Mixer.SampleRate]);
        var song = new SongTracks(music, new SceneObject("voices").Add<AudioSource>()) { HasVoices = false };
        var stamp = Stopwatch.GetTimestamp();
        void RunFrame(int milliseconds)
        {
            var last = stamp;
            stamp = Stopwatch.GetTimestamp();
            // The step is the real time since the last stamp, so a sleep of 200 ms reaches the
            // world in the frame after it.
            world.Step(Stopwatch.GetElapsedTime(last, stamp).TotalSeconds);
            Thread.Sleep(milliseconds);
        }

        // The clock settles while the game loads.
        for (var frame = 0; frame < 100; frame++)
            RunFrame(milliseconds: 16);
        song.Play();
        var start = Stopwatch.GetTimestamp();
        // Taking off the position at the start leaves out any constant offset; only drift and
        // jumps count.
        var startPosition = song.PositionAt(start);
        var (greatestError, stepsBack, before) = (0.0, 0, 0.0);
        for (var frame = 1; Stopwatch.GetElapsedTime(start).TotalSeconds < Seconds; frame++)
        {
            RunFrame(frame % LongFrameEvery == 0 ? 200 : 16);
            var ideal = Stopwatch.GetElapsedTime(start, stamp).TotalSeconds;
            // If 1.25 s have passed and the song has moved on by 1.247 s, the error is 0.003 s,
            // reported as 3 ms.
            greatestError = Math.Max(greatestError, Math.Abs(song.PositionAt(stamp) - startPosition - ideal));
            // A position that stands still counts as well as one that goes back.
            stepsBack += song.Position <= before ? 1 : 0;
            before = song.Position;
        }
        yield return ("clock-error-ms", greatestError * 1000, "ms");
        yield return ("clock-steps-back", stepsBack, "frames");
    }

    /// <summary>Plays to nobody, exactly at the mixer's rate: its time is the ideal clock. Its thread is late as often as the machine makes it.</summary>
    private sealed class PunctualCard : ISoundCard
    {
        private const int Buffer = 512;

        private Thread? thread;
        private volatile bool isRunning;

        public bool IsRunning => isRunning;

        public double Latency => 2.0 * Buffer / Mixer.SampleRate;

        public bool TryStart(FillSound fill)
        {
            // Must be set before the thread starts, or its loop could end at once.
            isRunning = true;
            thread = new Thread(() => Run(fill)) { Priority = ThreadPriority.Highest };
            thread.Start();
            return true;
        }

        public void Stop()
        {
            isRunning = false;
            // Waiting for the thread ensures that fill is not called after Stop returns. Stop must
            // therefore not be called from within fill.
            thread?.Join();
        }

        public void Dispose() => Stop();

        private void Run(FillSound fill)
        {
            Span<float> stereo = stackalloc float[Buffer * 2];
            var start = Stopwatch.GetTimestamp();
            for (var call = 0L; isRunning; call++)
            {
                // Each call is due at a time counted from the start, so late sleeps do not add up.
                // At 48,000 samples a second call 3 is due after 32 ms; a thread that wakes late
                // makes the missed calls without sleeping.
                while (Stopwatch.GetElapsedTime(start).TotalSeconds < (double)call * Buffer / Mixer.SampleRate)
                    Thread.Sleep(1);
                fill(stereo);
            }
        }
    }
}
