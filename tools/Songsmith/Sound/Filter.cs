/*
 * Second-order filter sections that work on one sample at a time. LowPass, HighPass, Bell and
 * HighShelf get a cosine and a bandwidth term from Angle and build six raw coefficients, which the
 * constructor divides by a0 so that Pass needs only five. Pass remembers two inputs and two
 * outputs, so samples must come in order and an instance can serve only one channel. That is why
 * Apply for a Wave takes a factory and calls it once per side.
 */
namespace Quadrille.Songsmith.Sound;

/// <summary>A second-order filter for one channel.</summary>
public sealed class Filter
{
    private readonly double b0, b1, b2, a1, a2;
    private double x1, x2, y1, y2;

    private Filter(double b0, double b1, double b2, double a0, double a1, double a2)
    {
        (this.b0, this.b1, this.b2) = (b0 / a0, b1 / a0, b2 / a0);
        (this.a1, this.a2) = (a1 / a0, a2 / a0);
    }

    public static Filter LowPass(double hertz, double q = 0.707)
    {
        (var cosine, var alpha) = Angle(hertz, q);
        return new Filter((1 - cosine) / 2, 1 - cosine, (1 - cosine) / 2, 1 + alpha, -2 * cosine, 1 - alpha);
    }

    public static Filter HighPass(double hertz, double q = 0.707)
    {
        (var cosine, var alpha) = Angle(hertz, q);
        return new Filter((1 + cosine) / 2, -1 - cosine, (1 + cosine) / 2, 1 + alpha, -2 * cosine, 1 - alpha);
    }

    public static Filter Bell(double hertz, double decibels, double q = 1)
    {
        (var cosine, var alpha) = Angle(hertz, q);
        // The gain multiplies above and divides below, so the centre is raised by its square: 6 dB
        // gives 1.41 here and a factor of 2 there.
        var gain = Math.Pow(10, decibels / 40);
        return new Filter(1 + alpha * gain, -2 * cosine, 1 - alpha * gain, 1 + alpha / gain, -2 * cosine, 1 - alpha / gain);
    }

    public static Filter HighShelf(double hertz, double decibels, double q = 0.707)
    {
        (var cosine, var alpha) = Angle(hertz, q);
        double gain = Math.Pow(10, decibels / 40), root = 2 * Math.Sqrt(gain) * alpha;
        // At 0 Hz the ratio of the sums is 1, and at half the sample rate it is gain squared, so
        // only the top moves by the given decibels.
        return new Filter(gain * (gain + 1 + (gain - 1) * cosine + root), -2 * gain * (gain - 1 + (gain + 1) * cosine),
            gain * (gain + 1 + (gain - 1) * cosine - root), gain + 1 - (gain - 1) * cosine + root,
            2 * (gain - 1 - (gain + 1) * cosine), gain + 1 - (gain - 1) * cosine - root);
    }

    public double Pass(double sample)
    {
        var result = b0 * sample + b1 * x1 + b2 * x2 - a1 * y1 - a2 * y2;
        (x2, x1, y2, y1) = (x1, sample, y1, result);
        return result;
    }

    public static void Apply(Wave wave, Func<Filter> make)
    {
        Apply(wave.Left, make());
        Apply(wave.Right, make());
    }

    public static void Apply(float[] samples, Filter filter)
    {
        for (var i = 0; i < samples.Length; i++)
            samples[i] = (float)filter.Pass(samples[i]);
    }

    private static (double Cosine, double Alpha) Angle(double hertz, double q)
    {
        // The cap of 23520 Hz keeps the angle below half a turn, where the sine, and alpha with
        // it, would reach zero and then turn negative.
        var angle = Math.Tau * Math.Min(hertz, 0.49 * Wave.Rate) / Wave.Rate;
        return (Math.Cos(angle), Math.Sin(angle) / (2 * q));
    }
}
