using Quadrille.Engine;

namespace Quadrille.Game.Menus.SongSelect;

/// <summary>One song of a list: what it is, how it is opened, and how it will be played. Other modes derive their rows from it.</summary>
/// <remarks>The list uses rows again: whatever ends later than the press it began with must keep the song of that press.</remarks>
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

    /// <summary>None while there are no plays with rising notes.</summary>
    public SelectGameNoteDirection? selectGameNoteDirection;

    /// <summary>The mode whose open and favourite songs the row shows and changes.</summary>
    public GameMode gameMode;
    public Song? song;

    /// <summary>Breaks that open the song.</summary>
    public int totalNumAdsToUnlock;

    public string songID => song?.id ?? "";

    /// <summary>What the row's selectors say.</summary>
    protected SongChoice Choice => new(
        selectMode.currentDifficultMode, swapCharacterSelect.isSwapCharacter, selectGameNoteDirection?.noteDirection ?? NoteDirection.UP_TO_DOWN);

    /// <param name="number">Place in the list, from 1.</param>
    /// <param name="adsLeft">Breaks that are still missing.</param>
    public virtual void SetInfo(int number, Song shown, int stars, int adsLeft, bool isFavorite, bool isUnlocked, int totalAds)
    {
        song = shown;
        totalNumAdsToUnlock = totalAds;
        songNameTxt.SetText($"{number}. {shown.songName}");
        singerTxt.SetText(shown.singer);
        avatar.Sprite = SongDiscAvatar.ins?.getAvatar(songID) ?? avatar.Sprite;
        for (var i = 0; i < Stars.Length; i++)
            Stars[i].SetActive(i < stars);
        favoriteStar.SetSilently(isFavorite);
        SetLockState(isUnlocked, adsLeft);
        highScore.RefreshInfo(gameMode, songID);
        var choice = ListSongController.ins?.GetChoice(shown) ?? default;
        selectMode.currentDifficultMode = choice.Difficulty;
        swapCharacterSelect.Init(shown, choice.IsSwapped);
        selectGameNoteDirection?.Init(shown, gameMode, choice.Direction);
    }

    public void SetLockState(bool isUnlocked, int adsLeft)
    {
        var kind = song?.unlockType ?? SongUnlockType.BY_EVENT;
        var opensByAds = !isUnlocked && kind is SongUnlockType.ALL or SongUnlockType.BY_ADS;
        var opensByCoins = !isUnlocked && kind is SongUnlockType.ALL or SongUnlockType.BY_COIN;
        unlockGroup.SetActive(isUnlocked);
        favoriteStar.Object.SetActive(isUnlocked);
        iconLock.SetActive(!isUnlocked);
        mainBackground.Color = backgroundColor[isUnlocked ? 1 : 0];
        avatar.Alpha = isUnlocked ? 1 : 0.5f;
        unlockButton.SetActive(opensByAds);
        unlockByCoinObject.SetActive(opensByCoins);
        if (opensByAds)
            numAdsRemainText.SetText($"x{adsLeft}");
        if (opensByCoins)
            numCoinNeedText.SetNumber(song!.GetCoinPrice());
    }

    public virtual void toggleLikeSong() => ToggleFavorite(gameMode);

    public void OnClickCustomSongOptionPopup()
    {
        if (song != null)
            SongOptionPopup.ins?.Show(song, gameMode, GoOn);
    }

    protected virtual void ToggleFavorite(GameMode mode)
    {
        var isFavorite = !PlayerProgressPrefs.IsFavoriteSong(mode, songID);
        PlayerProgressPrefs.SetFavoriteSong(mode, songID, isFavorite ? 1 : 0);
        favoriteStar.SetSilently(isFavorite);
    }

    protected override void OnCreate()
    {
        selectMode.onValueChanged = swapCharacterSelect.onValueChanged = KeepChoice;
        if (selectGameNoteDirection is { } directions)
            directions.onValueChanged = KeepChoice;
        favoriteStar.Changed += _ => toggleLikeSong();
        MenuMusic.ins?.Add(avatar.Object);
    }

    private void KeepChoice()
    {
        if (song != null)
            ListSongController.ins?.SetChoice(song, Choice);
    }
}
