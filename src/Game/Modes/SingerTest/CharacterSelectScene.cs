/*
 * Builds the menu in two layers: a scrolling grid with a booth for each singer, and a canvas above
 * it that lists the songs of one singer. The booths are not made here directly:
 * ListCharacterController gets the config and a function that makes one. A press on SING goes
 * through CharacterItemUI, which stores the singer's index and calls the CharacterDetailUI built
 * in AddSongs. That panel fills itself when it is shown, so only its empty frame and a row to copy
 * are made here.
 */
using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Game.Modes.SingerTest;

/// <summary>The singers that can be tried out, each in a booth of its own, and over them the songs of the one that was chosen.</summary>
public sealed class CharacterSelectScene : MenuScene
{
    /// <summary>
    /// CharacterDetailUI gives its song rows this height too.
    /// </summary>
    public const float RowHeight = 336;

    private static readonly Vector2 BoothSize = new(496, 760);

    private readonly CharacterConfig config = CharacterConfig.Load();

    /// <summary>
    /// Asks for the sheet of every singer in the config, locked ones included, since each booth
    /// shows its singer whether or not it can be chosen yet.
    /// </summary>
    public override IEnumerable<string> Needs =>
        [.. base.Needs, SongDiscAvatar.Pictures, .. config.characterData.Select(static singer => $"characters/{singer.characterID}/sheet")];

    protected override void Fill(SceneObject page)
    {
        var controller = new SceneObject("singers").Add<SelectCharacterController>();
        controller.Object.Add<SongDiscAvatar>();
        AddHeader(page, "SINGER TEST", controller.OnBackButtonClick);
        var scroll = PaperControls.Scroll(page, LayoutDirection.Vertical, 36, 40);
        scroll.Rect.Fill(0, 0, 0, HeaderHeight);
        var booths = scroll.ContentRect.Object.Child("booths");
        // Two cells of 496 and the gap of 36 between them make 1028 across. The height starts at 0
        // because the grid fits it to its rows.
        booths.Rect.Size = new Vector2(2 * BoothSize.X + 36, 0);
        booths.Add<LayoutGroup>(static grid =>
            (grid.Direction, grid.CellSize, grid.Spacing, grid.Columns, grid.FitHeight) = (LayoutDirection.Grid, BoothSize, 36, 2, true));
        controller.Object.Add<ListCharacterController>(list => (list.characterConfig, list.makeItem) = (config, singer => AddBooth(booths, singer)));
        AddSongs();
    }

    private static CharacterItemUI AddBooth(SceneObject booths, CharacterData singer)
    {
        var booth = booths.Child(singer.characterID);
        var card = Paper.Card(booth).Object;
        card.Rect.Fill();
        AddSinger(card, singer);
        return booth.Add<CharacterItemUI>(item =>
        {
            item.title = AddLine(card, 54, PaperColors.Ink, 268);
            item.title.Font = Fonts.Title;
            item.line = AddLine(card, 36, PaperColors.Mauve, 212);
            item.btnDetail = Paper.Pill(card, "SING", PillKind.Onward, item.ShowCharacterDetail).Object;
            item.btnDetail.Rect.Place(new(0.5f, 0), new(0, 108), new(400, 130));
            // Lies on the same place as btnDetail. That works because CharacterItemUI shows just
            // one of the two, depending on whether the singer is unlocked.
            item.iconLock = Paper.SmallPill(card, "FREE", PillKind.Again, "cupSign", item.UnlockCharacter).Object;
            item.iconLock.Rect.Place(new(0.5f, 0), new(0, 108), new(400, 130));
        });
    }

    private static void AddSinger(SceneObject card, CharacterData singer)
    {
        var window = card.Child("window");
        window.Rect.Fill(26, 316, 26, 26);
        Paper.AddBox(window, PaperColors.Night, 6).Radius = 32;
        var inside = window.Child("inside");
        inside.Rect.Fill(8, 8, 8, 8);
        inside.Add<ClipArea>();
        var holder = inside.Child("singer");
        holder.Rect.Place(new(0.5f, 1), new(0, -40), Vector2.Zero);
        holder.Add<MenuSinger>(keeper => keeper.Singer = singer.characterID);
    }

    private static Text AddLine(SceneObject card, float size, Color color, float y)
    {
        // Left empty here; CharacterItemUI.SetInfo writes the singer's name and line into it.
        var line = Paper.Text(card, "", size, color);
        (line.FitBox, line.MinSize) = (true, 32);
        line.Rect.Place(new(0.5f, 0), new(0, y), new(440, size * 1.4f));
        return line;
    }

    private static void AddSongs()
    {
        var canvas = Canvas.Make("songs", order: 20);
        canvas.Add<CharacterDetailUI>(songs =>
        {
            // A template only: MakeRows copies it for each song of the singer that is shown.
            songs.songUITemplate = SongRowPaper.Build<CharacterTestSongUI>(GameMode.CharacterTest);
            songs.container = canvas.Child("container", container =>
            {
                container.Rect.Fill();
                Paper.Shade(container, 1);
                var page = Paper.Page(container);
                songs.title = Paper.Title(page, "");
                songs.title.Rect.Place(new(0.5f, 1), new(0, -108), new(640, 130));
                songs.title.FitBox = true;
                songs.icon = Paper.Icon(page, "star", 130);
                songs.icon.Rect.Place(new(1, 1), new(-110, -110), new(130));
                MenuScene.AddWayBack(page, songs.Hide);
                songs.listSongContainer = PaperControls.Scroll(page, LayoutDirection.Vertical, 24, 30);
                songs.listSongContainer.Rect.Fill(0, 0, 0, HeaderHeight);
            });
            // Hides the container and not the canvas, which carries the CharacterDetailUI itself;
            // Show and Hide switch this same container.
            songs.container.SetActive(false);
        });
    }
}
