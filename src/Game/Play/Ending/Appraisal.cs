namespace Quadrille.Game.Play.Ending;

/// <summary>The one answer to what a play is worth. The play asks when it ends; all others read it in the play's record.</summary>
internal static class Appraisal
{
    /// <param name="outcome">Of the song itself, whatever else was promised.</param>
    public static PlayWorth Of(GameController play, MatchOutcome outcome)
    {
        if (LevelController.ins!.isBotPlay)
            return PlayWorth.Nothing;
        var most = LevelController.ins.gameMode.Record.Worth;
        return outcome switch
        {
            MatchOutcome.WIN when play.card.HasHits && !play.musicController.HasLeftNotesOut => most,
            MatchOutcome.LOSE => most & (play.card.HasHits ? PlayWorth.Counts | PlayWorth.Skill : PlayWorth.Counts),
            _ => PlayWorth.Nothing,
        };
    }
}
