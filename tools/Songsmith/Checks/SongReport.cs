namespace Quadrille.Songsmith.Checks;

/// <summary>What was measured of one song, and everything that is wrong with it.</summary>
public sealed record SongReport(string Id)
{
    public double Seconds { get; set; }
    public double Loudness { get; set; }
    public double Peak { get; set; }

    /// <summary>Loudness of the voice track minus that of the instruments, in dB.</summary>
    public double VoiceAbove { get; set; }
    public double WorstOnset { get; set; }

    /// <summary>Player's notes a second on easy, normal and hard.</summary>
    public double[] Densities { get; } = new double[3];
    public double Megabytes { get; set; }
    public List<string> Faults { get; } = [];

    public override string ToString() => FormattableString.Invariant(
        $"{Id,-20} {Seconds,5:0.0} s {Loudness,6:0.0} LUFS {Peak,5:0.0} dB  voices {VoiceAbove,4:+0.0;-0.0} dB  onsets {WorstOnset * 1000,3:0} ms  notes/s {Densities[0]:0.0} {Densities[1]:0.0} {Densities[2]:0.0}  {Megabytes:0.0} MB");
}
