/*
 * Draws one band per score into a single picture, top to bottom in the order of the paths. Draw
 * reads each score, hands its band to DrawNotes for the sung notes and the hard chart, then calls
 * DrawSound for the voices and again for the instruments. These parts share one time axis, so that
 * a column means the same moment in each of them.
 */
using Quadrille.Songsmith.Charts;
using Quadrille.Songsmith.Checks;
using Quadrille.Songsmith.Scores;
using Quadrille.Songsmith.Singing;
using Quadrille.Songsmith.Sound;

namespace Quadrille.Songsmith.Looks;

/// <summary>
/// Shows songs below each other: what is sung (opponent red, player blue), the player's lanes on hard,
/// and the spectrograms of voices and instruments from 60 Hz to 12 kHz.
/// </summary>
public static class SongPicture
{
    private const int RollHeight = 90;
    private const int LaneHeight = 6;
    private const int SoundHeight = 110;
    /// <summary>
    /// The last 16 rows are the gaps of 4 and 2 before the two spectrograms, 4 below them, the grey
    /// bar of 3 and 3 under it.
    /// </summary>
    private const int SongHeight = RollHeight + LaneHeight * LaneWriter.LaneCount + 2 * SoundHeight + 16;

    public static void Draw(string[] scorePaths, string path, double from, double seconds, int width)
    {
        var picture = new Picture(width, SongHeight * scorePaths.Length);
        Parallel.For(0, scorePaths.Length, i =>
        {
            SongScore score = ScoreReader.Read(scorePaths[i]);
            var top = i * SongHeight;
            DrawNotes(picture, score, top, from, seconds);
            top += RollHeight + LaneHeight * LaneWriter.LaneCount + 4;
            DrawSound(picture, OggFile.Read(score.FileOf("_Voices.ogg")), top, from, seconds);
            DrawSound(picture, OggFile.Read(score.FileOf("_Inst.ogg")), top + SoundHeight + 2, from, seconds);
            picture.Box(0, (i + 1) * SongHeight - 6, width, 3, (0.5, 0.5, 0.5));
        });
        picture.Save(path);
    }

    private static void DrawNotes(Picture picture, SongScore score, int top, double from, double seconds)
    {
        // Columns count from the beginning of the sound files, score times from the first beat;
        // adding Lead lines the notes up with the spectrograms.
        int ToX(double time) => (int)((time + SongMixer.Lead - from) / seconds * picture.Width);
        foreach (Section section in score.Sections)
            picture.Box(ToX(score.Times.SecondsAt(section.Start)), top, 1, RollHeight, (0.4, 0.4, 0.2));
        List<SungNote> notes = SongVoices.Read(score);
        foreach (SungNote note in notes)
        {
            // Key 38 lies on the roll's lower edge and key 88 on its upper one: 90 rows for 50
            // semitones.
            var y = top + RollHeight - (int)((note.Key - 38) * RollHeight / 50);
            picture.Box(ToX(note.Start), y, Math.Max(1, ToX(note.End) - ToX(note.Start) - 1), 2, note.IsPlayer ? (0.3, 0.7, 1) : (1, 0.4, 0.3));
        }
        foreach (ChartNote note in ChartMaker.Make(score, notes, Difficulty.Hard).Where(note => note.IsPlayer))
            picture.Box(ToX(note.Time), top + RollHeight + LaneHeight * note.Lane, Math.Max(2, ToX(note.Time + note.Length) - ToX(note.Time)), LaneHeight - 1, (0.9, 0.9, 0.5));
    }

    private static void DrawSound(Picture picture, Wave wave, int top, double from, double seconds)
    {
        const int window = 2048;
        float[] middle = [.. wave.Left.Zip(wave.Right, (left, right) => (left + right) / 2)];
        var spectrum = new Spectrum(window);
        var magnitudes = new double[window / 2];
        for (var x = 0; x < picture.Width; x++)
        {
            spectrum.Measure(middle, (int)((from + x * seconds / picture.Width) * Wave.Rate), magnitudes);
            for (var y = 0; y < SoundHeight; y++)
            {
                double hertz = 60 * Math.Pow(200, (double)y / SoundHeight), next = 60 * Math.Pow(200, (y + 1.0) / SoundHeight);
                // Low rows can be narrower than one bin, so at least one is taken; Max would throw
                // on an empty span.
                int low = (int)(hertz * window / Wave.Rate), high = Math.Max(low + 1, (int)(next * window / Wave.Rate));
                // -85 dB becomes 0 and -20 dB becomes 1; the 1e-9 keeps the logarithm of silence
                // finite.
                var loud = (20 * Math.Log10(magnitudes.AsSpan(low, high - low).ToArray().Max() + 1e-9) + 85) / 65;
                picture.Dot(x, top + SoundHeight - 1 - y, (1.6 * loud - 0.3, 1.8 * loud - 0.9, loud < 0.5 ? loud : 1 - loud));
            }
        }
    }
}
