namespace Quadrille.Songsmith.Singing;

/// <summary>Places of the first three formants in Hz for vowels and for the consonants that open them.</summary>
public static class Mouth
{
    /// <summary>What the lips and the tongue do before a vowel.</summary>
    /// <param name="Voiced">Hum that sounds through the closed mouth.</param>
    /// <param name="Burst">Noise of the opening, around <paramref name="BurstHertz"/>.</param>
    public readonly record struct Consonant(double F1, double F2, double F3, double Voiced, double Burst, double BurstHertz);

    public static (double F1, double F2, double F3) Vowel(char vowel) => vowel switch
    {
        'a' => (650, 1080, 2650),
        'e' => (400, 1700, 2600),
        'i' => (290, 1870, 2800),
        'o' => (400, 800, 2600),
        'u' => (350, 600, 2700),
        _ => throw new FormatException($"\"{vowel}\" is no vowel."),
    };

    public static Consonant Begin(char consonant) => consonant switch
    {
        'd' => new(250, 1700, 2700, 0.10, 0.17, 4200),
        't' => new(300, 1750, 2700, 0.00, 0.22, 4800),
        'k' => new(300, 1900, 2300, 0.00, 0.22, 2100),
        'b' => new(220, 800, 2300, 0.10, 0.16, 900),
        'l' => new(330, 1150, 2700, 0.18, 0.04, 1500),
        'n' => new(280, 1600, 2500, 0.18, 0.04, 1500),
        'm' => new(250, 1000, 2200, 0.18, 0.04, 1500),
        'r' => new(360, 1150, 1650, 0.18, 0.05, 1800),
        'y' => new(280, 2200, 2950, 0.16, 0.04, 2500),
        'h' => new(500, 1400, 2600, 0.00, 0.10, 1600),
        _ => throw new FormatException($"\"{consonant}\" is no consonant that anybody here sings."),
    };
}
