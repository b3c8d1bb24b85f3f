namespace Quadrille.Songsmith.Singing;

/// <summary>One formant: a peak of the given width in Hz that leaves low frequencies as they are.</summary>
public sealed class Resonance(double width)
{
    private readonly double radius = Math.Exp(-Math.PI * width / Wave.Rate);
    private double a, b, c;
    private double last, beforeLast;

    public void Tune(double hertz)
    {
        c = -radius * radius;
        b = 2 * radius * Math.Cos(Math.Tau * hertz / Wave.Rate);
        a = 1 - b - c;
    }

    public double Pass(double sample)
    {
        var shaped = a * sample + b * last + c * beforeLast;
        (beforeLast, last) = (last, shaped);
        return shaped;
    }
}
