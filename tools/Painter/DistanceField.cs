namespace Quadrille.Painter;

/// <summary>The exact distance of every pixel to the nearest marked one, found row by row and column by column.</summary>
static class DistanceField
{
    const float Far = 1e12f;

    public static float[] To(bool[] marked, int width, int height)
    {
        float[] squares = new float[marked.Length];
        for (int i = 0; i < squares.Length; i++)
            squares[i] = marked[i] ? 0 : Far;

        int longest = Math.Max(width, height);
        float[] line = new float[longest];
        int[] centres = new int[longest];
        float[] borders = new float[longest + 1];
        for (int x = 0; x < width; x++)
            Sweep(squares, x, width, height, line, centres, borders);
        for (int y = 0; y < height; y++)
            Sweep(squares, y * width, 1, width, line, centres, borders);

        for (int i = 0; i < squares.Length; i++)
            squares[i] = MathF.Sqrt(squares[i]);
        return squares;
    }

    /// <summary>Replaces one line by the lower envelope of the parabolas that stand on its values.</summary>
    static void Sweep(float[] squares, int start, int step, int count, float[] line, int[] centres, float[] borders)
    {
        for (int i = 0; i < count; i++)
            line[i] = squares[start + i * step];

        int last = 0;
        centres[0] = 0;
        borders[0] = float.NegativeInfinity;
        for (int i = 1; i < count; i++)
        {
            float border = Meeting(line, centres[last], i);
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

    static float Meeting(float[] line, int a, int b) =>
        (float)(((double)line[b] + (double)b * b - line[a] - (double)a * a) / (2.0 * (b - a)));
}
