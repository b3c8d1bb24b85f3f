namespace Quadrille.Songsmith.Singing;

/// <summary>How loud a syllable is from moment to moment: the mouth opens, the vowel blooms and makes room for the next one.</summary>
public sealed class Swell
{
    /// <summary>Softer than this, the beat would no longer be heard; harder, every note would click.</summary>
    private const double Attack = 0.046;
    private const double Closing = 0.030;
    private const double Release = 0.110;

    /// <summary>Notes that come closer than this are sung with a quicker mouth.</summary>
    private const double Unhurried = 0.2;

    /// <summary>1 at leisure, a quarter in the quickest runs.</summary>
    private readonly double slowness;
    private readonly double attack;
    private readonly double opening;
    private readonly double puff;
    private readonly double hum;
    private readonly double humRise;
    private readonly double fade;
    private readonly bool isBackground;

    /// <param name="begin">The consonant of the note.</param>
    /// <param name="nextBegin">The consonant for which the mouth closes in the end.</param>
    public Swell(SungNote? last, SungNote note, SungNote? next, Mouth.Consonant begin, Mouth.Consonant nextBegin)
    {
        isBackground = note.IsBackground;
        double since = note.Start - (last?.Start ?? -1), until = (next?.Start ?? double.MaxValue) - note.Start;
        double leisure = LeisureOf(since), nextLeisure = LeisureOf(until);
        slowness = Math.Pow(leisure, 6);
        attack = Attack * slowness;
        opening = begin.Opening;
        puff = begin.Puff;
        Before = begin.Seconds * leisure;
        // Out of silence a hum comes softly, or it would be taken for the beat.
        var isTied = last != null && note.Start - last.End < Before;
        hum = begin.Voiced * slowness * (isTied ? 1 : 0.5);
        humRise = Before * (isTied ? 0.3 : 0.9);
        var room = until - nextBegin.Seconds * nextLeisure;
        // Quick notes are short ones, too; if they faded while the other singer begins, he would not be heard.
        var length = note.IsQuick ? 0.6 * note.Length : note.Length;
        fade = note.IsQuick ? Closing * nextLeisure : Math.Clamp(room - length, Closing * nextLeisure, Release);
        // A hum takes over while the vowel still fades; before a hard consonant there is a moment of silence.
        Closes = Math.Min(length, room - (nextBegin.IsHummed ? 0.15 : 0.6) * fade);
    }

    /// <summary>Seconds from the closing of the mouth to the beat.</summary>
    public double Before { get; }

    /// <summary>Seconds after the beat when the vowel begins to fade, and when it is gone.</summary>
    public double Closes { get; }
    public double End => Closes + fade;

    /// <summary>How far the mouth has come from the consonant to the vowel. It never stands still, and is on its way back before the end.</summary>
    public double OpenAt(double time)
    {
        var opened = time < -0.01 ? 0 : 1 - Math.Exp(-(time + 0.01) / (opening * slowness));
        return opened * (0.66 + 0.34 * Math.Clamp(time / (0.12 * slowness), 0, 1) - 0.5 * Math.Clamp((time - Closes) / (0.11 * slowness) + 0.7, 0, 1));
    }

    /// <summary>The breath behind a hard consonant.</summary>
    public double PuffAt(double time) => puff * Math.Max(0, 1 - Math.Abs(time) / 0.02);

    /// <param name="time">Seconds after the beat.</param>
    public double At(double time)
    {
        // The ear takes the middle of the rise for the beat.
        var opened = Math.Clamp((time + 0.4 * attack) / attack, 0, 1);
        var closed = hum * Math.Clamp((time + Before) / humRise, 0, 1);
        var open = closed + (1 - closed) * (0.5 - 0.5 * Math.Cos(Math.PI * opened));
        var stays = isBackground ? 0.35 : 0.54 + 0.22 * Math.Clamp((time - 0.2) / 0.4, 0, 1);
        var bloom = stays + (isBackground ? 0.65 : 0.46) * Math.Exp(-Math.Max(0, time - 0.07) / 0.09);
        var close = time < Closes ? 1 : 0.5 + 0.5 * Math.Cos(Math.PI * Math.Min(1, (time - Closes) / fade));
        return open * bloom * close;
    }

    private static double LeisureOf(double seconds) => Math.Clamp(seconds / Unhurried, 0.8, 1);
}
