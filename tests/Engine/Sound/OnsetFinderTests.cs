/*
 * Checks that the onset finder gives the times of strokes in a made-up recording and nothing for
 * silence.
 */
using Quadrille.Engine;

namespace Quadrille.Tests.Engine.Sound;

public class OnsetFinderTests
{
    [Fact]
    public void FindsEachStrokeOverAHumAndNothingInSilence()
    {
        var strokes = OnsetFinder.Find(Open(MakeStrokes(seconds: 12, gap: 0.5, hum: 0.2f)), windowSeconds: 5);
        // Strokes come at 0.5, 1 and so on to 11.5, and none at 0. The clip is longer than two
        // windows, so none may be lost or found twice where windows meet.
        Assert.Equal(23, strokes.Count);
        for (var i = 0; i < strokes.Count; i++)
            Assert.Equal((i + 1) * 0.5, strokes[i], 0.02);
        Assert.Empty(OnsetFinder.Find(Open(MakeStrokes(seconds: 2, gap: 100, hum: 0)), windowSeconds: 5));
    }

    /// <summary>A WAV file with a short noise at each multiple of a time.</summary>
    internal static byte[] MakeStrokes(int seconds, double gap, float hum)
    {
        const int rate = WaveFile.Rate;
        var random = new Random(1);
        var samples = new short[seconds * rate];
        for (var i = 0; i < samples.Length; i++)
        {
            // Before the first gap is over there is no stroke, which also makes a gap longer than
            // the clip give none at all.
            var sinceStroke = i < gap * rate ? double.MaxValue : i / (double)rate % gap;
            var stroke = sinceStroke < 0.1 ? (random.NextDouble() - 0.5) * Math.Exp(-sinceStroke * 40) : 0;
            // A stroke reaches 0.5 at most, so the hum has to stay at 0.5 or below for the sum to
            // fit into a short.
            samples[i] = (short)(short.MaxValue * (stroke + hum * Math.Sin(2 * Math.PI * 110 * i / rate)));
        }
        return WaveFile.Make(samples);
    }

    private static AudioClip Open(byte[] file) => AudioClip.Open("strokes", () => new MemoryStream(file), new Log())!;
}
