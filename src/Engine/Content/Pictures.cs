/*
 * Hands out textures, sheets and sprites by path, from three shelves that feed each other:
 * FindSprite asks the sheets, ReadSheet asks the textures, and these ask the PictureReader. Each
 * reading function answers trouble with a placeholder instead of null, on which the "!" in the
 * getters relies.
 */
using System.Text.Json;

namespace Quadrille.Engine;

/// <summary>Textures, and the sprites on them.</summary>
internal sealed class Pictures
{
    private static readonly Sheet Placeholder = Sheet.Read(PictureReader.Placeholder, null);

    private readonly Content content;
    private readonly Shelf<string, Texture> textures;
    private readonly Shelf<string, Sheet> sheets;
    private readonly Shelf<string, Sprite> sprites;

    public Pictures(Content content, PictureReader reader)
    {
        this.content = content;
        textures = new Shelf<string, Texture>(reader.Read);
        sheets = new Shelf<string, Sheet>(ReadSheet);
        sprites = new Shelf<string, Sprite>(FindSprite);
    }

    public IEnumerable<IShelf> Shelves => [sprites, sheets, textures];

    public Texture GetTexture(string path) => textures.Get(path)!;

    public Sprite GetSprite(string path) => sprites.Get(path)!;

    public bool HasSprite(string sheet, string name) => sheets.Get(sheet)![name] != null;

    private Sheet ReadSheet(string path)
    {
        var texture = GetTexture(path);
        try
        {
            // A fault in the description costs the picture too: the whole sheet becomes the
            // placeholder, not just the broken entry.
            return Sheet.Read(texture, content.GetText(path + ".json"));
        }
        catch (Exception fault) when (fault is JsonException or InvalidOperationException or FormatException or IndexOutOfRangeException)
        {
            content.Complain($"Sheet \"{path}\" is broken: {fault.Message}");
            return Placeholder;
        }
    }

    private Sprite FindSprite(string path)
    {
        // "ui/icons#coin" is the sprite "coin" of the sheet "ui/icons"; a path without "#" means
        // the whole picture.
        var mark = path.IndexOf('#');
        if (mark < 0)
            return sheets.Get(path)!.Whole;
        var sheet = sheets.Get(path[..mark])!;
        if (sheet[path[(mark + 1)..]] is { } sprite)
            return sprite;
        // With the placeholder texture the log already has a line about the picture or its sheet,
        // so the sprite adds none.
        if (sheet.Whole.Texture != PictureReader.Placeholder)
            content.Complain($"Sprite \"{path}\" is missing from its sheet.");
        return Placeholder.Whole;
    }
}
