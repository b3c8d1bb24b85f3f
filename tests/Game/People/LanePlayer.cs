using System.Numerics;
using Quadrille.Engine;
using Quadrille.Tests.Game.Evenings;

namespace Quadrille.Tests.Game.People;

/// <summary>Plays the lanes with four fingers on their keys, or on the screen.</summary>
/// <param name="keys">Lane by lane; none for a touch screen.</param>
internal sealed class LanePlayer(Person person, Hands hands, GameController play, Key[] keys, bool isUpper = false) : IPlayer
{
    private const double TapSeconds = 0.08;

    /// <summary>For which a finger that rests stays on its key, unless it has something to do.</summary>
    private const double RestSeconds = 1.5;

    private readonly NoteSight sight = new(play, isUpper);

    /// <summary>The press that each key is held for; 0 for one that is up.</summary>
    private readonly int[] held = new int[GameController.LaneCount];
    private int presses;

    public void Step()
    {
        foreach (var (note, due, seen) in sight.Decide(hands.Now, person.Skill.Reaction))
        {
            if (person.Answer(due, seen) is not { } moment)
                continue;
            var lane = person.Happens(person.Skill.Slips) ? (note.lane + 1) % held.Length : note.lane;
            var length = note.IsLongNote() ? note.sizeY / play.boxSpeed + person.Waver() * person.Skill.Unsteady
                : person.Happens(person.Skill.Rests) ? RestSeconds : TapSeconds;
            hands.After(moment - hands.Now, () => Press(lane, Math.Max(TapSeconds, length)));
        }
    }

    private void Press(int lane, double seconds)
    {
        if (held[lane] != 0)
            Set(lane, isDown: false);
        Set(lane, isDown: true);
        var press = held[lane] = ++presses;
        hands.After(seconds, () => Lift(lane, press));
    }

    private void Lift(int lane, int press)
    {
        if (held[lane] != press)
            return;
        held[lane] = 0;
        Set(lane, isDown: false);
    }

    private void Set(int lane, bool isDown)
    {
        if (keys.Length > 0)
        {
            hands.Set(keys[lane], isDown);
            return;
        }
        var marker = play.GetDefaultBoxPos(isUpper, isOpponent: false)[lane].Transform;
        var place = play.mainCamera.WorldToScreen(new Vector2(marker.X, play.GetPerfectArea(isUpper).Y));
        hands.Feed(lane + 1, isDown ? FingerPhase.Began : FingerPhase.Ended, person.PointAt(place, play.World.Screen.Width));
    }
}
