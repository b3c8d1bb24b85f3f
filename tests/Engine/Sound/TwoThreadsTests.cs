/*
 * Lets a card's thread pull sound without pause while the test's thread changes sources at random
 * and steps the world. Faults are thrown or logged, the audio clock may not run backwards, and the
 * card records the loudest sample. At the end all sources are stopped and the card must hear
 * silence.
 */
using Quadrille.Engine;

namespace Quadrille.Tests.Engine.Sound;

public class TwoThreadsTests
{
    [Fact]
    public void TheCardAndTheGameDontGetInEachOthersWay()
    {
        var lines = new List<string>();
        var log = new Log();
        log.Written += (_, line) => lines.Add(line);
        using var card = new GreedyCard();
        using var world = new World(new WorldOptions { SoundCard = card, Time = new StandingTime(), Log = log, FaultsThrow = true });
        // The sound starts only in the course of steps, so the world is stepped until it can be
        // heard.
        SpinWait.SpinUntil(() =>
        {
            world.Step(0.001);
            return world.Audio.IsAudible;
        });
        // The fixed seed repeats the same deeds in each run; only how the threads meet differs.
        var random = new Random(5);
        var clips = Enumerable.Range(1, 10).Select(i => SoundRoom.Tone(80 * i, 0.05 * i)).ToArray();
        var sources = clips.Select(_ => new SceneObject("source").Add<AudioSource>()).ToArray();
        // The deeds also reach odd states: a source without a clip, a pitch near 0, or a time past
        // the end of the shorter clips, which last from 0.05 s.
        Action<AudioSource>[] deeds =
        [
            source => source.Clip = clips[random.Next(clips.Length)],
            source => source.Play(),
            source => source.Pause(),
            source => source.Stop(),
            source => source.Time = random.NextDouble() / 2,
            source => source.Pitch = random.NextSingle() * 3,
            source => source.PlayOneShot(clips[random.Next(clips.Length)]),
        ];
        var last = 0.0;
        for (var i = 0; i < 100_000; i++)
        {
            deeds[random.Next(deeds.Length)](sources[random.Next(sources.Length)]);
            // Twenty deeds pile up between two steps, so that changes also overtake each other.
            if (i % 20 != 0)
                continue;
            world.Step(0.001);
            Assert.True(world.Audio.Now >= last);
            last = world.Audio.Now;
        }
        Array.ForEach(sources, source => source.Stop());
        // Cleared first, so that an earlier silent buffer isn't taken for the end; the card's
        // thread sets it again.
        card.IsQuiet = false;
        Assert.True(SpinWait.SpinUntil(() => card.IsQuiet, 60_000));
        Faults.None(lines);
        Assert.InRange(card.Peak, 0.3f, 1f);
    }

    /// <summary>On a busy machine the card's thread may have to wait for long; here that never counts as a card that hangs.</summary>
    private sealed class StandingTime : TimeProvider
    {
        public override long GetTimestamp() => 0;
    }

    /// <summary>Asks for sound on a thread of its own as fast as it can.</summary>
    private sealed class GreedyCard : ISoundCard
    {
        private Thread? thread;
        private volatile bool isRunning;

        public volatile bool IsQuiet;

        public float Peak { get; private set; }

        public bool IsRunning => isRunning;

        public double Latency => 0.01;

        public bool TryStart(FillSound fill)
        {
            isRunning = true;
            thread = new Thread(() => Run(fill));
            thread.Start();
            return true;
        }

        public void Stop()
        {
            isRunning = false;
            // After the join, the thread no longer calls into the mixer.
            thread?.Join();
        }

        public void Dispose() => Stop();

        private void Run(FillSound fill)
        {
            // Small buffers, so that the two threads meet often.
            Span<float> stereo = stackalloc float[8];
            while (isRunning)
            {
                fill(stereo);
                var loudest = 0f;
                // NaN counts as the largest number, so it pushes Peak out of the range that the
                // test allows.
                foreach (var sample in stereo)
                    loudest = Math.Max(loudest, float.IsNaN(sample) ? float.MaxValue : Math.Abs(sample));
                Peak = Math.Max(Peak, loudest);
                IsQuiet = loudest == 0;
            }
        }
    }
}
