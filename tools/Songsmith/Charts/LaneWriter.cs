using Quadrille.Songsmith.Singing;

namespace Quadrille.Songsmith.Charts;

/// <summary>
/// Gives the notes of a phrase their lanes: what rises goes to the right, what falls to the left, steps go to
/// the neighbour and leaps further. The same phrase always gets the same lanes.
/// </summary>
public static class LaneWriter
{
    public const int LaneCount = 4;

    /// <summary>One finger cannot repeat faster than this.</summary>
    private const double FastestFinger = 0.13;

    /// <summary>Seconds between notes of which a third one in the same lane would tire the finger.</summary>
    private const double Quick = 0.26;

    public static int[] Write(List<SungNote> notes)
    {
        double lowest = notes.Min(note => note.Key), range = notes.Max(note => note.Key) - lowest;
        var costs = new double[notes.Count, LaneCount];
        var from = new int[notes.Count, LaneCount];
        for (var i = 0; i < notes.Count; i++)
            for (var lane = 0; lane < LaneCount; lane++)
            {
                var home = range < 1 ? 1 : (notes[i].Key - lowest) / range * (LaneCount - 1);
                costs[i, lane] = 0.45 * Math.Abs(lane - home);
                if (i > 0)
                    costs[i, lane] += Cheapest(costs, i - 1, notes[i - 1], notes[i], lane, out from[i, lane]);
            }
        return Relieve(notes, Trace(costs, from, notes.Count));
    }

    /// <summary>Of three quick notes in one lane, the middle one goes to the neighbour.</summary>
    private static int[] Relieve(List<SungNote> notes, int[] lanes)
    {
        for (var i = 1; i + 1 < lanes.Length; i++)
            if (lanes[i - 1] == lanes[i] && lanes[i] == lanes[i + 1] && notes[i + 1].Start - notes[i - 1].Start < 2 * Quick)
                lanes[i] += lanes[i] < LaneCount / 2 ? 1 : -1;
        return lanes;
    }

    private static double Cheapest(double[,] costs, int before, SungNote last, SungNote next, int lane, out int best)
    {
        best = 0;
        var lowest = double.MaxValue;
        for (var other = 0; other < LaneCount; other++)
        {
            var cost = costs[before, other] + MoveCost(next.Key - last.Key, lane - other, next.Start - last.Start);
            if (cost < lowest - 1e-9)
                (lowest, best) = (cost, other);
        }
        return lowest;
    }

    private static double MoveCost(double interval, int move, double gap)
    {
        var repeat = move != 0 ? 0 : gap < FastestFinger ? 50 : gap < 0.2 ? 1.6 : 0.2;
        if (Math.Abs(interval) < 0.5)
            return repeat + 0.8 * Math.Abs(move);
        var wanted = Math.Abs(interval) <= 2 ? 1 : Math.Abs(interval) <= 7 ? 2 : 3;
        var along = interval > 0 ? move : -move;
        return repeat + (along < 0 ? 3 : along == 0 ? 1.2 : 0.4 * Math.Abs(along - wanted));
    }

    private static int[] Trace(double[,] costs, int[,] from, int count)
    {
        var lane = 0;
        for (var other = 1; other < LaneCount; other++)
            if (costs[count - 1, other] < costs[count - 1, lane] - 1e-9)
                lane = other;
        var lanes = new int[count];
        for (var i = count - 1; i >= 0; lane = from[i, lane], i--)
            lanes[i] = lane;
        return lanes;
    }
}
