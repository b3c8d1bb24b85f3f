/*
 * Computes, for each pixel of a picture, how far away the nearest marked pixel is. To works on
 * squared distances: it sweeps each column, then each row over the columns' results, and takes the
 * roots only at the end. The three work arrays are shared by all sweeps and carry nothing from one
 * to the next.
 */
namespace Quadrille.Painter;

/// <summary>The exact distance of every pixel to the nearest marked one, found row by row and column by column.</summary>
internal static class DistanceField
{
    /// <summary>
    /// Large but finite, because infinity minus infinity in Meeting would give no number. With
    /// nothing marked, each distance comes out as about 1,000,000.
    /// </summary>
    private const float Far = 1e12f;

    public static float[] To(bool[] marked, int width, int height)
    {
        var squares = new float[marked.Length];
        for (var i = 0; i < squares.Length; i++)
            squares[i] = marked[i] ? 0 : Far;

        var longest = Math.Max(width, height);
        var line = new float[longest];
        var centres = new int[longest];
        var borders = new float[longest + 1];
        for (var x = 0; x < width; x++)
            Sweep(squares, x, width, height, line, centres, borders);
        for (var y = 0; y < height; y++)
            Sweep(squares, y * width, 1, width, line, centres, borders);

        for (var i = 0; i < squares.Length; i++)
            squares[i] = MathF.Sqrt(squares[i]);
        return squares;
    }

    /// <summary>Replaces one line by the lower envelope of the parabolas that stand on its values.</summary>
    private static void Sweep(float[] squares, int start, int step, int count, float[] line, int[] centres, float[] borders)
    {
        for (var i = 0; i < count; i++)
            line[i] = squares[start + i * step];

        var last = 0;
        centres[0] = 0;
        borders[0] = float.NegativeInfinity;
        for (var i = 1; i < count; i++)
        {
            var border = Meeting(line, centres[last], i);
            // The new parabola passes below the last one before that one's own stretch begins, so
            // the last is nowhere the lowest and is dropped.
            while (border <= borders[last] && last > 0)
                border = Meeting(line, centres[--last], i);
            centres[++last] = i;
            borders[last] = border;
        }

        for (int i = 0, at = 0; i < count; i++)
        {
            while (at < last && borders[at + 1] < i)
                at++;
            float away = i - centres[at];
            squares[start + i * step] = away * away + line[centres[at]];
        }
    }

    /// <summary>
    /// Where the parabolas of a and b cross, for a below b: with the value 0 at both 0 and 4 it is
    /// 16 / 8 = 2.
    /// </summary>
    private static float Meeting(float[] line, int a, int b) =>
        (float)(((double)line[b] + (double)b * b - line[a] - (double)a * a) / (2.0 * (b - a)));
}
