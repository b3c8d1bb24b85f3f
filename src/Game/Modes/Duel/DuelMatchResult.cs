using Quadrille.Engine;

namespace Quadrille.Game.Modes.Duel;

/// <summary>How a duel ended.</summary>
public enum DuelOutcome
{
    Draw = 0,
    FirstPlayerWin = 1,
    SecondPlayerWin = 2,
}

/// <summary>The record of a duel: the first player sings with the stage's own singer, the second with the opponent.</summary>
public sealed record DuelMatchResult(DuelPlayerStats FirstPlayer, DuelPlayerStats SecondPlayer)
{
    /// <summary>The last duel of this run of the game, for its result; before the first one a duel without a hit.</summary>
    public static DuelMatchResult Last
    {
        get => World.Current.State<Kept>().Result;
        set => World.Current.State<Kept>().Result = value;
    }

    public DuelOutcome Outcome => FirstPlayer.Score == SecondPlayer.Score ? DuelOutcome.Draw
        : FirstPlayer.Score > SecondPlayer.Score ? DuelOutcome.FirstPlayerWin : DuelOutcome.SecondPlayerWin;

    /// <summary>The player who sits at the lower edge.</summary>
    public DuelPlayerStats Lower => LevelController.ins!.isSelectPlayer1 ? FirstPlayer : SecondPlayer;

    public DuelPlayerStats Upper => LevelController.ins!.isSelectPlayer1 ? SecondPlayer : FirstPlayer;

    private sealed class Kept
    {
        public DuelMatchResult Result = new(new DuelPlayerStats("Player 1", "P1", null, 0, 1), new DuelPlayerStats("Player 2", "P2", null, 0, 1));
    }
}
