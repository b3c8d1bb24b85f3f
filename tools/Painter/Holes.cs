namespace Quadrille.Painter;

/// <summary>Closes what would be fiddly little holes in the paper.</summary>
internal static class Holes
{
    /// <param name="open">Which pixels are cut away; those of small closed holes are put back.</param>
    public static void FillSmall(bool[] open, int width, float smallestArea)
    {
        var seen = new bool[open.Length];
        List<int> hole = [];
        for (var start = 0; start < open.Length; start++)
        {
            if (!open[start] || seen[start])
                continue;
            hole.Clear();
            var reachesEdge = Explore(open, seen, width, start, hole);
            if (reachesEdge || hole.Count >= smallestArea)
                continue;
            foreach (var pixel in hole)
                open[pixel] = false;
        }
    }

    /// <summary>Collects everything that is open around a pixel; true when it goes on to the edge of the picture.</summary>
    private static bool Explore(bool[] open, bool[] seen, int width, int start, List<int> found)
    {
        var reachesEdge = false;
        found.Add(start);
        seen[start] = true;
        for (var next = 0; next < found.Count; next++)
        {
            var pixel = found[next];
            var x = pixel % width;
            reachesEdge |= x == 0 || x == width - 1 || pixel < width || pixel >= open.Length - width;
            foreach (var neighbour in (ReadOnlySpan<int>)[pixel - 1, pixel + 1, pixel - width, pixel + width])
            {
                if (neighbour < 0 || neighbour >= open.Length || !open[neighbour] || seen[neighbour])
                    continue;
                seen[neighbour] = true;
                found.Add(neighbour);
            }
        }
        return reachesEdge;
    }
}
