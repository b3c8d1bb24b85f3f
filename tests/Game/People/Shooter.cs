using System.Numerics;
using Quadrille.Engine;
using Quadrille.Tests.Game.Evenings;

namespace Quadrille.Tests.Game.People;

/// <summary>Points the toy gun at one note after the other with the mouse.</summary>
/// <param name="holds">The trigger stays down, and only the aim counts; otherwise each note gets a click of its own.</param>
internal sealed class Shooter(Person person, Hands hands, GameController play, bool holds) : IPlayer
{
    private const int Mouse = 0;
    private const double ClickSeconds = 0.09;

    /// <summary>After the last note, for which a held trigger stays down.</summary>
    private const double RestSeconds = 2;

    /// <summary>Seconds by which the eye is ahead of the hand, beyond the time for an answer.</summary>
    private const double EyeAhead = 0.3;

    /// <summary>Seconds by which the hand likes to be there, if a held note has to end for that.</summary>
    private const double Early = 0.1;

    /// <summary>Seconds after which nobody goes for a note any more.</summary>
    private const double TooLate = 0.1;

    private readonly NoteSight sight = new(play);

    /// <summary>Where the mouse is, or will be after its next way.</summary>
    private Vector2 place = play.World.Screen.Size / 2;
    private double arrival;

    /// <summary>When the note before was shot, as far as the hand knows, and for how long it is held.</summary>
    private double lastShot;
    private double lastLength;

    /// <summary>The press that holds the trigger; 0 while it is up.</summary>
    private int held;
    private int presses;

    public void Step()
    {
        // Until the first note comes, the hand waits in the middle.
        if (arrival == 0)
            hands.Feed(Mouse, FingerPhase.Moved, place);
        // One shot is enough for a chord.
        foreach (var chord in sight.Decide(hands.Now, person.Skill.Reaction + EyeAhead).GroupBy(static near => near.Due))
        {
            var (note, due, seen) = chord.MinBy(near => MathF.Abs(PlaceOf(near.Note).X - place.X));
            if (person.Answer(due, seen) is { } moment)
                Shoot(note, due, moment);
        }
    }

    private void Shoot(BoxBase note, double due, double moment)
    {
        var goal = person.PointAt(PlaceOf(note), play.World.Screen.Width);
        // However short, a way is begun and ended.
        var way = person.Skill.HandSeconds + person.SecondsFor(goal.X - place.X, LaneWidth);
        var start = Math.Max(Math.Max(hands.Now, arrival), TimeToLeave(moment - way));
        if (start + way > due + TooLate)
            return;
        hands.Move(Mouse, place, goal, start - hands.Now, way);
        arrival = start + way;
        (place, lastShot, lastLength) = (goal, Math.Max(moment, arrival), note.IsLongNote() ? note.sizeY / play.boxSpeed : 0);
        var seconds = Math.Max(ClickSeconds, lastLength);
        if (holds)
            Press(lastShot + lastLength + RestSeconds - hands.Now);
        else
            hands.After(lastShot - hands.Now, () => Press(seconds));
    }

    /// <summary>A hand goes on once it has seen what it hit. When notes come faster, it goes halfway between the two.</summary>
    /// <param name="latest">When it would come just in time.</param>
    private double TimeToLeave(double latest)
    {
        var done = Math.Max(lastShot, Math.Min(lastShot + lastLength, latest - Early));
        return done + Math.Min(person.Skill.Reaction, (latest - done) / 2);
    }

    private void Press(double seconds)
    {
        if (!holds)
            Release(held);
        if (held == 0)
            hands.Feed(Mouse, FingerPhase.Began, play.World.Input.Pointer);
        var press = held = ++presses;
        hands.After(seconds, () => Release(press));
    }

    private void Release(int press)
    {
        if (press == 0 || held != press)
            return;
        held = 0;
        hands.Feed(Mouse, FingerPhase.Ended, play.World.Input.Pointer);
    }

    private Vector2 PlaceOf(BoxBase note) => play.mainCamera.WorldToScreen(new(note.Transform.X, play.GetPerfectArea(isDownToUp: false).Y));

    private float LaneWidth => play.mainCamera.WorldToScreen(new(2 * BoxBase.SIZE_X, 0)).X - play.mainCamera.WorldToScreen(default).X;
}
