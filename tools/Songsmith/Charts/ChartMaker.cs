using Quadrille.Songsmith.Scores;
using Quadrille.Songsmith.Singing;

namespace Quadrille.Songsmith.Charts;

/// <summary>Turns what is sung into what is played.</summary>
public static class ChartMaker
{
    /// <summary>Shorter holds would be drawn as single notes.</summary>
    private const double ShortestHold = 0.5;

    /// <summary>Room that a second finger needs on its lane.</summary>
    private const double ChordRoom = 0.25;

    public static List<ChartNote> Make(SongScore score, List<SungNote> sung, Difficulty difficulty)
    {
        var chart = new List<ChartNote>();
        foreach (bool isPlayer in new[] { false, true })
            foreach (List<SungNote> phrase in Phrases.Of(sung.Where(note => note.IsPlayer == isPlayer)))
                AddPhrase(chart, NotePicker.Pick(phrase, difficulty), difficulty);
        chart.Sort((one, other) => one.Time != other.Time ? one.Time.CompareTo(other.Time) : one.Lane.CompareTo(other.Lane));
        MarkTempos(chart, score);
        return chart;
    }

    private static void AddPhrase(List<ChartNote> chart, List<SungNote> notes, Difficulty difficulty)
    {
        int[] lanes = LaneWriter.Write(notes);
        for (int i = 0; i < notes.Count; i++)
        {
            double free = (i + 1 < notes.Count ? notes[i + 1].Start - notes[i].Start : double.MaxValue) - difficulty.AfterHold;
            double held = Math.Min(notes[i].Length - 0.04, free);
            var note = new ChartNote
            {
                Time = ToMilliseconds(notes[i].Start),
                Lane = lanes[i],
                Length = held < ShortestHold ? 0 : ToMilliseconds(held),
                IsPlayer = notes[i].IsPlayer,
                Tag = notes[i].Tag,
                Midi = (int)Math.Round(notes[i].Key),
            };
            chart.Add(note);
            if (difficulty.HasChords && notes[i].IsAccented && IsAlone(notes, i))
                chart.Add(note with { Lane = (lanes[i] + 2) % LaneWriter.LaneCount });
        }
    }

    private static bool IsAlone(List<SungNote> notes, int i) =>
        (i == 0 || notes[i].Start - notes[i - 1].Start > ChordRoom) &&
        (i + 1 == notes.Count || notes[i + 1].Start - notes[i].Start > ChordRoom);

    /// <summary>The first note after a change of tempo carries it.</summary>
    private static void MarkTempos(List<ChartNote> chart, SongScore score)
    {
        double tempo = score.Sections[0].Tempo;
        foreach (Section section in score.Sections)
        {
            if (section.Tempo == tempo)
                continue;
            tempo = section.Tempo;
            int first = chart.FindIndex(note => note.Time >= score.Times.SecondsAt(section.Start) - 0.001);
            if (first >= 0)
                chart[first] = chart[first] with { NewTempo = (int)Math.Round(tempo * score.BeatsPerMinute / score.Sections[0].Tempo) };
        }
    }

    private static double ToMilliseconds(double seconds) => Math.Round(seconds, 3);
}
