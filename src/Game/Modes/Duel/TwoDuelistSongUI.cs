namespace Quadrille.Game.Modes.Duel;

/// <summary>A song of the duel list: before the play comes the question who sings on which side.</summary>
public sealed class TwoDuelistSongUI : SongUI
{
    /// <summary>A duel has no high score.</summary>
    protected override void ShowScore() => highScore.Object.SetActive(false);

    protected override void GoOn(PlayChoice choice) => TwoDuelistSongUIDetail.ins!.Show(choice);
}
