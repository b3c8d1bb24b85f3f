namespace Quadrille.Game.Modes.SingerTest;

/// <summary>A song that a singer knows. Each singer has its own best scores.</summary>
public sealed class CharacterTestSongUI : SongUI
{
    private string singerId = "";

    protected override bool HasFavorites => false;

    /// <summary>Tells whose songs the row shows; call it before the row is filled.</summary>
    public void SetCurrentCharacter(CharacterData character) => singerId = character.characterID;

    protected override void ShowScore() => highScore.RefreshInfo(gameMode, $"{singerId}_{songID}");

    /// <summary>The singer takes no sides, and what else a song can be given is not for a test.</summary>
    protected override void OnCreate()
    {
        base.OnCreate();
        swapCharacterSelect.Object.SetActive(false);
        selectGameNoteDirection?.Object.SetActive(false);
        unlockGroup.Find("options")?.SetActive(false);
    }

    protected override void LaunchSong(Song wanted, SongChoice choice) =>
        Launch(new PlayChoice(wanted) { Mode = gameMode, Difficulty = choice.Difficulty });

    protected override void CountBreak(Song wanted) => SongUnlock.CountBreak(wanted, $"CharacterTest:WatchAds:{singerId}:{wanted.id}");
}
