namespace Quadrille.Songsmith.Sound;

/// <summary>Brings the sum of tracks to the one loudness of all music without letting a peak through.</summary>
public static class Mastering
{
    /// <summary>In LUFS.</summary>
    private const double Loud = -14;

    /// <summary>Vorbis adds some peaks of its own, so the ceiling lies below the permitted -1 dB.</summary>
    private const double Ceiling = -2.8;

    /// <summary>The limiter takes loudness away, so the gain in front of it is found by trying.</summary>
    public static Wave[] Finish(params Wave[] tracks) => Finish(Loud, Loudness.Measure, tracks);

    /// <param name="loudness">Wanted, as it is measured.</param>
    public static Wave[] Finish(double loudness, Func<Wave, double> measure, params Wave[] tracks)
    {
        double gain = 1;
        for (var round = 0; ; round++)
        {
            Wave[] finished = Array.ConvertAll(tracks, track => track.Copy());
            foreach (Wave track in finished)
                track.Scale(gain);
            Limiter.Hold(Ceiling, finished);
            var sum = new Wave(tracks[0].Length);
            foreach (Wave track in finished)
                sum.Add(track);
            var missing = loudness - measure(sum);
            if (Math.Abs(missing) < 0.1 || round == 8)
                return finished;
            gain *= Math.Pow(10, missing / 20);
        }
    }
}
