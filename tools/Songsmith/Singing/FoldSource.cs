namespace Quadrille.Songsmith.Singing;

/// <summary>
/// The buzz of the vocal folds: one period of the air flow's derivative, kept in tables that hold only
/// the harmonics below the edge of hearing, so that high notes stay clean.
/// </summary>
public sealed class FoldSource
{
    private const int Size = 2048;
    private const int Harmonics = 256;
    private const double HighestHertz = 17000;

    private readonly float[][] tables = new float[17][];

    /// <param name="openness">Share of the period during which the folds are open.</param>
    public FoldSource(double openness)
    {
        var pulse = new double[Size];
        for (var i = 0; i < openness * Size; i++)
        {
            var place = i / (openness * Size);
            pulse[i] = 2 * place - 3 * place * place;
        }
        var cosines = new double[Harmonics];
        var sines = new double[Harmonics];
        for (var n = 1; n < Harmonics; n++)
            for (var i = 0; i < Size; i++)
            {
                cosines[n] += pulse[i] * Math.Cos(Math.Tau * n * i / Size) * 2 / Size;
                sines[n] += pulse[i] * Math.Sin(Math.Tau * n * i / Size) * 2 / Size;
            }
        for (var level = 0; level < tables.Length; level++)
            tables[level] = Build(cosines, sines, CountAt(level));
    }

    /// <summary>The table to use for this pitch; read it with <see cref="Read"/>.</summary>
    public float[] TableFor(double hertz)
    {
        var level = 0;
        while (level + 1 < tables.Length && CountAt(level) * hertz > HighestHertz)
            level++;
        return tables[level];
    }

    /// <param name="phase">0 to 1; the folds open at 0.</param>
    public static float Read(float[] table, double phase)
    {
        var place = phase * Size;
        var index = (int)place;
        return table[index] + (float)(place - index) * (table[index + 1] - table[index]);
    }

    private static int CountAt(int level) => Math.Max(1, (int)(Harmonics * Math.Pow(2, -level / 2.0)) - 1);

    private static float[] Build(double[] cosines, double[] sines, int count)
    {
        var table = new float[Size + 1];
        for (var i = 0; i <= Size; i++)
        {
            double sum = 0;
            for (var n = 1; n <= count; n++)
                sum += cosines[n] * Math.Cos(Math.Tau * n * i / Size) + sines[n] * Math.Sin(Math.Tau * n * i / Size);
            table[i] = (float)sum;
        }
        return table;
    }
}
