namespace Quadrille.Songsmith.Charts;

/// <summary>Both sides' notes fall down the same lanes. Where both sing, the opponent's go where the player's are not.</summary>
public static class LaneSharing
{
    /// <summary>Seconds between two notes of a lane that look like one behind the other.</summary>
    private const double Room = 0.25;

    public static List<ChartNote> StepAside(List<ChartNote> opponent, List<ChartNote> player)
    {
        for (var i = 0; i < opponent.Count; i++)
            if (Crowd(opponent[i], opponent[i].Lane, player) > 0)
                opponent[i] = opponent[i] with { Lane = FreestLane(i, opponent, player) };
        return opponent;
    }

    private static int FreestLane(int index, List<ChartNote> opponent, List<ChartNote> player)
    {
        ChartNote note = opponent[index];
        return Enumerable.Range(0, LaneWriter.LaneCount)
            .Where(lane => lane == note.Lane || !opponent.Exists(other => other != note && other.Lane == lane && AreClose(note, other)))
            .OrderBy(lane => Crowd(note, lane, player)).ThenBy(lane => Math.Abs(lane - note.Lane)).First();
    }

    private static int Crowd(ChartNote note, int lane, List<ChartNote> player) => player.Count(other => other.Lane == lane && AreClose(note, other));

    private static bool AreClose(ChartNote one, ChartNote other) =>
        one.Time < other.Time + other.Length + Room && other.Time < one.Time + one.Length + Room;
}
