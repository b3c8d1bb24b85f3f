namespace Quadrille.Game.Songs.Characters;

/// <summary>Names of the animation triggers and parameters that a singer has for each of eight note codes.</summary>
internal static class LaneTriggers
{
    public static readonly string[] Sing = Names("Sing");
    public static readonly string[] SingLongStart = Names("SingLongStart");
    public static readonly string[] SingLongEnd = Names("SingLongEnd");
    public static readonly string[] MissNote = Names("MissNote");
    public static readonly string[] SingLongSpeed = Names("SingLongSpeed");

    private static string[] Names(string prefix) => [.. Enumerable.Range(0, 8).Select(lane => prefix + lane)];
}
