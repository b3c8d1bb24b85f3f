/*
 * Checks the game's source as text for references that break its layers. ReadGame loads the C#
 * files without line comments and quoted texts, and patterns then find declared types, used names
 * and mode namespaces. One test reports names that are declared only on higher floors, the other
 * reports modes that are named outside their own folder; both hand their findings to Faults.None.
 */
using System.Text.RegularExpressions;
using Quadrille.Tests.Content;

namespace Quadrille.Tests.Game;

/// <summary>Keeps the rooms of the game on their floors.</summary>
public sealed partial class FloorTests
{
    /// <summary>From the ground up. Above them are the modes, and the files beside the rooms, which may know all.</summary>
    private static readonly string[] Floors = ["Data", "Shell", "Songs", "Play", "Meta", "Menus"];

    private readonly List<(string Place, string Text)> files = ReadGame();

    [Fact]
    public void EachRoomNamesOnlyWhatLiesBelow()
    {
        // Types from outside the listed floors have no home here, so their names aren't judged by
        // this test.
        var homes = files.Where(static file => FloorOf(file.Place) < Floors.Length)
            .SelectMany(static file => Declaration().Matches(file.Text).Select(match => (Name: match.Groups[1].Value, file.Place)))
            .ToLookup(static type => type.Name, static type => type.Place);
        // A name counts only if all its homes lie higher. One declared in both Data and Menus may
        // be used in Songs; one from Menus alone may not.
        var upward =
            from file in files
            from name in Name().Matches(file.Text).Select(static match => match.Value).Distinct()
            where homes.Contains(name) && homes[name].All(home => FloorOf(home) > FloorOf(file.Place))
            select $"{file.Place} takes {name} from {homes[name].First()}";
        Faults.None(upward);
    }

    /// <summary>A mode's names need its namespace, which no other room has; the challenge road is there for all modes.</summary>
    [Fact]
    public void OnlyTheRoofKnowsTheModes()
    {
        var taken =
            from file in files
            where file.Place.Contains('/') && !file.Place.StartsWith("Sampler/", StringComparison.Ordinal)
            from mode in Mode().Matches(file.Text).Select(static match => match.Groups[1].Value).Distinct()
            where !file.Place.StartsWith($"Modes/{mode}/", StringComparison.Ordinal) && !(mode == "Challenge" && file.Place.StartsWith("Modes/", StringComparison.Ordinal))
            select $"{file.Place} takes from {mode}";
        Faults.None(taken);
    }

    /// <summary>
    /// Play/A.cs is on floor 3; an unlisted first folder, or a file without a folder, gets 6, above
    /// all others.
    /// </summary>
    private static int FloorOf(string place) => Array.IndexOf(Floors, place.Split('/')[0]) is var floor and >= 0 ? floor : Floors.Length;

    private static List<(string Place, string Text)> ReadGame()
    {
        var game = Path.Combine(ContentFolder.Path, "../src/Game");
        return [.. from file in Directory.EnumerateFiles(game, "*.cs", SearchOption.AllDirectories)
                   let place = Path.GetRelativePath(game, file).Replace('\\', '/')
                   where place.Split('/')[0] is not ("bin" or "obj")
                   select (place, CommentOrText().Replace(File.ReadAllText(file), ""))];
    }

    /// <summary>
    /// Whichever begins first is taken whole, so slashes within a text don't start a comment, and a
    /// quote within a comment doesn't start a text.
    /// </summary>
    [GeneratedRegex("//.*|\"(?:\\\\.|[^\"\\\\])*\"")]
    private static partial Regex CommentOrText();

    /// <summary>
    /// Tied to the start of a line, so indented, nested types aren't found.
    /// </summary>
    [GeneratedRegex(@"^(?:\w+ )*(?:record struct|class|struct|record|interface|enum) ([A-Z]\w*)", RegexOptions.Multiline)]
    private static partial Regex Declaration();

    [GeneratedRegex(@"Quadrille\.Game\.Modes\.(\w+)")]
    private static partial Regex Mode();

    [GeneratedRegex(@"\b[A-Z]\w*")]
    private static partial Regex Name();
}
