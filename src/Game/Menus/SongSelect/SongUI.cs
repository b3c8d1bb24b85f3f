using Quadrille.Engine;

namespace Quadrille.Game.Menus.SongSelect;

/// <summary>One song of a list: what it is, how it is opened, and how it will be played. Other modes derive their rows from it.</summary>
/// <remarks>The list uses rows again: whatever ends later than the press it began with must keep the song and the choice of that press.</remarks>
public partial class SongUI : Component
{
    public Text songNameTxt = null!;
    public Text singerTxt = null!;
    public Image avatar = null!;
    public HighScore highScore = null!;

    /// <summary>One mark for each star of the best play.</summary>
    public SceneObject[] Stars = [];
    public Toggle favoriteStar = null!;

    /// <summary>All that an open song offers.</summary>
    public SceneObject unlockGroup = null!;
    public SceneObject iconLock = null!;
    public SceneObject unlockButton = null!;
    public Text numAdsRemainText = null!;
    public SceneObject unlockByCoinObject = null!;
    public Text numCoinNeedText = null!;
    public Widget mainBackground = null!;

    /// <summary>Of a locked and of an open row.</summary>
    public Color[] backgroundColor = [PaperColors.Grey, PaperColors.Paper];
    public SelectMode selectMode = null!;
    public SwapCharacterSelect swapCharacterSelect = null!;

    /// <summary>None where no notes rise.</summary>
    public SelectGameNoteDirection? selectGameNoteDirection;

    /// <summary>The mode that is played from here, and whose favourite songs the row shows and changes.</summary>
    public GameMode gameMode;
    public Song? song;

    public string songID => song?.id ?? "";

    /// <summary>The list has a tab for favourites.</summary>
    protected virtual bool HasFavorites => true;

    /// <summary>What the row's selectors say.</summary>
    protected SongChoice Choice => new(
        selectMode.currentDifficultMode, swapCharacterSelect.isSwapCharacter, selectGameNoteDirection?.noteDirection ?? NoteDirection.UP_TO_DOWN);

    private GameMode ModeFor(SongChoice choice) => choice.Direction == NoteDirection.DOWN_TO_UP ? gameMode.RisingMode!.Value : gameMode;

    /// <param name="number">Place in the list, from 1.</param>
    public void SetInfo(int number, Song shown)
    {
        song = shown;
        songNameTxt.SetText($"{number}. {shown.songName}");
        singerTxt.SetText(shown.singer);
        avatar.Sprite = SongDiscAvatar.ins?.getAvatar(songID) ?? avatar.Sprite;
        var stars = GameStatic.getHighScoreStar(songID);
        for (var i = 0; i < Stars.Length; i++)
            Stars[i].SetActive(i < stars);
        favoriteStar.SetSilently(PlayerProgressPrefs.IsFavoriteSong(gameMode, songID));
        ShowLock();
        var choice = ListSongController.ins?.GetChoice(shown) ?? default;
        selectMode.currentDifficultMode = choice.Difficulty;
        swapCharacterSelect.Init(shown, gameMode, choice.IsSwapped);
        selectGameNoteDirection?.Init(shown, choice.Direction);
        ShowScore();
    }

    /// <summary>Brings the row in line with what the player has opened.</summary>
    protected void ShowLock()
    {
        var (isUnlocked, kind) = (song!.IsUnlocked(), song!.unlockType);
        var opensByAds = !isUnlocked && kind is SongUnlockType.ALL or SongUnlockType.BY_ADS;
        var opensByCoins = !isUnlocked && kind is SongUnlockType.ALL or SongUnlockType.BY_COIN;
        unlockGroup.SetActive(isUnlocked);
        favoriteStar.Object.SetActive(isUnlocked && HasFavorites);
        iconLock.SetActive(!isUnlocked);
        mainBackground.Color = backgroundColor[isUnlocked ? 1 : 0];
        avatar.Alpha = isUnlocked ? 1 : 0.5f;
        unlockButton.SetActive(opensByAds);
        unlockByCoinObject.SetActive(opensByCoins);
        if (opensByAds)
            numAdsRemainText.SetText($"×{SongUnlock.GetMissingBreaks(song)}");
        if (opensByCoins)
            numCoinNeedText.SetNumber(song.GetCoinPrice());
    }

    public void toggleLikeSong()
    {
        var isFavorite = !PlayerProgressPrefs.IsFavoriteSong(gameMode, songID);
        PlayerProgressPrefs.SetFavoriteSong(gameMode, songID, isFavorite ? 1 : 0);
        favoriteStar.SetSilently(isFavorite);
    }

    public void OnClickCustomSongOptionPopup()
    {
        if (song != null)
            SongOptionPopup.ins?.Show(song, gameMode, Choice, choice => GoOnHere(() => GoOn(choice)));
    }

    /// <summary>The best score of what the row is set to: rising notes have one of their own.</summary>
    protected virtual void ShowScore() => highScore.RefreshInfo(ModeFor(Choice), songID);

    protected override void OnCreate()
    {
        selectMode.onValueChanged = swapCharacterSelect.onValueChanged = KeepChoice;
        if (selectGameNoteDirection is { } directions)
            directions.onValueChanged = () =>
            {
                KeepChoice();
                ShowScore();
            };
        favoriteStar.Changed += _ => toggleLikeSong();
        MenuMusic.ins?.Add(avatar.Object);
    }

    private void KeepChoice()
    {
        if (song != null)
            ListSongController.ins?.SetChoice(song, Choice);
    }
}
