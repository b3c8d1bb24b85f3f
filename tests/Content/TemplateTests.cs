/*
 * Loads every content file that looks like a template as the game would, makes a copy of it and
 * destroys that at once. A log handler gathers whatever is not Info, and the test hands these
 * lines to Faults.None at the end.
 */
using System.Text.Json;
using Quadrille.Engine;
using Quadrille.Game;

namespace Quadrille.Tests.Content;

public class TemplateTests
{
    [Fact]
    public void EveryTemplateOfTheGameCanBeReadWhole()
    {
        var log = new Log();
        List<string> lines = [];
        log.Written += (level, text) =>
        {
            // A stage that travels tells where it is.
            if (level != LogLevel.Info)
                lines.Add(text);
        };
        using var world = new World(new WorldOptions { ContentFolder = ContentFolder.Path, Log = log });
        GameSetup.Prepare(world);
        foreach (var file in Directory.EnumerateFiles(ContentFolder.Path, "*.json", SearchOption.AllDirectories).Where(IsTemplate))
        {
            // Templates are asked for by relative path without extension and with forward slashes:
            // "stages\moth.json" becomes "stages/moth".
            var path = Path.ChangeExtension(Path.GetRelativePath(ContentFolder.Path, file), null).Replace('\\', '/');
            world.Content.GetTemplate(path)!.Copy().DestroyNow();
        }
        Faults.None(lines);
    }

    private static bool IsTemplate(string file)
    {
        using var document = JsonDocument.Parse(File.ReadAllText(file));
        // The kind is tested first because TryGetProperty throws on a root that isn't an object,
        // such as a list.
        return document.RootElement is { ValueKind: JsonValueKind.Object } root
            && (root.TryGetProperty("components", out _) || root.TryGetProperty("children", out _) || root.TryGetProperty("template", out _));
    }
}
