using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Game.Modes.Bounder;

/// <summary>The ball: it hops from board to board with the song, the player moves it sideways, and each landing is a note played or missed.</summary>
public sealed class Player : Component
{
    private const float JumpHeight = 0.5f;
    private const float MAX_JUMP_HEIGHT = 4;

    private HopRoad? road;
    private Throw? flight;
    private double flightStart;
    private int board;

    public BounderGameController gameController = null!;

    public Steering Steering { get; } = new();

    /// <summary>The ball hops; otherwise it rests, or flies off.</summary>
    public bool isMoving { get; private set; }

    /// <summary>The middle of its underside.</summary>
    public Vector3 Place { get; private set; }

    /// <summary>Units a second.</summary>
    public Vector3 Velocity { get; private set; }

    /// <summary>The board that it stands on or has left last.</summary>
    public int Board => board;

    /// <summary>Stands on the first board of a road.</summary>
    public void Reset(HopRoad newRoad)
    {
        road = newRoad;
        StandOn(0);
    }

    public void StartMoving()
    {
        Steering.Sensitivity = SettingController.PlayerSensitivity;
        (isMoving, flight) = (true, null);
    }

    /// <summary>The run is over: the ball flies on as a thrown one does.</summary>
    public void StopMoving()
    {
        if (!isMoving)
            return;
        isMoving = false;
        flight = new Throw(Place, Velocity);
        flightStart = Clock.Now;
    }

    /// <summary>Goes back to the board that it has met last.</summary>
    /// <returns>The song time at which it stands there.</returns>
    public float Revive()
    {
        StandOn(board);
        return road!.MeetingTime(board);
    }

    /// <summary>One step of the song.</summary>
    public void Advance(float songTime, float seconds)
    {
        if (!isMoving)
            return;
        if (LevelController.ins!.isBotPlay)
            Steering.Aim = road!.PlaceOf(board + 1, road.MeetingTime(board + 1)).X;
        Steering.Advance(seconds);
        while (isMoving && songTime >= road!.MeetingTime(board + 1))
            Land();
        if (isMoving)
            MoveTo(songTime, seconds);
    }

    protected override void OnStep()
    {
        if (flight is { } way)
            Place = way.At((float)(Clock.Now - flightStart));
    }

    private void StandOn(int newBoard)
    {
        board = newBoard;
        (isMoving, flight, Velocity) = (false, null, Vector3.Zero);
        Place = road!.PlaceOf(board, road.MeetingTime(board));
        Steering.StandAt(Place.X);
    }

    private void MoveTo(float songTime, float seconds)
    {
        var next = PlaceAt(songTime);
        Velocity = (next - Place) / seconds;
        Place = next;
    }

    /// <summary>An arc between two boards, the higher the farther they are from each other.</summary>
    public Vector3 PlaceAt(float songTime)
    {
        var (from, to) = (road!.PlaceOf(board, songTime), road.PlaceOf(board + 1, songTime));
        var way = road.WayAt(songTime);
        var progress = Math.Clamp((way - from.Z) / (to.Z - from.Z), 0, 1);
        var height = MathF.Sin(progress * MathF.PI) * JumpHeight * Vector3.Distance(from, to);
        return new Vector3(Steering.X, Math.Min(height, MAX_JUMP_HEIGHT), way);
    }

    /// <summary>Measured at the board itself, whatever the frame: hit or miss, the ball hops on.</summary>
    private void Land()
    {
        board++;
        var time = road!.MeetingTime(board);
        var goal = road.PlaceOf(board, time);
        Place = goal with { X = Steering.X };
        if (road.Carries(Place, board, time))
            gameController.OnLanded(road[board], goal, Vector3.Distance(Place, goal));
        else
            gameController.OnMissed(road[board], goal);
    }
}
