/*
 * Renders a list of notes to a stereo wave of a fixed length with one instrument of the font. Play
 * turns the notes into sample-timed starts and ends through Events, then alternates between
 * rendering up to the next event and sending it. The font is loaded once, on first use, and shared
 * by all calls, while each call has a synthesizer of its own.
 */
using MeltySynth;
using Instrument = Quadrille.Songsmith.Scores.Instrument;

namespace Quadrille.Songsmith.Playing;

/// <summary>Plays notes with the instruments of a General MIDI sound font.</summary>
public sealed class SoundFontPlayer
{
    private const string FontName = "FluidR3_GM.sf2";

    /// <summary>Names the file where it lies elsewhere.</summary>
    private const string FontVariable = "SONGSMITH_FONT";
    private const int DrumChannel = 9;

    private static readonly Lazy<SoundFont> Font = new(() => new SoundFont(FindFont()));

    /// <param name="cents">Tunes all notes higher; 200 at most.</param>
    public static Wave Play(Instrument instrument, List<PlayedNote> notes, double lead, int length, double cents = 0)
    {
        var synthesizer = new Synthesizer(Font.Value, new SynthesizerSettings(Wave.Rate) { EnableReverbAndChorus = false, MaximumPolyphony = 128 });
        var channel = instrument.IsDrums ? DrumChannel : 0;
        synthesizer.ProcessMidiMessage(channel, 0xC0, instrument.Program, 0);
        // 8192 is the middle of the 14-bit bend and 200 cents reach 16383, given the usual bend
        // range of two semitones. The value goes out as its lower 7 bits, then its upper 7: no
        // tuning sends 0 and 64.
        var bend = (int)Math.Round(8192 + cents / 200 * 8191);
        synthesizer.ProcessMidiMessage(channel, 0xE0, bend & 127, bend >> 7);
        synthesizer.MasterVolume = 0.7f;
        var wave = new Wave(length);
        var done = 0;
        foreach ((var at, var key, var velocity) in Events(notes, lead))
        {
            // Clamping keeps the spans valid: an event before the wave's beginning takes effect at
            // sample 0, and one after its end renders up to length and no further.
            var until = Math.Clamp(at, done, length);
            synthesizer.Render(wave.Left.AsSpan(done, until - done), wave.Right.AsSpan(done, until - done));
            done = until;
            if (velocity > 0)
                synthesizer.NoteOn(channel, key, velocity);
            else
                synthesizer.NoteOff(channel, key);
        }
        synthesizer.Render(wave.Left.AsSpan(done), wave.Right.AsSpan(done));
        return wave;
    }

    /// <summary>Ends come before beginnings of the same moment, so that a repeated note sounds again.</summary>
    private static IEnumerable<(int At, int Key, int Velocity)> Events(List<PlayedNote> notes, double lead)
    {
        var events = new List<(int At, int Key, int Velocity)>();
        foreach (PlayedNote note in notes)
        {
            events.Add((ToSample(note.Start + lead), note.Key, note.Velocity));
            events.Add((ToSample(note.Start + note.Length + lead), note.Key, 0));
        }
        return events.OrderBy(one => one.At).ThenBy(one => one.Velocity);
    }

    private static string FindFont()
    {
        // A file named by the variable wins, and if it is missing the folders are not tried
        // instead. Both failures are IOExceptions, a kind that Program reports by its message.
        if (Environment.GetEnvironmentVariable(FontVariable) is { Length: > 0 } named)
            return File.Exists(named) ? named : throw new FileNotFoundException($"{FontVariable} names {named}, which is missing.");
        // Packages put sound fonts into either folder, and so may a person without their rights.
        IEnumerable<string> places =
            from data in new[] { Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolder.CommonApplicationData }
            from folder in new[] { "soundfonts", Path.Combine("sounds", "sf2") }
            select Path.Combine(Environment.GetFolderPath(data), folder, FontName);
        return places.FirstOrDefault(File.Exists) ?? throw new FileNotFoundException(
            $"{FontName} is missing. Install the package fluid-soundfont-gm, or let {FontVariable} name the file. Looked for: {string.Join(", ", places)}");
    }

    private static int ToSample(double seconds) => (int)Math.Round(seconds * Wave.Rate);
}
