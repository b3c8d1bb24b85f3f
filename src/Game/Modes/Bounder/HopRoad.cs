using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Game.Modes.Bounder;

/// <summary>The boards of a song in space. All places are functions of the song's time.</summary>
/// <param name="speed">Units a second that the ball travels.</param>
public sealed class HopRoad(IReadOnlyList<HopStep> steps, float speed)
{
    /// <summary>Width, height and depth of a board; its top is at height 0.</summary>
    public static readonly Vector3 BoardSize = new(2.8f, 0.44f, 2.15f);

    public const float GroundHeight = -0.5f;

    private const float BallReach = 0.5f;

    /// <summary>Seconds after its note's time at which the ball meets a board, as notes meet their line.</summary>
    public float Delay { get; set; }

    public int Count => steps.Count;

    public HopStep this[int board] => steps[board];

    /// <summary>Song time at which the ball meets a board.</summary>
    public float MeetingTime(int board) => steps[board].Time + Delay;

    /// <summary>How far along the road something is that travels with the song.</summary>
    public float WayAt(float songTime) => songTime * speed;

    /// <summary>The middle of a board's top.</summary>
    public Vector3 PlaceOf(int board, float songTime) => new(steps[board].XAt(songTime), 0, MeetingTime(board) * speed);

    /// <summary>Height of what lies below the ball: the board that it has left, the one that it goes to, or the ground.</summary>
    public float HeightBelow(Vector3 ball, int board, float songTime)
    {
        for (var near = board; near <= board + 1; near++)
        {
            var way = Vector3.Abs(ball - PlaceOf(near, songTime)) * 2;
            if (way.X <= BoardSize.X && way.Z <= BoardSize.Z)
                return 0;
        }
        return GroundHeight;
    }

    /// <summary>True when a ball that comes down at a board, or beside it, has something under it.</summary>
    public bool Carries(Vector3 ball, int board, float songTime)
    {
        // On a slow road the neighbours reach that far, too.
        for (var near = Math.Max(0, board - 1); near <= Math.Min(board + 1, Count - 1); near++)
        {
            var middle = PlaceOf(near, songTime) - new Vector3(0, BoardSize.Y / 2, 0);
            if (Block.Around(middle, BoardSize).Touches(ball, BallReach))
                return true;
        }
        return false;
    }
}
