using System.Globalization;
using Quadrille.Songsmith.Checks;
using Quadrille.Songsmith.Playing;
using Quadrille.Songsmith.Scores;
using Quadrille.Songsmith.Sound;

namespace Quadrille.Songsmith.Effects;

/// <summary>
/// Plays an instrument key by key into one long clip, for the game's note synthesiser,
/// and writes beside it where each key lies and what is repeated while it is held.
/// </summary>
public static class SampleRow
{
    /// <summary>Frames in which a key falls silent before the next one begins.</summary>
    private const int Ending = Wave.Rate / 20;

    /// <param name="line">Name, MIDI program, lowest and highest note, seconds a note.</param>
    public static void Make(WrittenLine line, string folder)
    {
        var words = line.Text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        int lowest = Pitch.Read(words[2]), highest = Pitch.Read(words[3]);
        var length = (int)(double.Parse(words[4], CultureInfo.InvariantCulture) * Wave.Rate);
        var instrument = new Instrument { Program = int.Parse(words[1]) };
        var row = new Wave((highest - lowest + 1) * length);
        var regions = new List<string>();
        for (var key = lowest; key <= highest; key++)
        {
            var start = (key - lowest) * length;
            Wave sample = Play(instrument, key, length);
            SampleLoop loop = SampleLoop.Close(sample);
            FadeOut(sample);
            row.Add(sample, 1, start);
            regions.Add($"  \"{key}\": {{ \"key\": {key}, \"offset\": {start}, \"end\": {start + length - 1}, \"loop_start\": {start + loop.Start}, \"loop_end\": {start + loop.End} }}");
        }
        row.Scale(Math.Pow(10, (-4 - Loudness.Peak(row)) / 20));
        OggFile.Write(Path.Combine(folder, words[0] + ".ogg"), row, 3);
        File.WriteAllText(Path.Combine(folder, words[0] + ".json"), "{\n" + string.Join(",\n", regions) + "\n}\n");
    }

    /// <summary>The samples of a sound font are out of tune by some cents, each by others.</summary>
    private static Wave Play(Instrument instrument, int key, int length)
    {
        Wave Tuned(double cents) => SoundFontPlayer.Play(instrument, [new PlayedNote(0, 10, key, 100)], 0, length, cents);
        return Tuned(-Tuning.CentsAbove(key, Tuned(0).Left, length / 4));
    }

    private static void FadeOut(Wave sample)
    {
        for (var i = 1; i <= Ending; i++)
        {
            var gain = (float)(i - 1) / Ending;
            sample.Left[^i] *= gain;
            sample.Right[^i] *= gain;
        }
    }
}
