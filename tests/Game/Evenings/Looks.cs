using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Tests.Game.Evenings;

/// <summary>Texts can be read: none lies over another one of its sheet, is covered, or leaves its paper or the window.</summary>
/// <remarks>What scrolls, moves or passes by is left out.</remarks>
/// <param name="tell">Hears of each breach once.</param>
internal sealed class Looks(World world, Action<string> tell)
{
    /// <summary>Canvas units by which letters may be out of place.</summary>
    private const float Tolerance = 5;

    /// <summary>What is fainter counts as not there.</summary>
    private const float Faintest = 0.1f;

    private static readonly HashSet<string> Passing = ["Toasts", "earned", "banner"];

    private readonly List<Canvas> canvases = [];
    private readonly List<Line> lines = [];
    private readonly List<Cover> covers = [];
    private readonly HashSet<string> told = [];
    private Dictionary<Text, Bounds[]> lastPlaces = [];
    private Dictionary<Text, Bounds[]> places = [];
    private int sheet;

    /// <summary>What a banner leaves of it, with the free space above it.</summary>
    private Bounds Screen => new(new(0, BannerArea.heightDevideWidth > 0 ? (BannerArea.heightDevideWidth + 0.01f) * world.Screen.Size.X : 0), world.Screen.Size);

    /// <summary>Judges what has stood still since the last look.</summary>
    public void Look()
    {
        (lastPlaces, places) = (places, lastPlaces);
        places.Clear();
        lines.Clear();
        covers.Clear();
        canvases.Clear();
        world.FindAll(canvases);
        // A pause holds still what moves with the camera.
        canvases.RemoveAll(canvas => Passing.Contains(canvas.Object.Name) || (world.Clock.Scale <= 0 && canvas.Space == CanvasSpace.World));
        foreach (var canvas in canvases.OrderBy(static canvas => canvas.Space == CanvasSpace.Overlay).ThenBy(static canvas => canvas.Order))
            Collect(canvas.Object, canvas.Color.A, Screen, isScrolled: false);
        for (var i = 0; i < lines.Count; i++)
            Judge(i);
    }

    /// <summary>Goes through everything in the order in which it is drawn.</summary>
    /// <param name="window">Outside of it nothing is seen.</param>
    private void Collect(SceneObject branch, float alpha, Bounds window, bool isScrolled)
    {
        alpha *= branch.Get<WidgetGroup>()?.Alpha ?? 1;
        if (alpha < Faintest)
            return;
        if (branch.Get<ScrollView>() is { } view)
            (window, isScrolled) = (Ink.Shared(window, Ink.Of(view.Rect)), true);
        foreach (var component in branch.Components)
        {
            if (component is Text { IsWorking: true } text && text.Alpha * alpha > Faintest && branch.GetInParents<TextField>() == null)
                Add(text, window, isScrolled);
            else if (component is Widget { IsWorking: true } widget and not Text)
                Add(widget, widget.Alpha * alpha, window);
        }
        foreach (var child in branch.Children)
        {
            if (child.IsActive && child.Get<Canvas>() == null)
                Collect(child, alpha, window, isScrolled);
        }
    }

    private void Add(Text text, Bounds window, bool isScrolled)
    {
        var now = places[text] = Ink.OfLines(text);
        if (!lastPlaces.TryGetValue(text, out var last) || !now.SequenceEqual(last))
            return;
        foreach (var ink in now)
        {
            if (ink.Size.X > 0)
                lines.Add(new Line(text, ink, Ink.Shared(ink, window), sheet, covers.Count, isScrolled));
        }
    }

    /// <summary>What fills the screen and is seen or takes all touches begins a new sheet: nobody reads on below it.</summary>
    private void Add(Widget widget, float alpha, Bounds window)
    {
        var area = Ink.Of(widget.Rect);
        if (Holds(area, Screen, Vector2.One) && (alpha > Faintest || widget.TakesTouch))
            sheet++;
        else if (alpha > 1 - Faintest && widget is RoundBox or Image { Sprite: null })
            covers.Add(new Cover(widget, Ink.Shared(area, window), sheet));
    }

    private void Judge(int index)
    {
        var line = lines[index];
        var most = new Vector2(Tolerance * line.Text.Canvas!.PixelsPerUnit);
        var name = NameOf(line.Text);
        if (!line.IsScrolled && !Holds(Screen, line.Ink, most))
            Tell($"{name} leaves the window");
        if (line.Text.Object.GetInParents<ClipArea>() is { } frame && !Holds(Ink.Of(frame.Object.Rect), line.Ink, most))
            Tell($"{name} is cut off");
        if (FindPaper(line) is { } paper && !Holds(Ink.Of(paper.Rect), line.Ink, most))
            Tell($"{name} leaves \"{paper.Object.Name}\"");
        for (var i = line.CoversBefore; i < covers.Count; i++)
        {
            if (covers[i].Sheet != line.Sheet || !Touches(line.Seen, covers[i].Area, most))
                continue;
            Tell($"\"{covers[i].Widget.Object.Name}\" covers {name}");
            return;
        }
        for (var i = index + 1; i < lines.Count; i++)
        {
            if (lines[i].Sheet == line.Sheet && lines[i].Text != line.Text && Touches(line.Seen, lines[i].Seen, most))
                Tell($"{NameOf(lines[i].Text)} lies over {name}");
        }
    }

    /// <summary>A caption beside its button stands on what lies below both.</summary>
    private static Widget? FindPaper(Line line)
    {
        for (var at = line.Text.Object.Parent; at != null && at.Get<ScrollView>() == null; at = at.Parent)
        {
            if ((at.Get<RoundBox>() ?? (Widget?)at.Get<Image>()) is { Alpha: > Faintest } box && Ink.Of(box.Rect).Contains(line.Ink.Center))
                return box;
        }
        return null;
    }

    private static bool Holds(Bounds outer, Bounds inner, Vector2 most) => Ink.Shared(outer with { Min = outer.Min - most, Max = outer.Max + most }, inner) == inner;

    private static bool Touches(Bounds one, Bounds other, Vector2 most)
    {
        var shared = Ink.Shared(one, other).Size;
        return shared.X > most.X && shared.Y > most.Y;
    }

    /// <summary>Numbers change all the time, and each would be told anew.</summary>
    private static string NameOf(Text text) =>
        $"\"{string.Concat(text.Content.Select(static letter => char.IsAsciiDigit(letter) ? '0' : letter)).ReplaceLineEndings(" ")}\"";

    private void Tell(string breach)
    {
        if (told.Add(breach))
            tell($"In \"{world.Scenes.ActiveName}\" {breach}.\nThe picture is {world.Screen.Width} by {world.Screen.Height}.");
    }

    /// <param name="Seen">What no window on something larger hides.</param>
    private sealed record Line(Text Text, Bounds Ink, Bounds Seen, int Sheet, int CoversBefore, bool IsScrolled);

    private sealed record Cover(Widget Widget, Bounds Area, int Sheet);
}
