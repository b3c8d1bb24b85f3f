using System.Numerics;
using Quadrille.Engine;
using Quadrille.Game.Modes.Bounder;
using Quadrille.Tests.Game.Evenings;

namespace Quadrille.Tests.Game.People;

/// <summary>Drags the ball to each board, looks at what has come of it, and corrects that.</summary>
internal sealed class BallPlayer : IPlayer
{
    private const int Mouse = 0;

    /// <summary>Units from the middle of a board with which anybody is content.</summary>
    private const float Content = 0.5f;

    /// <summary>Seconds for which the eye follows a board that swings, to see where it goes.</summary>
    private const float Follows = 0.1f;

    private readonly Person person;
    private readonly Hands hands;
    private readonly BounderGameController play;
    private readonly int finger;
    private Vector2 place;
    private int board;
    private bool isForgotten;
    private double free;

    /// <param name="isTouch">With a finger on a touch screen, beside which another one rests; otherwise with the mouse, as it lies there.</param>
    public BallPlayer(Person person, Hands hands, BounderGameController play, bool isTouch)
    {
        (this.person, this.hands, this.play) = (person, hands, play);
        var screen = play.World.Screen.Size;
        place = screen * new Vector2(0.2f + 0.6f * person.Pick(100) / 100, 0.3f);
        finger = isTouch ? Mouse + 1 : Mouse;
        hands.Feed(finger, isTouch ? FingerPhase.Began : FingerPhase.Moved, place);
        if (isTouch)
            hands.Feed(finger + 1, FingerPhase.Began, screen * new Vector2(0.9f, 0.1f));
    }

    private Player Ball => play.manager.player;

    public void Step()
    {
        var road = play.manager.Road!;
        var next = Ball.Board + 1;
        // What comes next has long been seen; what has come of a move is seen later.
        if (hands.Now < free + (next == board ? person.Skill.Reaction / 2 : 0) || next >= road.Count || !Ball.isMoving)
            return;
        if (next != board)
            (board, isForgotten) = (next, person.Happens(person.Skill.Forgets));
        var way = Foresee(road) - Ball.Place.X;
        if (!isForgotten && MathF.Abs(way) > Content)
            Drag(way);
    }

    /// <summary>Where the next board will be, as far as its way shows it.</summary>
    private float Foresee(HopRoad road)
    {
        var now = road.PlaceOf(board, play.ChartTime).X;
        var speed = (now - road.PlaceOf(board, play.ChartTime - Follows).X) / Follows;
        return Math.Clamp(now + speed * (road.MeetingTime(board) - play.ChartTime), -Steering.Reach, Steering.Reach);
    }

    private void Drag(float way)
    {
        var width = play.World.Screen.Width;
        var unit = UnitPixels() / Ball.Steering.Sensitivity;
        var seconds = person.SecondsFor(way, HopRoad.BoardSize.X);
        var goal = person.PointAt(place + new Vector2(way * unit, 0), width);
        goal.X = Math.Clamp(goal.X, 0, width);
        hands.Move(finger, place, goal, 0, seconds);
        (place, free) = (goal, hands.Now + seconds);
    }

    private float UnitPixels()
    {
        var (camera, manager) = (play.mainCamera, play.manager);
        return 100 / (manager.AcrossRoad(camera.ScreenToWorld(new(100, 0))) - manager.AcrossRoad(camera.ScreenToWorld(default)));
    }
}
