namespace Quadrille.Game.Modes.Landscape;

/// <summary>A song of the landscape list: before the play comes the question for the player's side of the screen.</summary>
public sealed class GameLandscapeSongUI : SongUI
{
    protected override void GoOn(PlayChoice choice) => SelectTapAreaControlMode.ins!.Show(choice);
}
