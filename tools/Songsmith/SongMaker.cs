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
        File.WriteAllText(Path.Combine(score.Folder, "song.json"), RecordWriter.Write(score));
        foreach (Difficulty difficulty in Difficulty.All)
            File.WriteAllText(Path.Combine(score.Folder, difficulty.Name + ".json"), ChartWriter.Write(score, ChartMaker.Make(score, sung, difficulty)));
        if (!withSound)
            return;
        (Wave instruments, Wave voices) = SongMixer.Mix(score, sung);
        OggFile.Write(score.FileOf("_Inst.ogg"), instruments);
        OggFile.Write(score.FileOf("_Voices.ogg"), voices);
    }
}
