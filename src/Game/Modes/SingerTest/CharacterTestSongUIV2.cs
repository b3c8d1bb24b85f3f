namespace Quadrille.Game.Modes.SingerTest;

/// <summary>A song of which a stretch is sung, always at its hardest.</summary>
public sealed class CharacterTestSongUIV2 : SongUI
{
    /// <summary>There is nothing to choose: the strip says what is played.</summary>
    protected override void OnCreate()
    {
        base.OnCreate();
        swapCharacterSelect.Object.SetActive(false);
        selectMode.Object.SetActive(false);
        unlockGroup.Find("options")?.SetActive(false);
        var line = Paper.Text(unlockGroup, "Always hard, and another part each time", 36, PaperColors.Mauve);
        line.Rect.Place(new(0.5f, 0), new(0, 67), new(900, 60));
    }

    protected override void LaunchSong(Song wanted, SongChoice choice) => Launch(new PlayChoice(wanted) { Mode = gameMode, Difficulty = GameDifficulty.hard });
}
