namespace Quadrille.Game.Play.Ending;

/// <summary>Sits beside a play whose end is judged by more than its song.</summary>
public interface IPlayJudge
{
    /// <summary>The rest of the song can't change the outcome any more: a lost play has no way back.</summary>
    bool IsDecided { get; }

    /// <summary>What the end of the play comes to. Asked once, when the record of the play is complete.</summary>
    MatchOutcome Judge(MatchOutcome outcome);
}
