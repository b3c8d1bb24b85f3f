using Quadrille.Songsmith.Scores;
using Quadrille.Songsmith.Sound;

namespace Quadrille.Songsmith;

/// <summary>Makes the tunes of the menus, which play round and round without a seam.</summary>
public static class MusicMaker
{
    /// <summary>Samples of the next round that are made, too: the last ones of a round already make room for what comes.</summary>
    private const int Ahead = Wave.Rate;

    public static void Make(string scorePath)
    {
        SongScore score = ScoreReader.Read(scorePath);
        var round = (int)Math.Round(score.Times.Length * Wave.Rate);
        Wave rounds = Mastering.Finish(BandMixer.Mix(score, 0, 2 * round + Ahead, 3))[0];
        // The second round begins with what the first one leaves ringing, as every later one will.
        OggFile.Write(Path.ChangeExtension(scorePath, ".ogg"), Wave.From(rounds.Left[round..(2 * round)], rounds.Right[round..(2 * round)]), 4);
    }
}
