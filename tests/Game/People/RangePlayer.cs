using System.Numerics;
using Quadrille.Engine;
using Quadrille.Game.Modes.Shooting;
using Quadrille.Tests.Game.Evenings;

namespace Quadrille.Tests.Game.People;

/// <summary>Points at each note with the mouse and clicks on it when it comes to the line.</summary>
internal sealed class RangePlayer(Person person, Hands hands, ShottingGameController play) : IPlayer
{
    private const int Mouse = 0;
    private const double ClickSeconds = 0.09;

    /// <summary>Seconds by which the eye is ahead of the hand, beyond the time for an answer.</summary>
    private const double EyeAhead = 0.3;

    private readonly NoteSight sight = new(play);
    private Vector2 place;
    private double free;

    public void Step()
    {
        foreach (var (note, due, seen) in sight.Decide(hands.Now, person.Skill.Reaction + EyeAhead))
        {
            if (person.Answer(due, seen) is { } moment)
                Shoot(note, due, moment);
        }
    }

    private void Shoot(BoxBase note, double due, double moment)
    {
        var width = play.World.Screen.Width;
        var noteWidth = Pixels(note.Transform.X + BoxBase.SIZE_X, 0).X - Pixels(note.Transform.X - BoxBase.SIZE_X, 0).X;
        var start = Math.Max(hands.Now, free);
        var way = person.SecondsFor(Vector2.Distance(place, Pixels(note.Transform.X, LineHeight)), noteWidth);
        moment = Math.Max(moment, start + way);
        // Held notes before it may have kept the hand for too long.
        if (moment > due + 0.3)
            return;
        var height = LineHeight + (float)(due - moment) * play.boxSpeed;
        var goal = person.PointAt(Pixels(note.Transform.X, height), width);
        hands.Move(Mouse, place, goal, start - hands.Now, way);
        place = goal;
        free = moment + (note.IsLongNote() ? note.sizeY / play.boxSpeed : ClickSeconds);
        hands.After(moment - hands.Now, () => hands.Feed(Mouse, FingerPhase.Began, goal));
        hands.After(free - hands.Now, () => hands.Feed(Mouse, FingerPhase.Ended, goal));
    }

    private float LineHeight => play.GetPerfectArea(isDownToUp: false).Y;

    private Vector2 Pixels(float x, float y) => play.mainCamera.WorldToScreen(new(x, y));
}
