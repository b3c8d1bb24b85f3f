/*
 * Writes odd values into two JSON files in a player's folder. SendRemoteValues replaces the file
 * of remote values with a new one, while ChangeStore alters entries that store.json already has.
 * Both draw from the given Random, so the same seed, files and order of calls bring the same
 * changes.
 */
using System.Text.Json;
using System.Text.Json.Nodes;
using Quadrille.Engine;
using JsonNode = System.Text.Json.Nodes.JsonNode;

namespace Quadrille.Tests.Game.Evenings;

/// <summary>Puts values into a player's files that nobody expects there: from a later version, a server's slip, or a curious hand.</summary>
/// <param name="tell">Hears what was changed.</param>
internal sealed class Meddler(string folder, Random random, Action<string> tell)
{
    private const int Changes = 5;

    /// <summary>What it puts in the place of texts.</summary>
    public static readonly string[] OddTexts = ["", "x", "null", "[]", "{}", "[null]", "-1"];

    private static readonly int[] OddInts = [-1, 0, 1, 99, int.MaxValue, int.MinValue];
    /// <summary>
    /// Kept as texts, because a JSON number can't be NaN.
    /// </summary>
    private static readonly string[] OddFloats = ["-1", "0", "0.001", "1E+30", "NaN"];

    private string StorePath => Path.Combine(folder, "store.json");

    public void SendRemoteValues()
    {
        // GetValue(null) works for static fields only; an instance field in GameConstants would
        // make it throw.
        var keys = typeof(GameConstants).GetFields()
            .Where(static field => field.GetValue(null) is GameConstant<int> or GameConstant<float>).Select(static field => field.Name).ToArray();
        var values = new JsonObject();
        // A key that is picked twice keeps its last value, so fewer than five may be written.
        for (var i = 0; i < Changes; i++)
            values[Pick(keys)] = Pick(OddFloats);
        tell($"gets {values.ToJsonString()}");
        File.WriteAllText(Path.Combine(folder, LocalRemoteValues.FileName), values.ToJsonString());
    }

    public void ChangeStore()
    {
        // Before the game has saved anything there is nothing to change.
        if (!File.Exists(StorePath))
            return;
        var store = JsonNode.Parse(File.ReadAllText(StorePath))!.AsObject();
        for (var i = 0; i < Changes; i++)
        {
            Change(store["ints"]!.AsObject(), Pick(OddInts));
            Change(store["floats"]!.AsObject(), Pick(OddFloats));
            Change(store["texts"]!.AsObject(), Pick(OddTexts));
        }
        File.WriteAllText(StorePath, store.ToJsonString(new JsonSerializerOptions { WriteIndented = true }));
    }

    private void Change(JsonObject table, JsonNode value)
    {
        if (table.Count == 0)
            return;
        // Only existing keys get new values; none is added. The value is a fresh node from each
        // call, as a JsonNode can't have two parents.
        var key = table.ElementAt(random.Next(table.Count)).Key;
        tell($"finds {value.ToJsonString()} in \"{key}\"");
        table[key] = value;
    }

    private T Pick<T>(T[] choices) => choices[random.Next(choices.Length)];
}
