using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Game.Modes.Bounder;

/// <summary>The ball: it hops from board to board with the song, the player moves it sideways, and each landing is a note played or missed.</summary>
public sealed class Player : Component
{
    /// <summary>Of the top of a hop, for each unit of its length.</summary>
    private const float jumpHeigh = 0.5f;
    private const float MAX_JUMP_HEIGHT = 4;

    private HopRoad? road;
    private Throw? flight;
    private double flightStart;

    public BounderGameController gameController = null!;

    public Steering Steering { get; } = new();

    /// <summary>The ball hops; otherwise it rests, or flies off.</summary>
    public bool isMoving { get; private set; }

    /// <summary>The middle of its underside.</summary>
    public Vector3 Place { get; private set; }

    /// <summary>Units a second.</summary>
    public Vector3 Velocity { get; private set; }

    /// <summary>The board that it stands on or has left last.</summary>
    public int Board { get; private set; }

    /// <summary>Stands on the first board of a road.</summary>
    public void Reset(HopRoad newRoad)
    {
        (road, Board) = (newRoad, 0);
        Revive();
    }

    public void StartMoving()
    {
        Steering.Sensitivity = SettingController.PlayerSensitivity;
        isMoving = true;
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

    /// <summary>Stands still on the board that it has met last.</summary>
    public void Revive()
    {
        (isMoving, flight, Velocity) = (false, null, Vector3.Zero);
        Place = road!.PlaceOf(Board, road.MeetingTime(Board));
        Steering.StandAt(Place.X);
    }

    /// <summary>One step of the song.</summary>
    public void Advance(float songTime, float seconds)
    {
        if (!isMoving)
            return;
        if (LevelController.ins!.isBotPlay)
            Steering.Aim = road!.PlaceOf(Board + 1, road.MeetingTime(Board + 1)).X;
        Steering.Advance(seconds);
        // Before it leaves it goes along with its board.
        if (songTime < road!.MeetingTime(Board))
            Steering.X = road.PlaceOf(Board, songTime).X;
        while (isMoving && songTime >= road!.MeetingTime(Board + 1))
            CheckLanding();
        if (!isMoving)
            return;
        var next = PlaceAt(songTime);
        Velocity = (next - Place) / seconds;
        Place = next;
    }

    /// <summary>On its board, or on an arc to the next one, the higher the farther that is.</summary>
    public Vector3 PlaceAt(float songTime)
    {
        if (flight != null)
            return Place;
        if (!isMoving)
            return road!.PlaceOf(Board, songTime);
        var (from, to) = (road!.PlaceOf(Board, songTime), road.PlaceOf(Board + 1, songTime));
        var progress = Math.Clamp((road.WayAt(songTime) - from.Z) / (to.Z - from.Z), 0, 1);
        var height = MathF.Sin(progress * MathF.PI) * Math.Min(jumpHeigh * Vector3.Distance(from, to), MAX_JUMP_HEIGHT);
        return new Vector3(Steering.X, height, float.Lerp(from.Z, to.Z, progress));
    }

    protected override void OnStep()
    {
        if (flight is { } way)
            Place = way.At((float)(Clock.Now - flightStart));
    }

    /// <summary>Measured at the board itself, whatever the frame. Hit or miss, the ball hops on.</summary>
    private void CheckLanding()
    {
        Board++;
        var time = road!.MeetingTime(Board);
        var goal = road.PlaceOf(Board, time);
        Place = goal with { X = Steering.X };
        if (road.Carries(Place, Board, time))
            gameController.OnLanded(Board, goal, Vector3.Distance(Place, goal));
        else
            gameController.OnMissed(Board, goal);
    }
}
