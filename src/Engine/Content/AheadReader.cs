using System.Collections.Concurrent;
using System.Text.Json;

namespace Quadrille.Engine;

/// <summary>Reads what a path stands for, and what a template names in its turn, before anybody asks for it.</summary>
/// <param name="decodes">True decodes the pictures too: there is a window that will ask for their pixels.</param>
internal sealed class AheadReader(Content content, bool decodes)
{
    private readonly ConcurrentDictionary<string, bool> seen = new();

    /// <summary>Never fails: a load that waits for this must come to its end.</summary>
    public void Read(string path)
    {
        try
        {
            if (!ReadKnown(path))
                content.Complain($"\"{path}\" is missing from the content.");
        }
        catch (Exception fault)
        {
            content.Complain($"\"{path}\" can't be read ahead: {fault.Message}");
        }
    }

    private bool ReadKnown(string path)
    {
        var file = path.Split('#')[0];
        if (!seen.TryAdd(file, true))
            return true;
        if (content.FindFile(file, ".png") != null)
            ReadPicture(file);
        else if (content.FindFile(file, ".json") != null)
            ReadNames(file);
        else if (content.FindFile(file, ".ogg", ".wav", ".mp3") != null)
            content.GetClip(file);
        else
            return content.FindFile(file) != null;
        return true;
    }

    private void ReadPicture(string path)
    {
        var texture = content.GetSprite(path).Texture;
        if (!decodes)
            return;
        texture.Prepare();
        content.PicturesAhead.Enqueue(texture);
    }

    private void ReadNames(string path)
    {
        try
        {
            using var document = ContentJson.Parse(content.GetText(path + ".json") ?? "");
            ReadNames(document.RootElement, path[..(path.LastIndexOf('/') + 1)]);
        }
        catch (JsonException)
        {
            // Whoever builds the template will say so.
        }
    }

    private void ReadNames(JsonElement node, string folder)
    {
        if (node.ValueKind == JsonValueKind.String && node.GetString()!.Contains('/'))
        {
            ReadKnown(ValueReader.Resolve(node.GetString()!, folder));
        }
        else if (node.ValueKind == JsonValueKind.Array)
        {
            foreach (var item in node.EnumerateArray())
                ReadNames(item, folder);
        }
        else if (node.ValueKind == JsonValueKind.Object)
        {
            foreach (var property in node.EnumerateObject())
                ReadNames(property.Value, folder);
        }
    }
}
