using Quadrille.Engine;

namespace Quadrille.Game.Menus.SongSelect;

/// <summary>The songs of a song selection: chooses which are shown and fills the rows that are seen.</summary>
public sealed class ListSongController : Component, IListSource
{
    /// <summary>Stands for the notice among the songs.</summary>
    private const string NoticeId = "text_notice";
    private const float NoticeHeight = 120;
    private const float RowHeight = 336;

    /// <summary>So much of what was searched for is repeated when nothing is found: more juts out of the screen.</summary>
    private const int LongestEcho = 32;

    private readonly List<Song> listAllSongs = [];
    private readonly List<Song> listNewSongs = [];
    private readonly Dictionary<Song, SongChoice> choices = [];

    public RecyclingList scroller = null!;
    public SceneObject songTemplate = null!;
    public SceneObject textNoticeSongTemplate = null!;
    public TextField searchInputField = null!;

    /// <summary>Says why the list is empty.</summary>
    public Text informText = null!;

    /// <summary>The mode whose favourite songs are shown.</summary>
    public GameMode gameMode;

    /// <summary>The list that was last chosen. A search leaves it, so that an empty search shows it again.</summary>
    public SongListType currentTab;

    /// <summary>Place of the notice in the shown list; −1 without one.</summary>
    public int noticeIndex = -1;
    public int selectedWeek = -1;

    /// <summary>The shown list.</summary>
    public List<Song> listSongs = [];

    /// <summary>The song list of the present screen.</summary>
    public static ListSongController? ins => Latest<ListSongController>.Value;

    int IListSource.Count => listSongs.Count;

    private static LevelController Level => LevelController.ins!;

    /// <summary>Takes the songs of the present mode. Call it once the mode is set, and before a list is chosen.</summary>
    public void PrepareSongs()
    {
        Level.listSong.ForEach(static song => song.PrepareUnicodeNames());
        listAllSongs.Clear();
        listAllSongs.AddRange(Level.listSong.Where(IsSongListed));
        listNewSongs.Clear();
        listNewSongs.AddRange(Level.songData.listNewSongsID.Select(id => Level.songData.listSong.Find(song => song.id == id)).OfType<Song>());
    }

    /// <param name="type">What to show.</param>
    /// <param name="jumpToLock">Begins near the first locked song, if all songs are shown.</param>
    public void loadListSong(SongListType type, bool jumpToLock)
    {
        if (type == SongListType.SEARCH_SONGS && string.IsNullOrWhiteSpace(searchInputField.Content))
            type = currentTab;
        if (type != SongListType.SEARCH_SONGS)
            currentTab = type;
        noticeIndex = -1;
        listSongs = FindSongs(type);
        if (type == SongListType.ALL_SONGS)
            InsertNotice();
        ShowInform(type);
        scroller.Source = this;
        if (GameStatic.TakeRecentAddNewSongsFlag() && currentTab == SongListType.ALL_SONGS)
            ToastManager.Instance?.showToast("There are new songs.");
        else if (type == SongListType.ALL_SONGS && jumpToLock)
            scroller.JumpTo(Math.Max(0, GameStatic.ins!.getFirstSongLock() - 2));
    }

    /// <summary>Moves the shown list to a song, if it has it.</summary>
    public void ShowSong(string id)
    {
        if (listSongs.FindIndex(song => song.id == id) is >= 0 and var index)
            scroller.JumpTo(index);
    }

    public void LoadListSongWeek(int week)
    {
        selectedWeek = week;
        loadListSong(SongListType.WEEK_SONGS, jumpToLock: true);
    }

    public void searchSongValueChange() => loadListSong(SongListType.SEARCH_SONGS, jumpToLock: false);

    /// <summary>How a song is to be played from this screen.</summary>
    public SongChoice GetChoice(Song song) => choices.GetValueOrDefault(song, new SongChoice(Level.ChosenDifficulty, IsSwapped: false, NoteDirection.UP_TO_DOWN));

    public void SetChoice(Song song, SongChoice choice) => choices[song] = choice;

    float IListSource.RowSize(int index) => index == noticeIndex ? NoticeHeight : RowHeight;

    SceneObject IListSource.RowView(int index, RecyclingList list)
    {
        if (index == noticeIndex)
            return list.TakeRow(textNoticeSongTemplate);
        var row = list.TakeRow(songTemplate);
        row.Need<SongUI>().SetInfo(noticeIndex < 0 || index < noticeIndex ? index + 1 : index, listSongs[index]);
        return row;
    }

    protected override void OnCreate() => Latest<ListSongController>.Value = this;

    protected override void OnEnable() => searchInputField.Changed += OnSearchChanged;

    protected override void OnDisable() => searchInputField.Changed -= OnSearchChanged;

    private void OnSearchChanged(string text) => searchSongValueChange();

    private bool IsSongListed(Song song) => song.week <= GameConstants.MAXWSIGAME && (song.hasVocal || !gameMode.Record.NeedsVoice);

    private List<Song> FindSongs(SongListType type) => type switch
    {
        SongListType.ALL_SONGS => [.. listAllSongs],
        SongListType.FAVOURITE_SONGS => listAllSongs.FindAll(song => PlayerProgressPrefs.IsFavoriteSong(gameMode, song.id)),
        SongListType.SEARCH_SONGS => SearchSongs(searchInputField.Content),
        SongListType.NEWS_SONGS => [.. listNewSongs],
        SongListType.WEEK_SONGS => Level.GetWeekSong(selectedWeek, gameMode),
        _ => [],
    };

    /// <summary>Songs found by their name, then those found by their singer; accents and capitals don't count.</summary>
    private List<Song> SearchSongs(string text)
    {
        var query = ScoreFormat.RemoveDiacritics(text.Trim());
        bool Matches(string? name) => name?.Contains(query, StringComparison.OrdinalIgnoreCase) == true;
        return [.. listAllSongs.Where(song => Matches(song.songNameUnicode)).Union(listAllSongs.Where(song => Matches(song.singerUnicode)))];
    }

    /// <summary>Before the first song that is still far from opening, a notice tells how songs are opened.</summary>
    private void InsertNotice()
    {
        if (GameConstants.CUSWPSM <= 0)
            return;
        for (var i = 1; i < listSongs.Count; i++)
        {
            if (!IsFarFromOpening(listSongs[i]) || !HasFewStars(listSongs[i - 1]))
                continue;
            noticeIndex = i;
            listSongs.Insert(i, new Song(NoticeId, "", "", "", unlock: false, isOnline: false, hasSongData: true, hasVocal: true));
            return;
        }
    }

    private bool IsFarFromOpening(Song song) =>
        !song.IsUnlocked()
        && SongUnlock.GetMissingBreaks(song) >= 1
        && HasFewStars(song);

    private static bool HasFewStars(Song song) => GameStatic.getHighScoreStar(song.id) < GameConstants.NSTUSONG;

    private void ShowInform(SongListType type)
    {
        informText.Object.SetActive(listSongs.Count == 0);
        informText.Content = type switch
        {
            SongListType.SEARCH_SONGS => $"No song or singer is called\n“{GeneralUtils.Shorten(searchInputField.Content.Trim(), LongestEcho)}”.",
            SongListType.FAVOURITE_SONGS => "Press the star of a song\nto find it here.",
            _ => "There are no songs here yet.",
        };
    }
}
