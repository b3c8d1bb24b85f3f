using System.Buffers;
using System.Globalization;
using System.Text;
using System.Text.Json;

namespace Quadrille.Engine;

/// <summary>The store's values as the text of its file: one object for each kind of value.</summary>
internal sealed class StoreText
{
    private const string Ints = "ints";
    private const string Floats = "floats";
    private const string Texts = "texts";

    private static readonly string[] Kinds = [Ints, Floats, Texts];

    private readonly ArrayBufferWriter<byte> buffer = new();

    /// <summary>Reads all that can be read of a text.</summary>
    /// <returns>False when something had to be left out or guessed.</returns>
    public static bool TryRead(byte[] content, Dictionary<string, StoredValue> values)
    {
        // A byte-order mark comes from an editor and is no fault.
        var text = content.AsMemory(content.AsSpan().StartsWith(Encoding.UTF8.Preamble) ? Encoding.UTF8.Preamble.Length : 0);
        try
        {
            using var document = JsonDocument.Parse(text);
            return TryReadGroups(document.RootElement, values);
        }
        catch (Exception fault) when (IsBadText(fault))
        {
            ReadByLines(Encoding.UTF8.GetString(text.Span), values);
            return false;
        }
    }

    /// <summary>The whole text; it is good until the next call.</summary>
    public ReadOnlySpan<byte> Write(Dictionary<string, StoredValue> values)
    {
        buffer.ResetWrittenCount();
        using var writer = new Utf8JsonWriter(buffer, new JsonWriterOptions { Indented = true });
        writer.WriteStartObject();
        WriteKind(writer, Ints, values, StoredKind.Int);
        WriteKind(writer, Floats, values, StoredKind.Float);
        WriteKind(writer, Texts, values, StoredKind.Text);
        writer.WriteEndObject();
        writer.Flush();
        return buffer.WrittenSpan;
    }

    private static void WriteKind(Utf8JsonWriter writer, string name, Dictionary<string, StoredValue> values, StoredKind kind)
    {
        writer.WriteStartObject(name);
        foreach (var (key, value) in values)
        {
            if (value.Kind != kind)
                continue;
            writer.WritePropertyName(key);
            if (kind == StoredKind.Int)
                writer.WriteNumberValue(value.Int);
            else if (kind == StoredKind.Text)
                writer.WriteStringValue(value.Text);
            else if (float.IsFinite(value.Float))
                writer.WriteNumberValue(value.Float);
            else
                writer.WriteStringValue(value.Float.ToString(CultureInfo.InvariantCulture));
        }
        writer.WriteEndObject();
    }

    /// <summary>The game writes the groups in one order: where the name of one is damaged, its place tells what it holds.</summary>
    private static bool TryReadGroups(JsonElement root, Dictionary<string, StoredValue> values)
    {
        if (root.ValueKind != JsonValueKind.Object)
            return false;
        var (isWhole, named) = (true, 0);
        foreach (var (place, group) in root.EnumerateObject().Index())
        {
            var kind = Array.Find(Kinds, known => group.NameEquals(known));
            named += kind == null ? 0 : 1;
            kind ??= Kinds.ElementAtOrDefault(place) is { } missing && !root.TryGetProperty(missing, out _) ? missing : null;
            if (kind != null)
                isWhole &= TryReadKind(kind, group.Value, values);
        }
        return isWhole && named == Kinds.Length;
    }

    private static bool TryReadKind(string kind, JsonElement entries, Dictionary<string, StoredValue> values)
    {
        var isWhole = entries.ValueKind == JsonValueKind.Object;
        for (var entry = isWhole ? entries.EnumerateObject() : default; entry.MoveNext();)
        {
            if (ReadValue(kind, entry.Current.Value) is { } value)
                values[entry.Current.Name] = value;
            else
                isWhole = false;
        }
        return isWhole;
    }

    /// <summary>The game writes one entry a line, so a broken line costs only itself.</summary>
    private static void ReadByLines(string text, Dictionary<string, StoredValue> values)
    {
        var place = 0;
        foreach (var line in text.Split('\n', StringSplitOptions.TrimEntries))
        {
            // No entry has quotes within its text, so this is a heading wherever it stands.
            var named = Array.FindIndex(Kinds, kind => line.Contains($"\"{kind}\": {{", StringComparison.Ordinal));
            if (named >= 0)
                place = named;
            try
            {
                using var entries = JsonDocument.Parse($"{{{line.Trim(',')}}}");
                foreach (var pair in entries.RootElement.EnumerateObject())
                {
                    if (ReadValue(KindOf(pair.Value, Kinds[place]), pair.Value) is { } value)
                        values[pair.Name] = value;
                }
            }
            catch (Exception fault) when (IsBadText(fault))
            {
                // What can't be read even alone is lost.
            }
            // The next group begins, even if its heading is damaged.
            if (line.EndsWith('}') || line.EndsWith("},", StringComparison.Ordinal))
                place = Math.Min(place + 1, Kinds.Length - 1);
        }
    }

    /// <summary>What a value is, as far as it shows by itself. A damaged heading would make it something else.</summary>
    /// <param name="heading">The kind under which it seems to stand.</param>
    private static string KindOf(JsonElement value, string heading) => value.ValueKind switch
    {
        JsonValueKind.String => heading != Texts && ReadValue(Floats, value) is { } number && !float.IsFinite(number.Float) ? Floats : Texts,
        JsonValueKind.Number when value.GetDouble() % 1 != 0 => Floats,
        JsonValueKind.Number when heading == Texts => Ints,
        _ => heading,
    };

    /// <summary>Half a letter is only found out when it is read.</summary>
    private static bool IsBadText(Exception fault) => fault is JsonException or InvalidOperationException;

    private static StoredValue? ReadValue(string kind, JsonElement value) => (kind, value.ValueKind) switch
    {
        (Ints, JsonValueKind.Number) when value.TryGetInt32(out var number) => new StoredValue(number),
        (Ints, JsonValueKind.Number) when value.GetDouble() is > int.MinValue and < int.MaxValue and var rough => new StoredValue((int)rough),
        (Floats, JsonValueKind.Number) => new StoredValue(value.GetSingle()),
        // JSON has no form for numbers without end; they stand there as texts.
        (Floats, JsonValueKind.String) when float.TryParse(value.GetString(), CultureInfo.InvariantCulture, out var number) => new StoredValue(number),
        (Texts, JsonValueKind.String) => new StoredValue(value.GetString()!),
        _ => null,
    };
}
