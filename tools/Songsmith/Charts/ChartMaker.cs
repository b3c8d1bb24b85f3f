/*
 * Joins the notes of both sides into one chart in order of time. The player's side is written
 * first, because LaneSharing moves the opponent's notes around it, and tempos are marked only
 * after sorting, since MarkTempos takes the first fitting note by index.
 */
using Quadrille.Songsmith.Scores;
using Quadrille.Songsmith.Singing;

namespace Quadrille.Songsmith.Charts;

/// <summary>Turns what is sung into what is played.</summary>
public static class ChartMaker
{
    public static List<ChartNote> Make(SongScore score, List<SungNote> sung, Difficulty difficulty)
    {
        var writer = new SideWriter(score, difficulty);
        List<ChartNote> player = writer.Write(sung.FindAll(note => note.IsPlayer));
        List<ChartNote> chart = [.. LaneSharing.StepAside(writer.Write(sung.FindAll(note => !note.IsPlayer)), player), .. player];
        chart.Sort((one, other) => one.Time != other.Time ? one.Time.CompareTo(other.Time) : one.Lane.CompareTo(other.Lane));
        MarkTempos(chart, score);
        return chart;
    }

    /// <summary>The first note on a beat after a change of tempo carries it: there its beats begin.</summary>
    private static void MarkTempos(List<ChartNote> chart, SongScore score)
    {
        var tempo = score.Sections[0].Tempo;
        foreach (Section section in score.Sections)
        {
            if (section.Tempo == tempo)
                continue;
            tempo = section.Tempo;
            // Section tempos count relative to the first one: 120 beats a minute, a first tempo of
            // 100 and a section at 150 give 180.
            var beatsPerMinute = tempo * score.BeatsPerMinute / score.Sections[0].Tempo;
            var start = score.Times.SecondsAt(section.Start);
            // At 180, a note 1 s after the start lies on beat 3 and fits, while one at 0.5 s lies
            // at 1.5 and does not.
            var first = chart.FindIndex(note => note.Time >= start - 0.001 && Math.Abs(Math.IEEERemainder((note.Time - start) * beatsPerMinute / 60, 1)) < 0.01);
            if (first >= 0)
                chart[first] = chart[first] with { NewTempo = (int)Math.Round(beatsPerMinute) };
        }
    }
}
