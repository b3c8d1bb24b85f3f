namespace Quadrille.Game.Modes.Landscape;

/// <summary>A song of the landscape list: its play button first asks for the player's side of the screen.</summary>
public sealed class GameLandscapeSongUI : SongUI
{
    /// <summary>Starts a song with what the row says; the list may have given the row another song by now.</summary>
    public void StartPlaySong(Song wanted)
    {
        var isRising = selectGameNoteDirection is { noteDirection: NoteDirection.DOWN_TO_UP };
        new PlayChoice
        {
            Mode = isRising ? GameMode.FreePlayNoteUpLandscape : GameMode.FreePlayLandscape,
            Difficulty = selectMode.currentDifficultMode,
            IsSwapped = swapCharacterSelect.isSwapCharacter,
        }.Start(wanted);
    }

    protected override void LaunchSong(Song wanted) => SelectTapAreaControlMode.ins!.Show(this, wanted);
}
