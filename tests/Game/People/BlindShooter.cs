using System.Numerics;
using Quadrille.Engine;
using Quadrille.Tests.Game.Evenings;

namespace Quadrille.Tests.Game.People;

/// <summary>Holds the trigger at the range and sees nothing.</summary>
/// <param name="shakes">How often a second the mouse goes over the whole width and back; 0 leaves it in the middle.</param>
internal sealed class BlindShooter(Hands hands, GameController play, double shakes) : IPlayer
{
    private const int Mouse = 0;
    private const double SecondsToMove = 0.008;

    private bool isHolding;
    private double next;

    public void Step()
    {
        if (!isHolding)
            hands.Feed(Mouse, FingerPhase.Began, PlaceAt(hands.Now));
        isHolding = true;
        // A frame ahead: the hand goes on while the game draws.
        for (next = Math.Max(next, hands.Now); next < hands.Now + SecondsToMove * 10; next += SecondsToMove)
        {
            var place = PlaceAt(next);
            hands.After(next - hands.Now, () => hands.Feed(Mouse, FingerPhase.Moved, place));
        }
    }

    private Vector2 PlaceAt(double seconds) =>
        play.World.Screen.Size * new Vector2((float)(0.5 + 0.49 * Math.Sin(2 * Math.PI * shakes * seconds)), 0.6f);
}
