/*
 * Turns each group of recipe lines into an Ogg file beside the recipes. A head named "row" goes to
 * SampleRow; for the others, Mix lays the layers over each other, Make sets the loudness and Trim
 * cuts off the quiet end. MakeLayer chooses by the line's name how a layer is made and brings it
 * to a common peak, so that the gain written in a recipe means the same for each kind.
 */
using System.Globalization;
using Quadrille.Songsmith.Playing;
using Quadrille.Songsmith.Scores;
using Quadrille.Songsmith.Singing;
using Quadrille.Songsmith.Sound;

namespace Quadrille.Songsmith.Effects;

/// <summary>
/// Makes sound effects out of a file of recipes; each "sound" line begins one, with the loudness of its loudest
/// 0.4 seconds in LUFS, and "dry" when it must end at once.
/// </summary>
public static class EffectMaker
{
    /// <summary>
    /// Seconds left behind the last layer for notes and the room to die away.
    /// </summary>
    private const double RingOut = 0.7;

    /// <summary>In dB, of what names no loudness: samples and voices.</summary>
    private const double UsualPeak = -4;

    /// <summary>What is quieter than this at the end of a sound is cut off.</summary>
    private const float Silence = 0.001f;

    public static void Make(string recipesPath)
    {
        foreach ((WrittenLine head, List<WrittenLine> layers) in ScoreReader.ReadGroups(recipesPath))
        {
            if (head.Name == "row")
            {
                SampleRow.Make(head, Path.GetDirectoryName(recipesPath)!);
                continue;
            }
            var words = head.Text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
            Wave sound = Mix(layers.ConvertAll(layer => new EffectLine(layer)), words.Contains("dry"));
            // The second word of the head decides: a number is the loudness to master to, while
            // "dry" or nothing leads to the usual peak.
            if (words.Length > 1 && double.TryParse(words[1], CultureInfo.InvariantCulture, out var loudness))
                sound = Mastering.Finish(loudness, Loudness.Loudest, sound)[0];
            else
                sound.Scale(Math.Pow(10, (UsualPeak - Loudness.Peak(sound)) / 20));
            // Trimmed last, because the limit of silence applies to the final level.
            OggFile.Write(Path.Combine(Path.GetDirectoryName(recipesPath)!, words[0] + ".ogg"), Trim(sound), 5);
        }
    }

    private static Wave Mix(List<EffectLine> layers, bool isDry)
    {
        // Long enough for the layer that ends last: 0.3 s at 0 and 0.2 s at 0.5 give 0.7 s and the
        // ring-out, 1.4 s in all. A recipe needs at least one layer, or Max throws.
        var mix = Wave.OfSeconds(layers.Max(layer => layer.At + layer.For) + RingOut);
        foreach (EffectLine layer in layers)
            mix.Add(MakeLayer(layer), layer.Gain, (int)(layer.At * Wave.Rate));
        if (isDry)
            return mix;
        // The room hears a quieter copy, so the direct sound keeps its strength and only the
        // answer is added to it.
        var sent = new Wave(mix.Length);
        sent.Add(mix, 0.12);
        mix.Add(new Room(0.35, 6000).Answer(sent));
        return mix;
    }

    private static Wave MakeLayer(EffectLine line)
    {
        // The words before the options depend on the kind: program and note for play, program and
        // drum for drum, singer, vowel and note for sing, shape and frequency for tone, lower and
        // upper cutoff for noise.
        Wave wave = line.Source switch
        {
            "play" => Play(new Instrument { Program = (int)line.Number(0) }, Pitch.Read(line.Word(1)), line),
            "drum" => Play(new Instrument { Program = (int)line.Number(0), IsDrums = true }, Drums.KeyOf(line.Word(1)), line),
            "sing" => Sing(line),
            "tone" => FromMono(Tone(line), line),
            "noise" => FromMono(Noise(line), line),
            _ => throw new FormatException($"Nothing sounds like \"{line.Source}\": use play, drum, sing, tone or noise."),
        };
        // The peak is in dB, so this brings it to 0 dB: a layer at -6 is made about twice as
        // strong.
        wave.Scale(Math.Pow(10, -Loudness.Peak(wave) / 20));
        return wave;
    }

    private static Wave Play(Instrument instrument, int key, EffectLine line) =>
        SoundFontPlayer.Play(instrument, [new PlayedNote(0, line.For, key, 100)], 0, (int)((line.For + RingOut) * Wave.Rate));

    private static Wave Sing(EffectLine line)
    {
        var note = new SungNote { Start = 0.02, Length = line.For, Key = Pitch.Read(line.Word(2)), Vowel = line.Word(1)[0] };
        return SideVoice.Sing(Singers.Find(line.Word(0)), [note], 0, (int)((line.For + 0.3) * Wave.Rate), -20);
    }

    private static float[] Tone(EffectLine line)
    {
        var sound = new float[(int)(line.For * Wave.Rate)];
        double phase = 0;
        for (var i = 0; i < sound.Length; i++)
        {
            // Adding up the phase step by step keeps the wave unbroken while its frequency
            // changes. The glide goes in equal ratios: from 400 to 100 Hz it passes 200 halfway.
            // If only one frequency is written, To falls back to it and the tone stays level.
            phase += line.Number(1) * Math.Pow(line.To / line.Number(1), (double)i / sound.Length) / Wave.Rate;
            var sine = Math.Sin(Math.Tau * phase);
            // The arcsine turns the sine into a triangle between -1 and 1; the hyperbolic tangent
            // flattens it into a square with rounded edges.
            sound[i] = (float)(line.Word(0) switch
            {
                "sine" => sine,
                "soft" => Math.Asin(sine) / Math.PI * 2,
                "square" => Math.Tanh(4 * sine),
                _ => throw new FormatException($"A tone is sine, soft or square, not \"{line.Word(0)}\"."),
            });
        }
        return Fade(sound, line);
    }

    private static float[] Noise(EffectLine line)
    {
        // The fixed seed gives the same noise at each run, so an effect does not change when it is
        // made again.
        var random = new Random(1);
        float[] sound = [.. Enumerable.Range(0, (int)(line.For * Wave.Rate)).Select(_ => (float)(random.NextDouble() * 2 - 1))];
        Filter.Apply(sound, Filter.HighPass(line.Number(0)));
        Filter.Apply(sound, Filter.LowPass(line.Number(1)));
        return Fade(sound, line);
    }

    private static float[] Fade(float[] sound, EffectLine line)
    {
        for (var i = 0; i < sound.Length; i++)
        {
            // Ramps of 2 ms at both ends prevent clicks. The decay below reaches a tenth after
            // Fade seconds; as that is half the length unless written otherwise, it nears a
            // hundredth at the end.
            var edge = Math.Min(1, Math.Min(i, sound.Length - i) / (0.002 * Wave.Rate));
            sound[i] *= (float)(edge * Math.Pow(0.1, i / (line.Fade * Wave.Rate)));
        }
        return sound;
    }

    private static Wave FromMono(float[] sound, EffectLine line)
    {
        var wave = new Wave(sound.Length);
        wave.Add(sound, 1, line.Pan);
        return wave;
    }

    private static Wave Trim(Wave sound)
    {
        var end = sound.Length;
        // Both channels must be quiet for a frame to go, and a fiftieth of a second is kept even
        // of a silent sound.
        while (end > Wave.Rate / 50 && Math.Abs(sound.Left[end - 1]) < Silence && Math.Abs(sound.Right[end - 1]) < Silence)
            end--;
        return Wave.From(sound.Left[..end], sound.Right[..end]);
    }
}
