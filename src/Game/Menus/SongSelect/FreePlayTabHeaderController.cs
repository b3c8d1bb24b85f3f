/*
 * Fills the tab bar and loads the matching list when a tab is picked. LoadListTabHeader adds each
 * tab together with an action, and Load runs the action that has the index of the chosen tab.
 * FreePlayController calls it once the songs are prepared, and only once, as it doesn't clear
 * earlier tabs.
 */
using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Game.Menus.SongSelect;

/// <summary>The tabs over a song list: all songs, new ones, favourites, and one for each story week.</summary>
public sealed class FreePlayTabHeaderController : Component
{
    private const float IconSize = 76;

    /// <summary>
    /// Entry i belongs to tab i, so whatever adds a tab must add one action too, in the same order.
    /// </summary>
    private readonly List<Action> loads = [];

    public TabGroup tabs = null!;
    public ListSongController listSongController = null!;

    private static LevelController Level => LevelController.ins!;

    /// <summary>Makes the tabs as the songs are now; they stay so while the screen is open.</summary>
    public void LoadListTabHeader()
    {
        Add("ALL", SongListType.ALL_SONGS);
        if (Level.songData.listNewSongsID.Count > 0)
            Add("NEW", SongListType.NEWS_SONGS);
        Add("FAVOURITES", SongListType.FAVOURITE_SONGS);
        // A week without songs in this mode gets no tab, so a tab's index says nothing about its
        // week; the action keeps the week instead.
        for (var week = 0; week <= Level.GetMaxWeekLocal(); week++)
        {
            if (Level.GetWeekSong(week, listSongController.gameMode).FirstOrDefault() is { } first)
                AddWeek(first);
        }
    }

    protected override void OnEnable() => tabs.Changed += Load;

    protected override void OnDisable() => tabs.Changed -= Load;

    /// <summary>Another tab ends a search.</summary>
    private void Load(int index)
    {
        // Silently, since a normal change would start a search; with an empty text that would load
        // the previous tab's list just before the new one.
        listSongController.searchInputField.SetContentSilently("");
        loads[index]();
    }

    private void Add(string caption, SongListType type)
    {
        loads.Add(() => listSongController.loadListSong(type, jumpToLock: true));
        tabs.Add(Paper.Tab(Object, caption));
    }

    private void AddWeek(Song first)
    {
        loads.Add(() => listSongController.LoadListSongWeek(first.week));
        var tab = Paper.Tab(Object, first.singer ?? "");
        if (first.opCharacterIcon is { } face)
            AddIcon(tab, face);
        tabs.Add(tab);
    }

    private static void AddIcon(Toggle tab, Sprite face)
    {
        // The caption makes room of 76 for the face, while the tab grows by only 76 − 10 = 66.
        tab.Object.GetInChildren<Text>(includeInactive: true)!.Rect.Fill(left: IconSize);
        tab.Rect.Size += new Vector2(IconSize - 10, 0);
        var icon = tab.Object.Child("icon");
        icon.Rect.Place(new(0, 0.5f), new(70, 0), new(IconSize));
        icon.Add<Image>(image => (image.Sprite, image.KeepAspect) = (face, true));
    }
}
