using System.Text.Json;
using System.Text.Json.Serialization;

namespace Quadrille.Game.Shell.Backend;

/// <summary>Reads a list without the rows that can't be read: one odd row must not take the others with it.</summary>
public sealed class ReadableRows<T> : JsonConverter<T[]> where T : class
{
    public override T[] Read(ref Utf8JsonReader reader, Type typeToConvert, JsonSerializerOptions options)
    {
        if (reader.TokenType != JsonTokenType.StartArray)
            throw new JsonException();
        using var list = JsonDocument.ParseValue(ref reader);
        return [.. list.RootElement.EnumerateArray().Select(row => TryRead(row, options)).OfType<T>()];
    }

    public override void Write(Utf8JsonWriter writer, T[] value, JsonSerializerOptions options) => JsonSerializer.Serialize(writer, value, options);

    private static T? TryRead(JsonElement row, JsonSerializerOptions options)
    {
        try
        {
            return row.Deserialize<T>(options);
        }
        catch (JsonException)
        {
            return null;
        }
    }
}
