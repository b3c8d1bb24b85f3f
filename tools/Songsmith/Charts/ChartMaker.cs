using Quadrille.Songsmith.Scores;
using Quadrille.Songsmith.Singing;

namespace Quadrille.Songsmith.Charts;

/// <summary>Turns what is sung into what is played.</summary>
public static class ChartMaker
{
    /// <summary>Notes fall this far in a second at speed 1, and shorter ones than the second value are drawn as taps.</summary>
    private const double FallSpeed = 6.25;
    private const double ShortestHoldDrawn = 2.9;

    /// <summary>The play drops a note that begins more than a second before another one's end.</summary>
    private const double LongestChord = 0.95;

    public static List<ChartNote> Make(SongScore score, List<SungNote> sung, Difficulty difficulty)
    {
        var chart = new List<ChartNote>();
        var shortestHold = Math.Max(0.4, ShortestHoldDrawn / FallSpeed / score.RecordNumber(difficulty.SpeedField));
        foreach (var isPlayer in new[] { false, true })
            foreach (List<SungNote> phrase in Phrases.Of(sung.Where(note => note.IsPlayer == isPlayer)))
                AddPhrase(chart, NotePicker.Pick(phrase, difficulty), difficulty, shortestHold);
        chart.Sort((one, other) => one.Time != other.Time ? one.Time.CompareTo(other.Time) : one.Lane.CompareTo(other.Lane));
        MarkTempos(chart, score);
        return chart;
    }

    private static void AddPhrase(List<ChartNote> chart, List<SungNote> notes, Difficulty difficulty, double shortestHold)
    {
        var lanes = LaneWriter.Write(notes);
        for (var i = 0; i < notes.Count; i++)
        {
            var free = (i + 1 < notes.Count ? notes[i + 1].Start - notes[i].Start : double.MaxValue) - difficulty.AfterHold;
            var held = Math.Min(notes[i].Length - 0.04, free);
            var note = new ChartNote
            {
                Time = ToMilliseconds(notes[i].Start),
                Lane = lanes[i],
                Length = held < shortestHold ? 0 : ToMilliseconds(held),
                IsPlayer = notes[i].IsPlayer,
                Tag = notes[i].Tag,
                Midi = (int)Math.Round(notes[i].Key),
            };
            var second = notes[i].IsAccented ? FreeLane(notes, lanes, i, difficulty) : null;
            if (second != null)
                note = note with { Length = Math.Min(note.Length, LongestChord) };
            chart.Add(note);
            if (second is int lane)
                chart.Add(note with { Lane = lane });
        }
    }

    /// <summary>A lane for a second finger, best with one lane between, if the hand has time for it.</summary>
    private static int? FreeLane(List<SungNote> notes, int[] lanes, int index, Difficulty difficulty)
    {
        foreach (var step in new[] { 2, -2, 1, -1 })
        {
            var lane = lanes[index] + step;
            if (lane is >= 0 and < LaneWriter.LaneCount && !Enumerable.Range(0, notes.Count).Any(i =>
                (lanes[i] == lane || difficulty != Difficulty.Hard) && i != index && Math.Abs(notes[i].Start - notes[index].Start) < difficulty.ChordRoom))
                return lane;
        }
        return null;
    }

    /// <summary>The first note after a change of tempo carries it.</summary>
    private static void MarkTempos(List<ChartNote> chart, SongScore score)
    {
        var tempo = score.Sections[0].Tempo;
        foreach (Section section in score.Sections)
        {
            if (section.Tempo == tempo)
                continue;
            tempo = section.Tempo;
            var first = chart.FindIndex(note => note.Time >= score.Times.SecondsAt(section.Start) - 0.001);
            if (first >= 0)
                chart[first] = chart[first] with { NewTempo = (int)Math.Round(tempo * score.BeatsPerMinute / score.Sections[0].Tempo) };
        }
    }

    private static double ToMilliseconds(double seconds) => Math.Round(seconds, 3);
}
