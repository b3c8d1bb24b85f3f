using Quadrille.Songsmith.Scores;
using Quadrille.Songsmith.Singing;

namespace Quadrille.Songsmith.Charts;

/// <summary>Writes the notes of one singer, with as many of them, holds and chords as the song's place in the story asks for.</summary>
public sealed class SideWriter
{
    /// <summary>Notes fall this far in a second at speed 1, and shorter ones than the second value are drawn as taps.</summary>
    private const double FallSpeed = 6.25;
    private const double ShortestHoldDrawn = 2.9;

    /// <summary>The play drops a note that begins more than a second before another one's end.</summary>
    private const double LongestChord = 0.95;
    private const double TooLongForChord = 1.3;

    private readonly Difficulty difficulty;
    private readonly Demand demand;
    private readonly double shortestHold;

    public SideWriter(SongScore score, Difficulty difficulty)
    {
        this.difficulty = difficulty;
        demand = difficulty.DemandOf(score.RecordNumber("order"));
        shortestHold = Math.Max(0.4, ShortestHoldDrawn / FallSpeed / score.RecordNumber(difficulty.SpeedField));
    }

    public List<ChartNote> Write(List<SungNote> sung)
    {
        if (difficulty == Difficulty.Hard)
            return Write(sung, double.MaxValue);
        var wanted = demand.Notes * Phrases.SecondsOf(sung);
        double low = 0.3, high = 8;
        for (var round = 0; round < 12; round++)
        {
            var middle = (low + high) / 2;
            (low, high) = Write(sung, middle).Count > wanted ? (low, middle) : (middle, high);
        }
        return Write(sung, low);
    }

    /// <param name="mostPerSecond">Passing notes beyond it are left out.</param>
    private List<ChartNote> Write(List<SungNote> sung, double mostPerSecond)
    {
        var placed = new List<PlacedNote>();
        foreach (List<SungNote> phrase in Phrases.Of(sung))
            placed.AddRange(Place(NotePicker.Pick(phrase, difficulty, mostPerSecond)));
        HashSet<PlacedNote> holds = [.. placed.Where(note => note.Held >= shortestHold).OrderByDescending(note => Math.Round(note.Held, 1))
            .ThenByDescending(note => note.Sung.Start).Take((int)Math.Round(demand.Holds))];
        var chart = new List<ChartNote>();
        var chords = (int)Math.Round(demand.Chords);
        foreach (PlacedNote note in placed.OrderByDescending(note => note.Weight).ThenByDescending(note => note.Sung.Start))
        {
            var written = note.Write(holds.Contains(note) ? note.Held : 0);
            if (chords > 0 && written.Length < TooLongForChord && FreeLane(note, placed) is int lane)
            {
                written = written with { Length = Math.Min(written.Length, LongestChord) };
                chart.Add(written with { Lane = lane });
                chords--;
            }
            chart.Add(written);
        }
        chart.Sort((one, other) => one.Time.CompareTo(other.Time));
        return chart;
    }

    private IEnumerable<PlacedNote> Place(List<SungNote> notes)
    {
        var lanes = LaneWriter.Write(notes);
        for (var i = 0; i < notes.Count; i++)
        {
            var free = (i + 1 < notes.Count ? notes[i + 1].Start - notes[i].Start : double.MaxValue) - difficulty.AfterHold;
            yield return new PlacedNote(notes[i], lanes[i], Math.Min(notes[i].Length - 0.04, free));
        }
    }

    /// <summary>A lane for a second finger, best with one lane between, if the hand has time for it.</summary>
    private int? FreeLane(PlacedNote note, List<PlacedNote> all)
    {
        foreach (var step in new[] { 2, -2, 1, -1 })
        {
            var lane = note.Lane + step;
            if (lane is >= 0 and < LaneWriter.LaneCount && !all.Exists(other => other != note
                && (other.Lane == lane || difficulty != Difficulty.Hard) && Math.Abs(other.Sung.Start - note.Sung.Start) < difficulty.ChordRoom))
                return lane;
        }
        return null;
    }
}
