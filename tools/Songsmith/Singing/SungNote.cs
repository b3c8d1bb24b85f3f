namespace Quadrille.Songsmith.Singing;

/// <summary>One sung syllable, in seconds from the first beat; the charts are made of the same notes.</summary>
public sealed record SungNote
{
    public bool IsPlayer { get; init; }
    public double Start { get; init; }
    public double Length { get; set; }
    public double Key { get; init; }

    /// <summary>Beats since the bar began.</summary>
    public double BeatInBar { get; init; }
    public bool IsOnBeat => Math.Abs(BeatInBar - Math.Round(BeatInBar)) < 1e-6;

    /// <summary>So short that it could get lost between the others.</summary>
    public bool IsQuick => Length < 0.18;
    public char Vowel { get; init; }
    public bool IsAccented { get; init; }

    /// <summary>Held while the other singer moves on: it steps back, so that his notes are heard.</summary>
    public bool IsBackground { get; set; }

    /// <summary>Begins while the other singer holds a note.</summary>
    public bool IsInFront { get; set; }

    /// <summary>How much louder than others the score wants it.</summary>
    public double Decibels { get; init; }

    /// <summary>Which of several singers of a side, or what kind of note; empty for plain ones.</summary>
    public string Tag { get; init; } = "";

    /// <summary>Heights to which the voice slides while it holds the syllable, with their seconds from its start.</summary>
    public List<(double After, double Key)> Slides { get; init; } = [];

    public double End => Start + Length;
}
