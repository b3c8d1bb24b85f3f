/*
 * Runs the whole way from a score to the files in its folder. The sung notes are read once and
 * serve both the charts and the voices, so the two agree.
 */
using Quadrille.Songsmith.Charts;
using Quadrille.Songsmith.Scores;
using Quadrille.Songsmith.Singing;
using Quadrille.Songsmith.Sound;

namespace Quadrille.Songsmith;

/// <summary>Makes everything that a song's folder needs out of its score.</summary>
public static class SongMaker
{
    public static void Make(string scorePath, bool withSound)
    {
        SongScore score = ScoreReader.Read(scorePath);
        List<SungNote> sung = SongVoices.Read(score);
        // WriteTexts is lazy: each text is made just before it is written, so if one fails, those
        // before it are already on disk.
        foreach ((var file, var text) in WriteTexts(score, sung))
            File.WriteAllText(Path.Combine(score.Folder, file), text);
        // Texts are complete by now; without sound, the mixing is skipped and existing sound files
        // are left alone.
        if (!withSound)
            return;
        (Wave instruments, Wave voices) = SongMixer.Mix(score, sung);
        OggFile.Write(score.FileOf("_Inst.ogg"), instruments);
        OggFile.Write(score.FileOf("_Voices.ogg"), voices);
    }

    /// <summary>Record, charts and events by the names of their files.</summary>
    public static IEnumerable<(string File, string Text)> WriteTexts(SongScore score, List<SungNote> sung)
    {
        yield return ("song.json", RecordWriter.Write(score));
        yield return ("events.json", EventWriter.WriteAnswers(score));
        foreach (Difficulty difficulty in Difficulty.All)
            yield return (difficulty.Name + ".json", ChartWriter.Write(score, ChartMaker.Make(score, sung, difficulty)));
    }
}
