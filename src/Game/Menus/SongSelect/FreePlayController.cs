using System.Collections;
using Quadrille.Engine;

namespace Quadrille.Game.Menus.SongSelect;

/// <summary>A song selection: brings mode, songs and tabs together, in this order, and recalls a search that another screen has asked for.</summary>
public class FreePlayController : SceneController
{
    /// <summary>Begins the name of a remembered sub-screen; the text to search for follows.</summary>
    public const string SearchSubScreen = "search_";

    public ListSongController listSongController = null!;
    public FreePlayTabHeaderController tabs = null!;
    public SongListType headerTabDefault = SongListType.ALL_SONGS;

    /// <summary>The mode that is played from here.</summary>
    public GameMode gameMode = GameMode.FreePlay;

    public void OnBackButtonClick() => LoadScene(SCENE_MODE_SELECT);

    public override void OpenSubScreen(string name)
    {
        base.OpenSubScreen(name);
        if (!currentSubScreen.StartsWith(SearchSubScreen, StringComparison.Ordinal))
            return;
        StartRoutine(DelayedSearch(currentSubScreen[SearchSubScreen.Length..]));
        OnCloseSubScreen();
    }

    protected override void OnStart()
    {
        base.OnStart();
        var level = LevelController.ins!;
        level.eventId = "";
        level.SetGameMode(gameMode);
        listSongController.PrepareSongs();
        tabs.LoadListTabHeader();
        listSongController.loadListSong(headerTabDefault, jumpToLock: true);
        if (this.TakePlayedSong() is { } played)
            listSongController.ShowSong(played);
        SceneLoading.Instance.EndLoading();
    }

    /// <summary>The list is there only after the start.</summary>
    private IEnumerator DelayedSearch(string key)
    {
        yield return Wait.FixedStep;
        listSongController.searchInputField.Content = key;
    }
}
