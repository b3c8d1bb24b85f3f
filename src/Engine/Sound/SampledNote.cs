namespace Quadrille.Engine;

/// <summary>A note out of a clip that may hold many: where its sample lies, what is repeated while it is held, how it sounds.</summary>
/// <remarks>Places are seconds of the clip, lengths seconds as they are heard.</remarks>
public readonly record struct SampledNote()
{
    public double Start { get; init; }

    /// <summary>Where the sample ends. What follows in the clip is never heard.</summary>
    public double End { get; init; } = double.PositiveInfinity;

    /// <summary>A note that is longer than its sample goes back from <see cref="LoopEnd"/> to here as often as it must.</summary>
    public double LoopStart { get; init; }

    /// <summary>No loop when this doesn't lie behind <see cref="LoopStart"/>: the note then ends with its sample.</summary>
    public double LoopEnd { get; init; }

    /// <summary>Speed and height together: 2 is an octave higher.</summary>
    public double Pitch { get; init; } = 1;

    /// <summary>Seconds until the note fades.</summary>
    public double Length { get; init; }

    public double Fade { get; init; } = 0.3;
}
