/*
 * The button that leads here sets the mode and the colour before the scene loads, and OnStart
 * reads them. With a known name, or without a popup, the board is loaded at once; otherwise the
 * popup opens and its closing starts the load. A loaded board becomes the list's source, and the
 * list then asks this object for its rows; a failure, or services that are off, ends in a warning.
 */
using Quadrille.Engine;

namespace Quadrille.Game.Menus.Leaderboard;

/// <summary>Fetches the board of a mode and shows its rows; a player without a name is asked for one first.</summary>
public sealed class LeaderboardController : SceneController, IListSource
{
    public const float RowHeight = 128;

    public Image background = null!;
    public RecyclingList list = null!;
    public SceneObject leaderboardPlayerPrefab = null!;
    public SomethingWentWrong somethingWentWrong = null!;

    /// <summary>Shows that the board is on its way.</summary>
    public SceneObject coming = null!;
    public PlayerNamePopup? playerNamePopup;

    /// <summary>
    /// Empty until a board has come, so the list source counts no rows before.
    /// </summary>
    private LeaderboardPlayer[] players = [];

    /// <summary>The board to show, chosen by the button that leads here.</summary>
    public static GameMode gameMode
    {
        get => World.Current.State<Choice>().Mode;
        set => World.Current.State<Choice>().Mode = value;
    }

    public static Color backgroundColor
    {
        get => World.Current.State<Choice>().Color;
        set => World.Current.State<Choice>().Color = value;
    }

    int IListSource.Count => players.Length;

    /// <summary>
    /// Looked up at each use, so it follows the mode chosen last.
    /// </summary>
    private static IGameModeLeaderboard Board => LeaderboardService.Instance.GetGameModeLeaderboard(gameMode);

    public void OnBackButtonClicked() => LoadScene(SCENE_MODE_SELECT);

    float IListSource.RowSize(int index) => RowHeight;

    SceneObject IListSource.RowView(int index, RecyclingList list)
    {
        var row = list.TakeRow(leaderboardPlayerPrefab);
        // The rank is simply the place in the array, so the players must come best first: index 0
        // is shown as 1.
        row.Need<LeaderboardItemController>().Show(players[index], index + 1);
        return row;
    }

    protected override void OnStart()
    {
        base.OnStart();
        background.Color = backgroundColor;
        SceneLoading.Instance.EndLoading();
        if (playerNamePopup != null)
            playerNamePopup.ChangePlayerNameEvent += OnNameChanged;
        if (playerNamePopup == null || RepositoryHub.Instance.PlayerInfoRepository.HasPlayerName())
        {
            LoadBoard();
            return;
        }
        // Close calls this whether a name was saved or not, so refusing to give one still leads to
        // the board. SaveName raises its event before closing, so SendName is called before the
        // load.
        playerNamePopup.onClose = LoadBoard;
        playerNamePopup.Open();
    }

    /// <summary>The player's own row shows the new name at once.</summary>
    private void OnNameChanged(string name)
    {
        // The board isn't fetched again for this; the rows are only filled anew.
        LeaderboardService.Instance.SendName();
        list.Refill();
    }

    private void LoadBoard()
    {
        coming.SetActive(true);
        if (ServiceSettings.IsCloudOn)
            Board.LoadLeaderboard(OnBoardLoaded, OnBoardLoadFailed);
        else
            OnBoardLoadFailed();
    }

    private void OnBoardLoaded(LeaderboardPlayer[] loaded)
    {
        // The player may have gone on meanwhile.
        if (!this.IsAlive())
            return;
        coming.SetActive(false);
        players = loaded;
        list.Source = this;
        if (gameMode == GameMode.StoryMode)
            Board.PostScore(PlayerProgressPrefs.GetHighScore(GameMode.StoryMode, "mode-story"), OnBoardLoaded);
    }

    private void OnBoardLoadFailed()
    {
        // The failure can also arrive after the player has left, when there is nothing to show it
        // on.
        if (!this.IsAlive())
            return;
        coming.SetActive(false);
        somethingWentWrong.ShowWarning("The board can't be loaded just now.");
    }

    /// <summary>
    /// Held by the world and not by the component, because the button writes it while this scene's
    /// controller doesn't exist yet. If nothing was chosen, story mode and a clear ground apply.
    /// </summary>
    private sealed class Choice
    {
        public GameMode Mode = GameMode.StoryMode;
        public Color Color = Color.Clear;
    }
}
