namespace Quadrille.Songsmith.Singing;

/// <summary>The voices of the cast, by the ids of their characters.</summary>
public static class Singers
{
    private static readonly Singer Tock = new()
    {
        Id = "op-twins",
        LowestTonic = 52,
        Throat = 1.08,
        Edge = 2600,
        Openness = 0.5,
        Breath = 0.015,
        VibratoCents = 8,
        Hiccup = 7,
        Scoop = 0,
        Strong = ["to", "ko", "do"],
        Weak = ["ko", "to"],
        Held = 'o',
        Pan = 28,
        OwnTag = "tock",
    };

    private static readonly Singer[] All =
    [
        new()
        {
            Id = "default-bf", LowestTonic = 51, Throat = 1.04, Edge = 2300, Openness = 0.62, Breath = 0.05,
            Strong = ["da", "ba", "ta"], Weak = ["le", "de"], Held = 'a', Pan = 20,
        },
        new()
        {
            Id = "bf-kite", LowestTonic = 57, Throat = 1.16, Edge = 1900, Openness = 0.56, Breath = 0.06,
            Strong = ["ya", "la", "ta"], Weak = ["li", "ni"], Held = 'e', Pan = 20,
        },
        new()
        {
            Id = "bf-drum", LowestTonic = 46, Throat = 0.93, Edge = 1500, Openness = 0.7, Breath = 0.02, VibratoCents = 18,
            Strong = ["bo", "do", "mo"], Weak = ["mu", "bu"], Held = 'o', Pan = 20,
        },
        new()
        {
            Id = "default-op", LowestTonic = 45, Throat = 0.96, Edge = 3600, Openness = 0.45, Breath = 0.05, Rasp = 0.32,
            Scoop = 160, Strong = ["ka", "ra", "ka", "ta"], Weak = ["ro", "ko"], Held = 'a', Pan = -20,
        },
        new()
        {
            Id = "op-moth", LowestTonic = 62, Throat = 1.22, Edge = 1900, Openness = 0.78, Breath = 0.14, VibratoCents = 32,
            Whistle = 0.16, Strong = ["la", "na", "ya"], Weak = ["li", "ni"], Held = 'a', Pan = -20,
        },
        Tock with
        {
            LowestTonic = 52, Transposed = 12, Throat = 1.34, Edge = 1500, Strong = ["ti", "ki", "di"], Weak = ["ki", "ti"], Held = 'i', Pan = -28,
            OwnTag = "tick", Partner = Tock,
        },
    ];

    public static Singer Find(string id) =>
        Array.Find(All, singer => singer.Id == id) ?? throw new FormatException($"Nobody is called \"{id}\".");
}
