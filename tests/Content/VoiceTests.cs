/*
 * Sings one long "a" with each listed singer and compares the power at its first eight harmonics
 * with the power half-way between them.
 */
using Quadrille.Songsmith;
using Quadrille.Songsmith.Checks;
using Quadrille.Songsmith.Scores;
using Quadrille.Songsmith.Singing;

namespace Quadrille.Tests.Content;

public sealed class VoiceTests
{
    /// <summary>Folds that open unevenly add tones half-way between the harmonics; with too many of them a voice is heard an octave too low.</summary>
    [Theory]
    [InlineData("default-bf")]
    [InlineData("bf-kite")]
    [InlineData("bf-drum")]
    [InlineData("default-op")]
    [InlineData("op-moth")]
    [InlineData("op-twins")]
    public void AVoiceIsHeardAtTheHeightOfItsNotes(string id)
    {
        var key = Singers.Find(id).LowestTonic + 7;
        float[] sung = Voice.Sing(Singers.Find(id), [new SungNote { Start = 0.1, Length = 0.8, Key = key, Vowel = 'a' }], 0, Wave.Rate);
        var magnitudes = new double[8192];
        new Spectrum(16384).Measure(sung, Wave.Rate / 2, magnitudes);

        double PowerAt(double harmonic)
        {
            // One step of the spectrum is Wave.Rate / 16384 Hz wide. The cast rounds down, so the
            // true place lies between middle and middle + 1; the twelve steps from middle - 5 to
            // middle + 6 surround it evenly.
            var middle = (int)(harmonic * Pitch.ToHertz(key) * 16384 / Wave.Rate);
            return magnitudes[(middle - 5)..(middle + 7)].Sum(magnitude => magnitude * magnitude);
        }

        var harmonics = Enumerable.Range(1, 8).Sum(n => PowerAt(n));
        var between = Enumerable.Range(1, 8).Sum(n => PowerAt(n - 0.5));
        // In decibels: -20 means that the tones between have at most a hundredth of the harmonics'
        // power.
        Assert.InRange(10 * Math.Log10(between / harmonics), -100, -20);
    }
}
