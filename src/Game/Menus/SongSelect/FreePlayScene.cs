/*
 * Lays out a song selection from top to bottom: header, tabs, search field, the mode's own tools,
 * then the list. Fill creates the controller, gives it the mode and connects it with the list and
 * the tabs; the songs themselves are loaded later, in the controller's OnStart. A derived scene
 * changes the title, mode, controller, rows or tools by overriding the virtual members, and Fill
 * keeps the order.
 */
using Quadrille.Engine;

namespace Quadrille.Game.Menus.SongSelect;

/// <summary>All songs, to be played one by one. Other modes derive their song selection from it.</summary>
public class FreePlayScene : MenuScene
{
    private const float TabsHeight = 108;
    private const float SearchHeight = 110;
    private const float Gap = 16;

    /// <summary>
    /// SongDiscAvatar looks up its discs in these pictures as soon as it is created.
    /// </summary>
    public override IEnumerable<string> Needs => [.. base.Needs, SongDiscAvatar.Pictures];

    protected virtual string Title => "FREE PLAY";

    protected virtual GameMode Mode => GameMode.FreePlay;

    protected virtual FreePlayController AddController(SceneObject holder) => holder.Add<FreePlayController>();

    protected virtual SceneObject BuildRow() => SongRowPaper.Build<SongUI>(Mode);

    /// <summary>Places what the mode offers above its songs.</summary>
    /// <returns>The height that it needs.</returns>
    protected virtual float AddTools(SceneObject page, float top) => 0;

    protected override void Fill(SceneObject page)
    {
        var holder = new SceneObject("songs");
        holder.Add<SongDiscAvatar>();
        var controller = AddController(holder);
        // OnStart passes this on to LevelController, so it has to agree with the mode given to the
        // list and the options.
        controller.gameMode = Mode;
        AddHeader(page, Title, controller.OnBackButtonClick, hasCoins: GameConstants.ICOINSE > 0);
        if (GameConstants.ICOINSE > 0)
            CoinCount.Build(page).Object.Rect.Place(new(1, 1), new(-132, -115), new(220, 100));
        controller.listSongController = AddList(page);
        // The list comes first because the tabs keep a reference to it.
        controller.tabs = AddTabs(page, controller.listSongController);
        SongOptionPaper.Build(Mode);
    }

    private ListSongController AddList(SceneObject page)
    {
        const float top = HeaderHeight + TabsHeight + Gap;
        // The button needs both the cloud service and a mode with a board; otherwise the search
        // field takes the full width.
        var hasBoard = ServiceSettings.IsCloudOn && Mode.Record.HasBoard;
        var field = PaperControls.Field(page, "Search song or singer");
        // The button is 110 wide with its centre 84 from the right edge, so it covers 29 to 139. A
        // margin of 160 keeps the field 21 clear of it.
        field.Rect.Stretch(new(0, 1), new(1, 1), 27, -top - SearchHeight, hasBoard ? 160 : 27, top);
        if (hasBoard)
            LeaderboardButtonController.Build(page, () => Mode, PaperColors.Teal).Rect.Place(new(1, 1), new(-84, -top - SearchHeight / 2), new(SearchHeight));
        var scroller = PaperControls.List(page);
        const float listTop = top + SearchHeight + Gap;
        // The list begins 108 + 16 + 110 + 16 = 250 below the header, and lower still by the
        // height that AddTools returns. An override that returns too little would have its tools
        // overlapped by the list.
        scroller.Rect.Fill(0, 0, 0, listTop + AddTools(page, listTop));
        scroller.Padding = Gap;
        var inform = Paper.Text(page, "", 48, PaperColors.Glow);
        inform.Rect.Place(new(0.5f), new(0, 0), new(900, 200));
        // ListSongController subscribes to the search field in OnEnable, so the fields are set in
        // this callback and not after Add.
        return scroller.Object.Add<ListSongController>(list =>
        {
            (list.scroller, list.searchInputField, list.informText, list.gameMode) = (scroller, field, inform, Mode);
            (list.songTemplate, list.textNoticeSongTemplate) = (BuildRow(), SongRowPaper.BuildNotice());
        });
    }

    /// <summary>
    /// TabGroup and controller sit on the scrolled content, because the controller adds each tab as
    /// a child of its own object. The bar takes the 108 directly below the header.
    /// </summary>
    private static FreePlayTabHeaderController AddTabs(SceneObject page, ListSongController list)
    {
        var scroll = PaperControls.Scroll(page, LayoutDirection.Horizontal, 8, 25);
        scroll.Rect.Stretch(new(0, 1), new(1, 1), 0, -HeaderHeight - TabsHeight, 0, HeaderHeight);
        var content = scroll.ContentRect.Object;
        var tabs = content.Add<TabGroup>();
        return content.Add<FreePlayTabHeaderController>(bar => (bar.tabs, bar.listSongController) = (tabs, list));
    }
}
