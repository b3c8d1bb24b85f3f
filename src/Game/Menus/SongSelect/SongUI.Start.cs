namespace Quadrille.Game.Menus.SongSelect;

/// <summary>The way from a row into the play.</summary>
public partial class SongUI
{
    /// <summary>What the play button does.</summary>
    public void Play()
    {
        if (song is { } wanted)
            EnsureSongDownloaded(wanted, () => TryStartSong(wanted));
    }

    /// <summary>Goes on once the song is there; one that doesn't come is told to the player.</summary>
    protected static void EnsureSongDownloaded(Song wanted, Action onReady)
    {
        if (wanted.isIncludeInBuild)
            onReady();
        else
            GameStatic.ins!.PlaySong(wanted, onReady);
    }

    protected void TryStartSong(Song wanted) => LaunchSong(wanted);

    /// <summary>Starts the play with what the row's selectors say.</summary>
    protected virtual void LaunchSong(Song wanted)
    {
        var isRising = selectGameNoteDirection is { noteDirection: NoteDirection.DOWN_TO_UP };
        new PlayChoice
        {
            Mode = isRising ? gameMode.Record.RisingMode!.Value : gameMode,
            Difficulty = selectMode.currentDifficultMode,
            IsSwapped = swapCharacterSelect.isSwapCharacter,
        }.Start(wanted);
    }
}
