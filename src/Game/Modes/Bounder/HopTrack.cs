namespace Quadrille.Game.Modes.Bounder;

/// <summary>Lays the road of a song: one board for each of the player's notes, in a lane that can be reached in time.</summary>
/// <remarks>The whole road stands before the song begins, so the same chance gives the same road at every frame rate.</remarks>
public sealed class HopTrack
{
    /// <summary>The first boards rest, whatever chance says.</summary>
    private const int CalmBoards = 7;

    /// <summary>After the last note the ball flies on, to boards as far apart as this.</summary>
    private const float EndGap = 30;

    /// <summary>Seconds beyond the last note; no song goes on so long.</summary>
    private const float LongestEnd = 1800;
    private const int LastLane = 4;

    private readonly List<HopStep> steps = [];
    private readonly HopChangeLaneConfig laneChange;
    private readonly Random chance;
    private int movingChance;

    /// <param name="notes">Those of the player, by time.</param>
    /// <param name="startTime">Song time at which the ball stands on the first board.</param>
    public HopTrack(IEnumerable<HopNote> notes, float startTime, HopChangeLaneConfig laneChange, Random chance)
    {
        this.laneChange = laneChange;
        this.chance = chance;
        steps.Add(new HopStep(startTime, LastLane / 2, null, null));
        var kept = FarEnoughApart(notes, startTime);
        for (var i = 0; i < kept.Count; i++)
            Add(kept[i], nextGap: i + 1 < kept.Count ? kept[i + 1].time - kept[i].time : float.MaxValue);
        for (var after = EndGap; after <= LongestEnd; after += EndGap)
            steps.Add(new HopStep(steps[^1].Time + EndGap, steps[^1].Lane, null, null));
    }

    public IReadOnlyList<HopStep> Steps => steps;

    private static List<HopNote> FarEnoughApart(IEnumerable<HopNote> notes, float startTime)
    {
        var kept = new List<HopNote>();
        var last = startTime;
        foreach (var note in notes)
        {
            if (note.time - last < HopLevelConfig.MIN_PLATFORM_GAP)
                continue;
            kept.Add(note);
            last = note.time;
        }
        return kept;
    }

    private void Add(HopNote note, float nextGap)
    {
        var previous = steps[^1];
        var gap = note.time - previous.Time;
        var moves = steps.Count >= CalmBoards && IsPlatformMoving(nextGap, gap);
        var swing = moves ? new Swing(chance.NextSingle(), chance.Next(2) * 2 - 1) : null;
        steps.Add(new HopStep(note.time, ChooseLane(previous, note.noteId, gap), note, swing));
    }

    /// <summary>Lower notes lie to the left, higher ones to the right, and the farther the more time there is.</summary>
    /// <remarks>No gap always leads equally far: a ball that nobody steers would find every second board where it rests.</remarks>
    private int ChooseLane(HopStep previous, int noteId, float gap)
    {
        var last = previous.Note?.noteId ?? 0;
        if (last == noteId || (last, noteId) is (1, 2) or (2, 1))
            return previous.Lane;
        var far = gap >= laneChange.time_change_4_lane ? chance.Next(3, 5)
            : gap >= laneChange.time_change_3_lane ? chance.Next(2, 4)
            : gap >= laneChange.time_change_2_lane ? chance.Next(1, 3)
            : 1;
        return Math.Clamp(previous.Lane + (noteId < last ? -far : far), 0, LastLane);
    }

    /// <summary>Boards with time before and after them may swing; each that doesn't makes it likelier for the next.</summary>
    private bool IsPlatformMoving(float nextGap, float previousGap)
    {
        if (nextGap < HopLevelConfig.MOVING_MIN_NEXT_GAP || previousGap < HopLevelConfig.MOVING_MIN_PREVIOUS_GAP)
            return false;
        var moves = chance.Next(100) <= movingChance;
        movingChance = moves ? HopLevelConfig.MOVING_CHANCE_STEP : movingChance + HopLevelConfig.MOVING_CHANCE_STEP;
        return moves;
    }
}
