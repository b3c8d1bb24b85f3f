using System.Numerics;
using Quadrille.Engine;
using Quadrille.Tests.Game.Evenings;

namespace Quadrille.Tests.Game.People;

/// <summary>Points at each note with the mouse and clicks on it when it comes to the line.</summary>
internal sealed class MousePlayer(Person person, Hands hands, GameController play) : IPlayer
{
    private const int Mouse = 0;
    private const double ClickSeconds = 0.09;

    /// <summary>Seconds by which the eye is ahead of the hand, beyond the time for an answer.</summary>
    private const double EyeAhead = 0.3;

    /// <summary>Seconds by which the hand likes to be there before its click.</summary>
    private const double Early = 0.1;

    private readonly NoteSight sight = new(play);
    private Vector2 place;
    private double free;

    /// <summary>The press that holds the button; 0 while it is up.</summary>
    private int held;
    private int presses;

    public void Step()
    {
        foreach (var (note, due, seen) in sight.Decide(hands.Now, person.Skill.Reaction + EyeAhead))
        {
            if (person.Answer(due, seen) is { } moment)
                Click(note, due, moment);
        }
    }

    private void Click(BoxBase note, double due, double moment)
    {
        var (left, right) = (Pixels(note.Transform.X - BoxBase.SIZE_X, 0), Pixels(note.Transform.X + BoxBase.SIZE_X, 0));
        var way = person.SecondsFor(Vector2.Distance(place, Pixels(note.Transform.X, LineHeight)), right.X - left.X);
        // It stays with a note that is held for as long as it can.
        var start = Math.Max(Math.Max(hands.Now, free), moment - way - Early);
        moment = Math.Max(moment, start + way);
        if (moment > due + Person.TooLate)
            return;
        // Nobody runs after a note that is past its line: there may be buttons.
        var ahead = (float)Math.Max(0, due - moment) * play.boxSpeed;
        var height = LineHeight + (play.isNoteDownToUp ? -ahead : ahead);
        var goal = person.PointAt(Pixels(note.Transform.X, height), play.World.Screen.Width);
        hands.Move(Mouse, place, goal, start - hands.Now, way);
        (place, free) = (goal, moment + ClickSeconds / 2);
        hands.After(moment - hands.Now, () => Press(goal, note.IsLongNote() ? note.sizeY / play.boxSpeed : ClickSeconds));
    }

    private void Press(Vector2 goal, double seconds)
    {
        Release(held);
        hands.Feed(Mouse, FingerPhase.Began, goal);
        var press = held = ++presses;
        hands.After(seconds, () => Release(press));
    }

    private void Release(int press)
    {
        if (press == 0 || held != press)
            return;
        held = 0;
        hands.Feed(Mouse, FingerPhase.Ended, place);
    }

    private float LineHeight => play.GetPerfectArea(play.isNoteDownToUp).Y;

    private Vector2 Pixels(float x, float y) => play.mainCamera.WorldToScreen(new(x, y));
}
