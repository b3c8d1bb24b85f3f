using Quadrille.Songsmith.Charts;

namespace Quadrille.Songsmith.Checks;

/// <summary>The rules by which a play drops notes that come too soon after others; a good chart loses none.</summary>
public static class PlayFilter
{
    private const double EasyGap = 0.2;
    private const double OtherGap = -1;
    private const double SameMoment = 0.01;

    /// <summary>Notes of one side that the play would leave out, whichever side the player takes.</summary>
    public static List<ChartNote> FindDropped(IEnumerable<ChartNote> side, bool isEasy)
    {
        var dropped = new List<ChartNote>();
        var last = new ChartNote?[LaneWriter.LaneCount];
        float lastEnd = -10;
        foreach (ChartNote note in side)
        {
            ChartNote? before = last[note.Lane];
            var isLost = before != null && (note.Time - before.Time <= SameMoment || note.Time + note.Length < before.Time + before.Length);
            isLost |= (float)note.Time - lastEnd < (isEasy ? EasyGap : OtherGap);
            if (isLost)
            {
                dropped.Add(note);
                continue;
            }
            last[note.Lane] = note;
            lastEnd = (float)(note.Time + note.Length);
        }
        return dropped;
    }
}
