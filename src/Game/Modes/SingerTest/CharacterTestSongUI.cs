using Quadrille.Engine;

namespace Quadrille.Game.Modes.SingerTest;

/// <summary>A song that a singer knows. Each singer opens its songs on its own, and has its own best scores.</summary>
public sealed class CharacterTestSongUI : SongUI
{
    private CharacterData currentCharacter = new();

    private string SingerId => currentCharacter.characterID;

    /// <summary>Tells whose songs the row shows; call it before the row is filled.</summary>
    public void SetCurrentCharacter(CharacterData character) => currentCharacter = character;

    public void SetInfo(int number, Song shown, int stars) =>
        SetInfo(number, shown, stars, adsLeft: 0, isFavorite: false, isUnlocked: true, totalAds: 0);

    /// <summary>What opens the song is the row's own matter, whatever the list says.</summary>
    public override void SetInfo(int number, Song shown, int stars, int adsLeft, bool isFavorite, bool isUnlocked, int totalAds)
    {
        var price = shown.IsOnline ? shown.costAds : GameConstants.NATUSONG;
        var missing = shown.unlock ? 0 : price - PlayerProgressPrefs.GetCharacterTestSongAdsWatched(shown.id, SingerId);
        base.SetInfo(number, shown, stars, missing, isFavorite, (shown.IsOnline && shown.costAds == 0) || IsUnlocked(shown), price);
        highScore.RefreshInfo(gameMode, $"{SingerId}_{songID}");
        favoriteStar.Object.SetActive(false);
    }

    /// <summary>The singer takes no sides, and what else a song can be given is not for a test.</summary>
    protected override void OnCreate()
    {
        base.OnCreate();
        swapCharacterSelect.Object.SetActive(false);
        selectGameNoteDirection?.Object.SetActive(false);
        unlockGroup.Find("options")?.SetActive(false);
    }

    protected override void LaunchSong(Song wanted) =>
        Launch(new PlayChoice(wanted) { Mode = gameMode, Difficulty = selectMode.Keep() });

    protected override bool IsUnlocked(Song wanted) => PlayerProgressPrefs.IsCharacterTestSongUnlocked(wanted.id, SingerId);

    protected override int CountBreak(Song wanted)
    {
        var count = PlayerProgressPrefs.GetCharacterTestSongAdsWatched(wanted.id, SingerId) + 1;
        PlayerProgressPrefs.SetCharacterTestSongAdsWatched(wanted.id, SingerId, count);
        World.Services.Analytics.SendDesign($"CharacterTest:WatchAds:{SingerId}:{wanted.id}");
        return count;
    }

    protected override void KeepUnlocked(Song wanted) => PlayerProgressPrefs.SetCharacterTestSongUnlocked(wanted.id, SingerId, 1);
}
