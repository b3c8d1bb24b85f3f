namespace Quadrille.Game.Data;

/// <summary>Older saves hold the progress of four modes under these parts of keys. They are still read, so each letter counts.</summary>
public sealed partial class GameStatic
{
    public const string PREFIX_SHOTTING_GAME = "shotting-";
    public const string PREFIX_CHARACTER_TEST = "ctest-";
    public const string PREFIX_TWO_DUELIST = "-2duelist";

    public static string MakeKeyForCharacterTestMode(string songId, string characterId) => $"{PREFIX_CHARACTER_TEST}{characterId}-{songId}";

    public static string MakeKeyForShottingGameMode(string songId) => PREFIX_SHOTTING_GAME + songId;

    public static string MakeKeyForTwoDuelistMode(string songId) => songId + PREFIX_TWO_DUELIST;

    /// <summary>The same word as for two players, but before the id.</summary>
    public static string MakeKeyForBounderMode(string songId) => PREFIX_TWO_DUELIST + songId;
}
