namespace Quadrille.Engine;

/// <summary>The bell that a stretch of sound is seen through before its frequencies are measured.</summary>
public enum SpectrumWindow
{
    Rectangular,
    Triangle,
    Hamming,
    Hanning,
    Blackman,
    BlackmanHarris,
}
