/*
 * Turns the drum names of pattern rows into MIDI keys, which Performer plays as they are, without
 * chord or octave.
 */
namespace Quadrille.Songsmith.Playing;

/// <summary>Names of drums as patterns write them, with their keys in the general MIDI drum kits.</summary>
public static class Drums
{
    /// <summary>
    /// Names must match exactly, capitals included. KickDrum picks its hits by key 36, so "kick"
    /// counts there and "kick2", key 35, does not.
    /// </summary>
    private static readonly Dictionary<string, int> Keys = new()
    {
        ["kick"] = 36,
        ["kick2"] = 35,
        ["stick"] = 37,
        ["snare"] = 38,
        ["clap"] = 39,
        ["snare2"] = 40,
        ["floor"] = 41,
        ["hat"] = 42,
        ["floor2"] = 43,
        ["pedal"] = 44,
        ["tom"] = 45,
        ["open"] = 46,
        ["tom2"] = 47,
        ["tom3"] = 48,
        ["crash"] = 49,
        ["tom4"] = 50,
        ["ride"] = 51,
        ["china"] = 52,
        ["bell"] = 53,
        ["tambourine"] = 54,
        ["splash"] = 55,
        ["cowbell"] = 56,
        ["crash2"] = 57,
        ["bongo"] = 60,
        ["bongo2"] = 61,
        ["conga"] = 62,
        ["conga2"] = 63,
        ["conga3"] = 64,
        ["timbale"] = 65,
        ["timbale2"] = 66,
        ["agogo"] = 67,
        ["agogo2"] = 68,
        ["cabasa"] = 69,
        ["maracas"] = 70,
        ["whistle"] = 72,
        ["guiro"] = 73,
        ["guiro2"] = 74,
        ["claves"] = 75,
        ["block"] = 76,
        ["block2"] = 77,
        ["triangle"] = 81,
        ["triangle2"] = 80,
        ["shaker"] = 82,
        ["bells"] = 83,
        ["castanets"] = 85,
        ["surdo"] = 87,
    };

    /// <summary>
    /// An unknown name throws a FormatException, which Program prints as a plain message. Performer
    /// asks for the key only when it plays a step, so rests do not test the name.
    /// </summary>
    public static int KeyOf(string name) =>
        Keys.TryGetValue(name, out var key) ? key : throw new FormatException($"There is no drum \"{name}\".");
}
