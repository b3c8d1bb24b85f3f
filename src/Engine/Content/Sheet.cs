/*
 * Holds the sprites cut from one texture, by name, along with one for the whole of it. Read is the
 * way to get a sheet: it parses the JSON text, has the constructor make Whole, and then adds an
 * entry for each named part. A fault in any entry leaves Read as an exception, so callers never
 * see a half-filled sheet.
 */
using System.Numerics;
using System.Text.Json;

namespace Quadrille.Engine;

/// <summary>The named sprites of one picture, as the file beside it tells.</summary>
internal sealed class Sheet
{
    private readonly Dictionary<string, Sprite> sprites = [];

    private Sheet(Texture texture, float pixelsPerUnit)
    {
        var middle = new Vector2(texture.Width, texture.Height) / 2;
        Whole = new Sprite(texture.Name, texture, 0, 0, texture.Width, texture.Height, middle, pixelsPerUnit);
    }

    /// <summary>The whole picture as one sprite.</summary>
    public Sprite Whole { get; }

    /// <summary>
    /// Null for an unknown name; the caller decides what to show instead.
    /// </summary>
    public Sprite? this[string name] => sprites.GetValueOrDefault(name);

    /// <param name="text">The file beside the picture; without one the sheet has no named parts.</param>
    public static Sheet Read(Texture texture, string? text)
    {
        if (text == null)
            return new Sheet(texture, Sprite.DefaultPixelsPerUnit);
        using var document = ContentJson.Parse(text);
        var root = document.RootElement;
        var pixelsPerUnit = Number(root, "pixelsPerUnit", Sprite.DefaultPixelsPerUnit);
        if (pixelsPerUnit <= 0)
            throw new FormatException("pixelsPerUnit must be above 0.");
        var sheet = new Sheet(texture, pixelsPerUnit);
        if (!root.TryGetProperty("sprites", out var entries))
            return sheet;
        // When a name stands twice in the file, the later entry replaces the earlier one.
        foreach (var entry in entries.EnumerateObject())
            sheet.sprites[entry.Name] = ReadSprite(texture, entry.Name, entry.Value, pixelsPerUnit);
        return sheet;
    }

    private static Sprite ReadSprite(Texture texture, string name, JsonElement entry, float pixelsPerUnit)
    {
        // Fractions are cut off, so 12.7 becomes 12, and a missing size becomes 0.
        var width = (int)Number(entry, "w", 0);
        var height = (int)Number(entry, "h", 0);
        // Measured in pixels; without "px" and "py" it is the middle, 7.5 for a width of 15.
        var pivot = new Vector2(Number(entry, "px", width / 2f), Number(entry, "py", height / 2f));
        return new Sprite(
            $"{texture.Name}#{name}", texture, (int)Number(entry, "x", 0), (int)Number(entry, "y", 0), width, height, pivot,
            pixelsPerUnit, ReadBorder(entry));
    }

    /// <summary>
    /// Takes four numbers. With fewer the index throws, which Pictures catches as a broken sheet;
    /// further ones are ignored.
    /// </summary>
    private static Border ReadBorder(JsonElement entry) => entry.TryGetProperty("border", out var border)
        ? new Border(border[0].GetSingle(), border[1].GetSingle(), border[2].GetSingle(), border[3].GetSingle())
        : default;

    private static float Number(JsonElement entry, string name, float fallback) =>
        entry.TryGetProperty(name, out var value) ? value.GetSingle() : fallback;
}
