namespace Quadrille.Songsmith.Singing;

/// <summary>The height of a voice from moment to moment: it comes from somewhere, drifts, trembles and lets go.</summary>
/// <param name="detuneCents">How far the whole performance lies beside the notes.</param>
public sealed class Intonation(Singer singer, Random nature, double detuneCents)
{
    /// <summary>A note that follows within this many seconds is reached from the one before.</summary>
    private const double Breath = 0.12;
    private const double SlideSeconds = 0.045;

    private double cents;
    private double drift;
    private double vibratoHertz;

    /// <summary>Where the voice comes from, in cents: from the side of the note before, or from below after a breath.</summary>
    public void Begin(SungNote note, SungNote? last)
    {
        vibratoHertz = singer.VibratoHertz + 0.4 * (nature.NextDouble() * 2 - 1);
        if (last == null || note.Start - last.End > Breath)
        {
            cents = -singer.Scoop;
            return;
        }
        var before = last.Slides.Count > 0 ? last.Slides[^1].Key : last.Key;
        cents = before == note.Key ? -0.3 * singer.Scoop : Math.Clamp(50 * (before - note.Key), -singer.Scoop, singer.Scoop);
    }

    /// <summary>The height after so many seconds of a note; to be asked for once in <paramref name="step"/> seconds.</summary>
    /// <param name="end">When the voice lets go; it sinks while it fades.</param>
    public double At(SungNote note, double time, double end, double step)
    {
        double key = note.Key, before = note.Key, since = double.MaxValue;
        foreach ((var after, var slideKey) in note.Slides)
            if (time >= after)
                (before, key, since) = (key, slideKey, time - after);
        if (since < SlideSeconds)
            key = before + (key - before) * (0.5 - 0.5 * Math.Cos(Math.PI * since / SlideSeconds));
        cents *= Math.Exp(-step / 0.028);
        drift += 0.004 * (nature.NextDouble() * 2 - 1) - 0.0008 * drift;
        var vibrato = Math.Clamp((time - 0.18) / 0.25, 0, 1) * singer.VibratoCents * Math.Sin(Math.Tau * vibratoHertz * (time - 0.18));
        var hiccup = singer.Hiccup * (time is > 0 and < 0.022 ? 1 - time / 0.022 : 0);
        return key + hiccup + (cents + vibrato + detuneCents) / 100 + drift - 6 * Math.Max(0, time - end);
    }
}
