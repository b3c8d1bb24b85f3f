/*
 * Checks a JSON reader that forgives much but not everything: text is parsed into nodes, which
 * convert on reading and write themselves back compactly. Missing members can be chained without a
 * check, while a value of the wrong kind throws FormatException. That is also the one exception
 * which damaged or deeply nested text may cause.
 */
using Quadrille.Engine;

namespace Quadrille.Tests.Engine.Json;

public class JsonNodeTests
{
    /// <summary>
    /// Rules in these cases: bare words become strings with their case kept, a repeated name takes
    /// the last value at the first one's place, empty entries vanish, open brackets close at the
    /// end of the text, and words after the root are ignored. A comment mark inside quotes is plain
    /// text, and 1e999, too large for a double, stays a string.
    /// </summary>
    [Theory]
    [InlineData("""{"a":[1,2.50,"x"],"b":{"c":null}}""", """{"a":[1,2.5,"x"],"b":{"c":null}}""")]
    [InlineData("""{ a : word , b : "1" , c : tRue }""", """{"a":"word","b":"1","c":"tRue"}""")]
    [InlineData("""{"a":1,"b":2,"a":[3]}""", """{"a":[3],"b":2}""")]
    [InlineData("{\"a\": 1, // no \"quote\" counts here }\n\"b\": \"http://x\"}", """{"a":1,"b":"http://x"}""")]
    [InlineData("""{"a":[1,[2,{"b":3""", """{"a":[1,[2,{"b":3}]]}""")]
    [InlineData("""[1,,2,]""", "[1,2]")]
    [InlineData("""{"a":,5,"b":1}""", """{"b":1}""")]
    [InlineData("""{"a":1} rest""", """{"a":1}""")]
    [InlineData("""["\t\n\r\b\f\"\\\/\u0001\u00e9\u001F"]""", """["\t\n\r\b\f\"\\/\u0001é\u001F"]""")]
    [InlineData("""["\u12"]""", """["u12"]""")]
    [InlineData("[1e21,0.30000000000000004,-0.5,1e999]", "[1E+21,0.3,-0.5,\"1e999\"]")]
    [InlineData("12", "12")]
    [InlineData("", "\"\"")]
    public void ReadsLenientlyAndWritesCompactly(string text, string compact) => Assert.Equal(compact, JsonNode.Parse(text).ToString());

    /// <summary>
    /// The limits of leniency: a closing bracket too many and a string without its end are refused,
    /// though a missing closing bracket is not.
    /// </summary>
    [Theory]
    [InlineData("{}}")]
    [InlineData("]")]
    [InlineData("{\"a\":\"b}")]
    [InlineData("[\"a\\\"]")]
    public void RefusesWhatIsNoJson(string text) => Assert.Throws<FormatException>(() => JsonNode.Parse(text));

    /// <summary>
    /// Runs under a culture with a decimal comma, yet only the point counts: "7,5" gives 0. Whole
    /// numbers are cut towards zero and stop at int.MaxValue. As a bool, a number is true even when
    /// it is 0; null, lists, the empty string and "false" in any case are false.
    /// </summary>
    [Theory, Culture("de-DE")]
    [InlineData("2.9", 2, 2.9, true)]
    [InlineData("-0.5", 0, -0.5, true)]
    [InlineData("0", 0, 0, true)]
    [InlineData("1e3", 1000, 1000, true)]
    [InlineData("123456789012345678", int.MaxValue, 123456789012345678, true)]
    [InlineData("\" 7.5 \"", 7, 7.5, true)]
    [InlineData("\"7,5\"", 0, 0, true)]
    [InlineData("NaN", 0, 0, true)]
    [InlineData("true", 0, 0, true)]
    [InlineData("\"FALSE\"", 0, 0, false)]
    [InlineData("\"\"", 0, 0, false)]
    [InlineData("null", 0, 0, false)]
    [InlineData("[1]", 0, 0, false)]
    public void ConvertsValues(string value, int whole, double number, bool flag)
    {
        // Wrapped in a list, so the value is read as an element and not as the root.
        var node = JsonNode.Parse($"[{value}]")[0];
        Assert.Equal((whole, number, (float)number, flag), (node.AsInt, node.AsDouble, node.AsFloat, node.AsBool));
    }

    [Fact]
    public void MissingReadsAsEmptyButTheWrongKindFails()
    {
        var root = JsonNode.Parse("""{"none":null,"number":1,"list":[5],"big":1e300}""");
        // A missing node answers further lookups with missing nodes, so the chain ends in 0 rather
        // than an exception.
        Assert.Equal((0, "", false, 0), (root["x"]["y"][3].AsInt, root["x"].AsString, root["x"].Exists, root["x"].AsArray.Count));
        Assert.Equal((0, 0f), (root["list"][1].AsInt, root["big"].AsFloat));
        // An explicit null exists, unlike a missing member, so asking it for a list is an error.
        // The root of an empty text is likewise an empty string and not missing.
        Assert.True(root["none"].Exists);
        Assert.Throws<FormatException>(() => root["none"].AsArray);
        Assert.Throws<FormatException>(() => root["number"]["x"]);
        Assert.Throws<FormatException>(() => root["list"].AsObject);
        Assert.Throws<FormatException>(() => JsonNode.Parse("")["x"]);
    }

    [Fact]
    public void MembersKeepTheirOrderAndNames()
    {
        // The names k0 to k39 come twice. Each keeps its first place but takes the later value, so
        // k5 ends as 65, while k45 stays 45.
        var many = string.Join(',', Enumerable.Range(0, 100).Select(i => $"\"k{i % 60}\":{i}"));
        var names = new List<string>();
        foreach (var member in JsonNode.Parse($"{{{many}}}"))
            names.Add($"{member.Key}={member.AsInt}");
        Assert.Equal(Enumerable.Range(0, 60).Select(i => $"k{i}={(i < 40 ? i + 60 : i)}"), names);
    }

    /// <summary>Charts come from anywhere: whatever is done to one, it is read or refused, and never runs away.</summary>
    [Fact]
    public void DamagedTextsAreReadOrRefused()
    {
        // A fixed seed makes each run damage the same texts.
        var random = new Random(1);
        const string sound = """{"song":{"bpm":120,"speed":1.2,"notes":[{"mustHitSection":true,"sectionNotes":[[1500,0,0],[2000,2,250,"hey"]]}]}}""";
        var refused = 0;
        for (var i = 0; i < 20_000; i++)
        {
            // Takes a random beginning of the doubled text, possibly empty, then overwrites up to
            // five letters with JSON marks, a null character or half a surrogate pair.
            var letters = (sound + sound).ToCharArray(0, random.Next(sound.Length * 2));
            for (var change = random.Next(6); change > 0 && letters.Length > 0; change--)
                letters[random.Next(letters.Length)] = "{}[],:\"\\/ 9e-.\u0000\uD800"[random.Next(16)];
            try
            {
                // What was written is read again, so odd input must not lead to output that breaks
                // the reader in another way. Only FormatException is caught; anything else fails
                // the test.
                JsonNode.Parse(JsonNode.Parse(new string(letters)).ToString());
            }
            catch (FormatException)
            {
                refused++;
            }
        }
        // Makes sure that the damage led to both outcomes at least once.
        Assert.InRange(refused, 1, 19_999);
        // Open brackets alone would be forgiven, so it is the depth that must be refused. A stack
        // overflow could not be caught and would end the whole test run.
        Assert.Throws<FormatException>(() => JsonNode.Parse(new string('[', 10_000_000)));
        Assert.Throws<FormatException>(() => JsonNode.Parse(string.Concat(Enumerable.Repeat("{\"a\":", 100_000))));
    }
}
