namespace Quadrille.Songsmith.Singing;

/// <summary>Places of the first three formants in Hz for vowels and for the consonants that open them.</summary>
public static class Mouth
{
    /// <summary>What the lips and the tongue do before a vowel.</summary>
    /// <param name="Seconds">How long before the beat the mouth closes for it.</param>
    /// <param name="Opening">Seconds in which the mouth goes two thirds of the way to the vowel.</param>
    /// <param name="Voiced">Hum that sounds through the closed mouth.</param>
    /// <param name="Burst">Noise of the opening, around <paramref name="BurstHertz"/>.</param>
    /// <param name="Puff">Breath that comes with the opening.</param>
    public readonly record struct Consonant(
        double F1, double F2, double F3, double Seconds, double Opening, double Voiced, double Burst, double BurstHertz, double Puff)
    {
        /// <summary>The voice goes on through it.</summary>
        public bool IsHummed => Voiced > 0.3;
    }

    public static (double F1, double F2, double F3) Vowel(char vowel) => vowel switch
    {
        'a' => (760, 1170, 2500),
        'e' => (550, 1750, 2500),
        'i' => (310, 2150, 2900),
        'o' => (500, 920, 2450),
        'u' => (330, 950, 2350),
        _ => throw new FormatException($"\"{vowel}\" is no vowel."),
    };

    public static Consonant Begin(char consonant) => consonant switch
    {
        'd' => new(250, 1700, 2700, 0.040, 0.014, 0.12, 0.23, 4200, 0.05),
        't' => new(300, 1750, 2700, 0.045, 0.012, 0.00, 0.27, 4800, 0.10),
        'k' => new(300, 1950, 2250, 0.045, 0.016, 0.00, 0.30, 1900, 0.08),
        'b' => new(220, 900, 2300, 0.040, 0.014, 0.12, 0.22, 900, 0.04),
        'l' => new(330, 1150, 2800, 0.048, 0.016, 0.45, 0.06, 1500, 0.00),
        'n' => new(260, 1600, 2500, 0.048, 0.012, 0.45, 0.06, 1500, 0.00),
        'm' => new(240, 950, 2200, 0.048, 0.012, 0.45, 0.06, 900, 0.00),
        'r' => new(330, 1150, 1600, 0.045, 0.020, 0.30, 0.08, 1800, 0.00),
        'y' => new(280, 2250, 3000, 0.050, 0.022, 0.45, 0.06, 2500, 0.00),
        'h' => new(500, 1400, 2600, 0.040, 0.020, 0.00, 0.05, 1600, 0.40),
        _ => throw new FormatException($"\"{consonant}\" is no consonant that anybody here sings."),
    };
}
