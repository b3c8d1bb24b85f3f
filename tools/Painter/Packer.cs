using SkiaSharp;

namespace Quadrille.Painter;

/// <summary>Finds a place for every picture on the smallest sheet that holds them all.</summary>
internal static class Packer
{
    private const int LargestSide = 2048;
    /// <summary>Pixels between sprites: enough that none shines into its neighbour when the picture is drawn at a quarter of its size.</summary>
    private const int Air = 8;

    /// <summary>Places in the order of the sizes given, and the size of the sheet.</summary>
    public static (SKRectI[] Places, SKSizeI Sheet) Pack(IReadOnlyList<SKSizeI> sizes)
    {
        (SKRectI[], SKSizeI)? best = null;
        var smallest = long.MaxValue;
        for (var width = sizes.Max(size => size.Width) + 2 * Air; width <= LargestSide; width += 16)
        {
            if (Place(sizes, width) is not { } places)
                continue;
            var sheet = new SKSizeI(places.Max(place => place.Right) + Air, places.Max(place => place.Bottom) + Air);
            // Of two sheets with about the same area the squarer one is kinder to old graphics cards.
            var cost = (long)sheet.Width * sheet.Height + 40L * Math.Abs(sheet.Width - sheet.Height);
            if (sheet.Height > LargestSide || cost >= smallest)
                continue;
            smallest = cost;
            best = (places, sheet);
        }
        return best ?? throw new ArtException($"The sprites don't fit on one sheet of {LargestSide} × {LargestSide}.");
    }

    private static SKRectI[]? Place(IReadOnlyList<SKSizeI> sizes, int width)
    {
        var places = new SKRectI[sizes.Count];
        List<SKRectI> free = [new SKRectI(Air, Air, width, 2 * LargestSide)];
        foreach (var i in Enumerable.Range(0, sizes.Count).OrderByDescending(i => sizes[i].Height).ThenByDescending(i => sizes[i].Width).ThenBy(i => i))
        {
            var needed = new SKSizeI(sizes[i].Width + Air, sizes[i].Height + Air);
            var home = free.Where(room => room.Width >= needed.Width && room.Height >= needed.Height)
                .OrderBy(room => room.Top + needed.Height).ThenBy(room => room.Left).Cast<SKRectI?>().FirstOrDefault();
            if (home is not { } corner)
                return null;
            var taken = SKRectI.Create(corner.Left, corner.Top, needed.Width, needed.Height);
            places[i] = SKRectI.Create(corner.Left, corner.Top, sizes[i].Width, sizes[i].Height);
            free = Remaining(free, taken);
        }
        return places;
    }

    private static List<SKRectI> Remaining(List<SKRectI> free, SKRectI taken)
    {
        List<SKRectI> rooms = [];
        foreach (var room in free)
        {
            if (!room.IntersectsWith(taken))
            {
                rooms.Add(room);
                continue;
            }
            if (taken.Left > room.Left)
                rooms.Add(new SKRectI(room.Left, room.Top, taken.Left, room.Bottom));
            if (taken.Right < room.Right)
                rooms.Add(new SKRectI(taken.Right, room.Top, room.Right, room.Bottom));
            if (taken.Top > room.Top)
                rooms.Add(new SKRectI(room.Left, room.Top, room.Right, taken.Top));
            if (taken.Bottom < room.Bottom)
                rooms.Add(new SKRectI(room.Left, taken.Bottom, room.Right, room.Bottom));
        }
        return [.. rooms.Distinct().Where(room => !rooms.Any(other => other != room && other.Contains(room)))];
    }
}
