/*
 * Chooses among the inversions of a chord the one that costs least and remembers it, so the result
 * depends on the chords laid before and on the order of calls.
 */
using Quadrille.Songsmith.Scores;

namespace Quadrille.Songsmith.Playing;

/// <summary>Lays chords near the middle of an instrument so that the hand moves as little as it can.</summary>
public sealed class Voicing(int middle)
{
    private int[] last = [];

    public int[] Lay(Chord chord)
    {
        int[] best = [];
        var bestCost = double.MaxValue;
        foreach (var laid in Inversions(chord))
        {
            // Distance from the middle weighs 0.6 per semitone, the mean way to the nearest last
            // note 1. On a tie the first candidate stays.
            var cost = 0.6 * Math.Abs(laid.Average() - middle) + Movement(laid);
            if (cost < bestCost)
                (best, bestCost) = (laid, cost);
        }
        return last = best;
    }

    private double Movement(int[] laid)
    {
        if (last.Length == 0)
            return 0;
        return laid.Average(note => (double)last.Min(other => Math.Abs(other - note)));
    }

    private IEnumerable<int[]> Inversions(Chord chord)
    {
        int[] classes = [.. chord.Tones.Select(tone => (chord.Root + tone) % 12)];
        for (var first = 0; first < classes.Length; first++)
            for (var octave = -1; octave <= 1; octave++)
            {
                var laid = new int[classes.Length];
                var low = middle - 10 + 12 * octave;
                // From low 50, C major gives 60, 64, 67: each tone is sought above the one before.
                for (var i = 0; i < classes.Length; i++)
                    low = (laid[i] = Pitch.AtOrAbove(classes[(first + i) % classes.Length], low)) + 1;
                yield return laid;
            }
    }
}
