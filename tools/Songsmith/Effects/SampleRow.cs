using Quadrille.Songsmith.Playing;
using Quadrille.Songsmith.Scores;
using Quadrille.Songsmith.Sound;

namespace Quadrille.Songsmith.Effects;

/// <summary>
/// Plays an instrument key by key into one long clip, for the game's note synthesiser,
/// and writes beside it where each key lies.
/// </summary>
public static class SampleRow
{
    /// <param name="line">Name, MIDI program, lowest and highest note, seconds a note.</param>
    public static void Make(WrittenLine line, string folder)
    {
        var words = line.Text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        int lowest = Pitch.Read(words[2]), highest = Pitch.Read(words[3]);
        var seconds = double.Parse(words[4], System.Globalization.CultureInfo.InvariantCulture);
        List<PlayedNote> notes = [.. Enumerable.Range(lowest, highest - lowest + 1).Select(key => new PlayedNote((key - lowest) * seconds, 0.8 * seconds, key, 100))];
        Wave row = SoundFontPlayer.Play(new Instrument { Program = int.Parse(words[1]) }, notes, 0, (int)(notes.Count * seconds * Wave.Rate));
        row.Scale(Math.Pow(10, (-4 - Loudness.Peak(row)) / 20));
        OggFile.Write(Path.Combine(folder, words[0] + ".ogg"), row, 3);
        File.WriteAllText(Path.Combine(folder, words[0] + ".json"), "{\n" + string.Join(",\n", notes.Select(note => Region(note, seconds))) + "\n}\n");
    }

    private static string Region(PlayedNote note, double seconds)
    {
        var start = (int)(note.Start * Wave.Rate);
        return $"  \"{note.Key}\": {{ \"key\": {note.Key}, \"offset\": {start}, \"end\": {start + (int)(seconds * Wave.Rate) - 1} }}";
    }
}
