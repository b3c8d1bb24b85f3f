using System.Buffers;
using System.Globalization;
using System.Text.Json;

namespace Quadrille.Engine;

/// <summary>The store's values as the text of its file: one object for each kind of value.</summary>
internal sealed class StoreText
{
    private const string Ints = "ints";
    private const string Floats = "floats";
    private const string Texts = "texts";

    private readonly ArrayBufferWriter<byte> buffer = new();

    public static Dictionary<string, StoredValue> Read(byte[] content)
    {
        var values = new Dictionary<string, StoredValue>();
        using var document = JsonDocument.Parse(content);
        var root = document.RootElement;
        foreach (var entry in root.GetProperty(Ints).EnumerateObject())
            values[entry.Name] = new StoredValue(entry.Value.GetInt32());
        foreach (var entry in root.GetProperty(Floats).EnumerateObject())
            values[entry.Name] = new StoredValue(ReadFloat(entry.Value));
        foreach (var entry in root.GetProperty(Texts).EnumerateObject())
            values[entry.Name] = new StoredValue(entry.Value.GetString() ?? "");
        return values;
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

    /// <summary>JSON has no form for numbers without end; they stand there as texts.</summary>
    private static float ReadFloat(JsonElement value) => value.ValueKind == JsonValueKind.String
        ? float.Parse(value.GetString()!, CultureInfo.InvariantCulture)
        : value.GetSingle();
}
