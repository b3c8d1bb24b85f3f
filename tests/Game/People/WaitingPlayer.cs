/*
 * Plays the tutorial's pauses: while the game stands in PAUSE_TUTORIAL with a waiting note, a step
 * schedules a touch on that note after a delay drawn from the person's skill, and free holds back
 * further touches until that one is due.
 */
using System.Numerics;
using Quadrille.Game.Modes.SingerTest;
using Quadrille.Tests.Game.Evenings;

namespace Quadrille.Tests.Game.People;

/// <summary>Touches the note at which the song waits.</summary>
internal sealed class WaitingPlayer(Person person, Hands hands, WaitingGameController play) : IPlayer
{
    private const double TapSeconds = 0.09;

    private double free;

    public void Step()
    {
        if (hands.Now < free || play.WaitingNote is not { } note || play.gameState != GameState.PAUSE_TUTORIAL)
            return;
        var wait = Math.Max(0.1, person.Skill.Reaction + person.Waver() * person.Skill.Unsteady);
        // A long note 6 units high at 4 units a second is held for 1.5 seconds.
        var length = note.IsLongNote() ? note.sizeY / play.boxSpeed : TapSeconds;
        var place = person.PointAt(play.mainCamera.WorldToScreen(new Vector2(note.Transform.X, note.Height)), play.World.Screen.Width);
        hands.After(wait, () => hands.Touch(place, place, length));
        free = hands.Now + wait + TapSeconds;
    }
}
