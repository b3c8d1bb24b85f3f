namespace Quadrille.Game.Play.Ending;

/// <summary>Sits beside a play whose end is judged by more than its song.</summary>
public interface IPlayJudge
{
    /// <summary>What the end of the play comes to. Asked once, when the record of the play is complete.</summary>
    MatchOutcome Judge(MatchOutcome outcome);
}
