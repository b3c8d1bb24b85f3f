/*
 * Runs through the drawings in the art folder, cuts each into sprites, and writes either a picture
 * for looking at or the sheet and marionette for the game. The first ArtException ends the run
 * with exit code 1, while files written before it stay.
 */
using Quadrille.Painter;

// "painter [filter]" makes the sheets whose path contains the filter; "painter overview <folder> [filter]" draws them for looking at.
var art = Path.Combine(Repository.Root, "tools", "Painter", "art");
var content = Path.Combine(Repository.Root, "content");
var isOverview = args.FirstOrDefault() == "overview";
if (isOverview && args.Length < 2)
{
    Console.Error.WriteLine("Name the folder for the overview pictures: overview <folder> [filter]");
    return 1;
}

// An empty filter is contained in every name, so all drawings are made.
var filter = args.ElementAtOrDefault(isOverview ? 2 : 0) ?? "";
try
{
    var fonts = new Fonts(Path.Combine(content, "fonts"));
    var shared = new SharedArt(Path.Combine(art, "shared"));
    foreach (var file in Directory.EnumerateFiles(art, "*.svg", SearchOption.AllDirectories).Order(StringComparer.Ordinal))
    {
        // Forward slashes let the "shared/" test and the filter work alike on every system.
        var name = Path.ChangeExtension(Path.GetRelativePath(art, file), null).Replace('\\', '/');
        if (name.StartsWith("shared/", StringComparison.Ordinal) || !name.Contains(filter, StringComparison.Ordinal))
            continue;
        var drawing = Drawing.Load(file, shared);
        var cutouts = Scissors.CutAll(drawing, fonts);
        if (isOverview)
        {
            Overview.Save(cutouts, Path.Combine(args[1], name.Replace('/', '-') + ".png"));
        }
        else
        {
            Sheet.Save(drawing, cutouts, Path.Combine(content, name));
            // Takes just the folder, whereas the sheet is saved under the drawing's own name.
            drawing.SaveMarionette(Path.Combine(content, Path.GetDirectoryName(name)!));
        }
        Console.WriteLine($"{name}: {cutouts.Count} sprites");
    }
    return 0;
}
catch (ArtException problem)
{
    Console.Error.WriteLine(problem.Message);
    return 1;
}
