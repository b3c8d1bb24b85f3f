using System.Numerics;
using Quadrille.Engine;
using Quadrille.Tests.Game.Evenings;

namespace Quadrille.Tests.Game.People;

/// <summary>Shoots at the range and sees nothing.</summary>
/// <param name="swings">How often a second the mouse goes to the other side and back; 0 leaves it in the middle.</param>
/// <param name="reach">How far from the middle it goes, as a share of the picture's width.</param>
/// <param name="clicks">How often a second it clicks; 0 holds the trigger.</param>
internal sealed class BlindShooter(Hands hands, GameController play, double swings, double reach, double clicks) : IPlayer
{
    private const int Mouse = 0;
    private const double SecondsToMove = 0.008;
    private const double ClickSeconds = 0.1;

    private bool isHolding;
    private double nextMove;
    private double nextClick;

    public void Step()
    {
        if (clicks == 0 && !isHolding)
        {
            isHolding = true;
            Feed(FingerPhase.Began, hands.Now);
        }
        // A frame ahead: the hand goes on while the game draws.
        var ahead = hands.Now + SecondsToMove * 10;
        for (nextMove = Math.Max(nextMove, hands.Now); nextMove < ahead; nextMove += SecondsToMove)
            Feed(FingerPhase.Moved, nextMove);
        for (nextClick = Math.Max(nextClick, hands.Now); clicks > 0 && nextClick < ahead; nextClick += 1 / clicks)
        {
            Feed(FingerPhase.Began, nextClick);
            Feed(FingerPhase.Ended, nextClick + ClickSeconds);
        }
    }

    private void Feed(FingerPhase phase, double seconds) => hands.After(seconds - hands.Now, () => hands.Feed(Mouse, phase, PlaceAt(seconds)));

    private Vector2 PlaceAt(double seconds) =>
        play.World.Screen.Size * new Vector2((float)(0.5 + reach * Math.Sin(2 * Math.PI * swings * seconds)), 0.6f);
}
