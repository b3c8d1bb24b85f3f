namespace Quadrille.Engine;

/// <summary>A clip that sounds now, once for each time it was started.</summary>
/// <param name="Volume">As its source has it, the switches of sound and music included; 0 can't be heard.</param>
/// <param name="Seconds">Since its start; below 0 while it still waits for it.</param>
public readonly record struct Sounding(AudioClip Clip, float Volume, bool IsLoop, double Seconds);
