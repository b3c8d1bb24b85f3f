namespace Quadrille.Game.Modes.Landscape;

/// <summary>A song of the landscape list: its play button first asks for the player's side of the screen.</summary>
public sealed class GameLandscapeSongUI : SongUI
{
    /// <summary>Starts the song with what the row says.</summary>
    public void StartPlaySong(Song wanted) => base.LaunchSong(wanted);

    protected override void LaunchSong(Song wanted) => SelectTapAreaControlMode.ins!.Show(this, wanted);
}
