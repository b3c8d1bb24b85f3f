using Quadrille.Songsmith.Scores;
using Quadrille.Songsmith.Sound;

namespace Quadrille.Songsmith;

/// <summary>Makes the tunes of the menus, which play round and round without a seam.</summary>
public static class MusicMaker
{
    private const double TargetLoudness = -18;

    public static void Make(string scorePath)
    {
        SongScore score = ScoreReader.Read(scorePath);
        var round = (int)Math.Round(score.Times.Length * Wave.Rate);
        Wave twice = Mastering.Finish(TargetLoudness, BandMixer.Mix(score, 0, 2 * round, 2))[0];
        // The second round begins with what the first one leaves ringing, as every later one will.
        OggFile.Write(Path.ChangeExtension(scorePath, ".ogg"), Wave.From(twice.Left[round..], twice.Right[round..]), 4);
    }
}
