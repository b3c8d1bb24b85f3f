/*
 * Holds a fixed table of singers and looks them up by id. Scores are read with the LowestTonic of
 * the singer found here, and SideVoice then follows his Partner, so a pair is reached through one
 * entry.
 */
namespace Quadrille.Songsmith.Singing;

/// <summary>The voices of the cast, by the ids of their characters.</summary>
public static class Singers
{
    /// <summary>
    /// Reached only as the Partner of the last entry in All. He must be declared before All: static
    /// fields are initialised in textual order, and the "with" there would otherwise meet null.
    /// </summary>
    private static readonly Singer Tock = new()
    {
        Id = "op-twins",
        LowestTonic = 45,
        Throat = 1.06,
        Edge = 7000,
        Openness = 0.48,
        Breath = 0.08,
        VibratoCents = 10,
        VibratoHertz = 7,
        Hiccup = 7,
        Scoop = 0,
        Strong = ["to", "ka", "do"],
        Weak = ["ko", "ta"],
        Held = 'o',
        Pan = 28,
        OwnTag = "tock",
    };

    /// <summary>
    /// Syllable.Choose reads the first two letters of each syllable, so they must be a consonant
    /// known to Mouth.Begin and a vowel known to Mouth.Vowel, or singing throws. The beat picks the
    /// syllable modulo the list's length: with three strong ones, beat 3 takes the first again.
    /// </summary>
    private static readonly Singer[] All =
    [
        new()
        {
            Id = "default-bf", LowestTonic = 51, Throat = 1.18, Edge = 4200, Openness = 0.62, Breath = 0.04, VibratoCents = 30, VibratoHertz = 6,
            Strong = ["da", "de", "ta"], Weak = ["da", "le"], Held = 'a', Pan = 20,
        },
        new()
        {
            Id = "bf-kite", LowestTonic = 57, Throat = 1.24, Edge = 1500, Openness = 0.62, Breath = 0.045, VibratoCents = 32, VibratoHertz = 6.4,
            Strong = ["ti", "ke", "ta"], Weak = ["ti", "li"], Held = 'e', Pan = 20,
        },
        new()
        {
            Id = "bf-drum", LowestTonic = 46, Throat = 0.95, Edge = 6000, Openness = 0.52, Breath = 0.07, VibratoCents = 22, VibratoHertz = 5.2,
            Strong = ["bo", "da", "bo"], Weak = ["ba", "du"], Held = 'o', Pan = 20,
        },
        new()
        {
            Id = "default-op", LowestTonic = 45, Throat = 0.94, Edge = 8000, Openness = 0.42, Breath = 0.04, Rasp = 0.3, VibratoCents = 35, VibratoHertz = 5.4,
            Scoop = 160, Strong = ["ka", "da", "ka", "ta"], Weak = ["ro", "ko"], Held = 'a', Pan = -20,
        },
        new()
        {
            Id = "op-moth", LowestTonic = 62, Throat = 1.2, Edge = 2400, Openness = 0.74, Breath = 0.045, VibratoCents = 40, VibratoHertz = 5.7,
            Whistle = 0.16, Strong = ["la", "na", "ya"], Weak = ["li", "ni"], Held = 'a', Pan = -20,
        },
        Tock with
        {
            LowestTonic = 45, Transposed = 12, Throat = 1.32, Breath = 0.035, Edge = 1300, Openness = 0.6, Strong = ["ti", "ke", "di"], Weak = ["ki", "te"], Held = 'i', Pan = -28,
            OwnTag = "tick", Partner = Tock,
        },
    ];

    /// <summary>
    /// The match is exact, including case, and an unknown id ends the reading of the score with an
    /// exception instead of a silent part.
    /// </summary>
    public static Singer Find(string id) =>
        Array.Find(All, singer => singer.Id == id) ?? throw new FormatException($"Nobody is called \"{id}\".");
}
