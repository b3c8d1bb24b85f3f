namespace Quadrille.Songsmith.Scores;

/// <summary>One player of the band and his place in the mix.</summary>
public sealed record Instrument
{
    public string Name { get; init; } = "";
    public int Program { get; init; }
    public bool IsDrums { get; init; }

    /// <summary>Lowest note that a bass figure or the tonic of a tune may take, and the middle of chords.</summary>
    public int At { get; set; } = 60;

    /// <summary>Loudness in dB against a singer.</summary>
    public double Level { get; set; } = -6;

    /// <summary>-100 is left, 100 is right.</summary>
    public double Pan { get; set; }

    /// <summary>Share that goes into the room, in percent.</summary>
    public double Room { get; set; } = 15;

    /// <summary>Edges of the band that is let through, in Hz.</summary>
    public double LowCut { get; set; } = 30;
    public double HighCut { get; set; } = 16000;

    /// <summary>Milliseconds between the strings of a strummed chord.</summary>
    public double Strum { get; set; }

    /// <summary>Sounding part of the written length, in percent; without it, notes nearly touch.</summary>
    public double? Hold { get; set; }

    /// <summary>Warm overdrive, 0 to 100.</summary>
    public double Drive { get; set; }

    /// <summary>Seconds by which notes come before their place: for sounds that swell towards it.</summary>
    public double Early { get; set; }

    /// <summary>Kits only: a deep thump below the kick drum, in percent of the kit's peak.</summary>
    public double Thump { get; set; }

    /// <summary>Decibels by which the kick drum pushes this instrument aside.</summary>
    public double Pump { get; set; }
}
