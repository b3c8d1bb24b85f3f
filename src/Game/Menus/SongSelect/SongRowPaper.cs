/*
 * Builds the scene templates for the rows of a song list and for the notice between them, out of
 * Paper pieces at fixed places. Build makes the card and adds the row component, and the helpers
 * then hang their pieces on the card and store them in the row's fields. No song is known here:
 * SongUI.SetInfo and ShowLock later fill in the texts and switch the pieces on and off. What only
 * an open song offers sits under unlockGroup, while the names, the lock and the prices sit beside
 * it on the card and outlast its hiding.
 */
using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Game.Menus.SongSelect;

/// <summary>How the rows of a song list look.</summary>
public static class SongRowPaper
{
    /// <summary>
    /// SetInfo lights the marks whose index is below the song's star count: with 2 stars, marks 0
    /// and 1 show and mark 2 is hidden.
    /// </summary>
    private const int StarMarks = 3;

    /// <summary>The strip at the lower edge of a row, in which the player chooses how to play.</summary>
    private const float StripHeight = 116;

    /// <summary>Middle of what can be seen of the strip.</summary>
    private const float StripMiddle = 67;

    /// <summary>The template of a mode's rows.</summary>
    public static SceneObject Build<TRow>(GameMode mode) where TRow : SongUI, new() => World.Current.Scenes.BuildTemplate(() =>
    {
        var holder = new SceneObject("song", isWidget: true);
        var paper = Paper.Card(holder);
        var card = paper.Object;
        card.Rect.Fill(22, 0, 22, 0);
        // The mode must be set before the helpers run, because AddChoices reads it to decide
        // whether the row gets a direction selector. The card is kept as mainBackground, which
        // ShowLock recolours.
        holder.Add<TRow>(row =>
        {
            (row.gameMode, row.mainBackground) = (mode, paper);
            AddNames(card, row);
            AddLock(card, row);
            row.unlockGroup = card.Child("UnlockGroup", open =>
            {
                open.Rect.Fill();
                // SongUI.ShowOpening needs this group on unlockGroup: it fades the offers in
                // through it and holds back touches until the fade is done.
                open.Add<WidgetGroup>();
                AddOpenParts(open, row);
                AddChoices(open, row);
            });
        });
        return holder;
    });

    /// <summary>The template of the line between the songs that tells how songs are opened.</summary>
    public static SceneObject BuildNotice() => World.Current.Scenes.BuildTemplate(static () =>
    {
        var holder = new SceneObject("notice", isWidget: true);
        var card = Paper.Card(holder, CardKind.Dark).Object;
        card.Rect.Fill(22, 0, 22, 0);
        var text = Paper.Text(card, "Clear story weeks to open these songs", 42, PaperColors.Glow);
        text.FitBox = true;
        text.Rect.Fill(40, 0, 40, 0);
        return holder;
    });

    private static void AddNames(SceneObject card, SongUI row)
    {
        // Image and tick share one object, the one that SongUI.OnCreate hands to MenuMusic as
        // avatar.Object.
        var disc = card.Child("disc");
        disc.Rect.Place(new(0, 1), new(124, -122), new(160));
        row.avatar = disc.Add<Image>();
        disc.Add<ImageScaleTick>(static pulse => (pulse.scale, pulse.time) = (new Vector2(1.06f), 0.12f));
        row.songNameTxt = AddLine(card, 54, PaperColors.Ink, -82);
        row.songNameTxt.FitBox = true;
        row.singerTxt = AddLine(card, 38, PaperColors.Mauve, -136);
        // The star hangs on the card and not in unlockGroup, so ShowLock has to switch it by
        // itself, which also lets a mode without favourites leave it out.
        row.favoriteStar = AddStar(card);
    }

    /// <summary>
    /// Places a line from the card's upper left corner, so a lower line has a more negative y. The
    /// box is 1.3 times as high as the letters: size 54 gives 70.2. Its width of 480 around x 468
    /// reaches from 228 to 708.
    /// </summary>
    private static Text AddLine(SceneObject parent, float size, Color color, float y)
    {
        var line = Paper.Text(parent, "", size, color, TextAlign.Left);
        line.Rect.Place(new(0, 1), new(468, y), new(480, size * 1.3f));
        return line;
    }

    /// <summary>The open star is always there; the filled one covers it.</summary>
    private static Toggle AddStar(SceneObject card)
    {
        var holder = card.Child("favorite");
        holder.Rect.Place(new(1, 1), new(-266, -118), new(112, 140));
        Paper.Icon(holder, "starOpen", 80, PaperColors.Ink);
        return holder.Add<Toggle>(star => star.Mark = Paper.Icon(holder, "star", 80).Object);
    }

    /// <summary>
    /// All of this stays out of unlockGroup, which is inactive just when the song is locked and the
    /// prices are needed. The lock has the same middle as the disc, and so lies over the picture.
    /// </summary>
    private static void AddLock(SceneObject card, SongUI row)
    {
        row.iconLock = Paper.Icon(card, "lock", 92).Object;
        row.iconLock.Rect.Place(new(0, 1), new(124, -122), new(92));
        var prices = card.Child("prices");
        prices.Rect.Place(new(1, 0), new(-312, 98), new(540, 124));
        prices.Add<LayoutGroup>(static group => (group.Align, group.Spacing) = (TextAlign.Right, 12));
        (row.unlockButton, row.numAdsRemainText) = AddPrice(prices, PillKind.Again, "cupSign", row.viewAdsToUnlock);
        (row.unlockByCoinObject, row.numCoinNeedText) = AddPrice(prices, PillKind.Earned, "coin", row.OnClickUnlockByCoin);
    }

    /// <summary>
    /// The "1000" only fills the pill until ShowLock writes the missing breaks or the coin price.
    /// The text is looked up among inactive objects too, and the pill must contain one, since the
    /// result is taken as not null.
    /// </summary>
    private static (SceneObject Button, Text Price) AddPrice(SceneObject prices, PillKind kind, string icon, Action onClick)
    {
        var button = Paper.SmallPill(prices, "1000", kind, icon, onClick).Object;
        return (button, button.GetInChildren<Text>(includeInactive: true)!);
    }

    private static void AddOpenParts(SceneObject open, SongUI row)
    {
        var best = open.Child("Highscore");
        best.Rect.Fill();
        AddLine(best, 36, PaperColors.Mauve, -184);
        row.highScore = best.Add<HighScore>();
        row.Stars = new SceneObject[StarMarks];
        for (var i = 0; i < StarMarks; i++)
        {
            // The middles lie at x 600, 644 and 688, so the last mark ends at 708, level with the
            // end of the text lines.
            row.Stars[i] = Paper.Icon(best, "star", 40).Object;
            row.Stars[i].Rect.Place(new(0, 1), new(600 + 44 * i, -180), new(40));
        }
        Paper.RoundButton(open, "play", row.Play, PillKind.Onward).Rect.Place(new(1, 1), new(-132, -118), new(168, 140));
        Paper.Seam(open).Rect.Place(new(0.5f, 0), new(0, StripHeight), new(928, 6));
    }

    private static void AddChoices(SceneObject open, SongUI row)
    {
        row.swapCharacterSelect = AddSides(open);
        row.selectMode = SelectMode.Build(open);
        var isRisingOffered = row.gameMode.RisingMode != null;
        // Without a rising mode the field stays null. SongUI.Choice then falls back to UP_TO_DOWN,
        // so ModeFor does not reach for a RisingMode that is missing.
        if (isRisingOffered)
            row.selectGameNoteDirection = AddDirections(open);
        // The difficulty selector gives way to the directions: with them it spans 240 to 612 and
        // they start at 630; without them it spans 286 to 786.
        row.selectMode.Object.Rect.Place(Vector2.Zero, new(isRisingOffered ? 426 : 536, StripMiddle), new(isRisingOffered ? 372 : 500, 84));
        var options = open.Child("options");
        options.Rect.Place(new(1, 0), new(-108, StripMiddle), new(160, StripHeight));
        Paper.Icon(options, "settings", 80, PaperColors.Ink);
        options.Add<Button>(button => button.OnClick.Add(row.OnClickCustomSongOptionPopup));
        options.Add<ObjectEnableController>(static shown => shown.feature = RemoteFeature.CUSTON_SONG_OPTION_ENABLE);
    }

    /// <summary>Both faces are one button, which is easier to hit.</summary>
    private static SwapCharacterSelect AddSides(SceneObject open)
    {
        var sides = open.Child("sides");
        sides.Rect.Place(Vector2.Zero, new(126, StripMiddle), new(200, StripHeight));
        var (first, second) = (SideChoice.Build(sides), SideChoice.Build(sides));
        first.Object.Rect.Place(new(0.5f), new(-45, 0), new(82));
        second.Object.Rect.Place(new(0.5f), new(45, 0), new(82));
        var lockIcon = Paper.BreakBadge(sides);
        // The badge covers the lower right corner of the second face, the only side that can be
        // locked. SwapCharacterSelect shows or hides it for each song.
        lockIcon.Rect.Place(new(0.5f), new(74, -22), new(60));
        var select = sides.Add<SwapCharacterSelect>(made => (made.char1, made.char2, made.gLockChar2) = (first, second, lockIcon));
        // A press goes to whichever side is not chosen; if that is a locked second side,
        // SwapCharacter offers a break instead of switching.
        sides.Add<Button>(button => button.OnClick.Add(select.SwapCharacter));
        return select;
    }

    private static SelectGameNoteDirection AddDirections(SceneObject open)
    {
        var directions = open.Child("directions");
        directions.Rect.Place(Vector2.Zero, new(720, StripMiddle), new(180, StripHeight));
        var down = AddDirection(directions, "down", -42);
        var up = AddDirection(directions, "up", 42);
        var lockIcon = Paper.BreakBadge(directions);
        lockIcon.Rect.Place(new(0.5f), new(70, -22), new(60));
        var select = directions.Add<SelectGameNoteDirection>(made => (made.tabNoteDown, made.tabNoteUp, made.iconNoteUpLock) = (down, up, lockIcon));
        directions.Add<Button>(button => button.OnClick.Add(select.SwapGameNote));
        return select;
    }

    /// <summary>
    /// The icon's name also names the holder. The box is returned, not the icon, because the
    /// selector keeps the boxes as its two tabs.
    /// </summary>
    private static RoundBox AddDirection(SceneObject directions, string icon, float x)
    {
        var holder = directions.Child(icon);
        holder.Rect.Place(new(0.5f), new(x, 0), new(78));
        var face = holder.Add<RoundBox>(static box => box.Outline = new Outline(PaperColors.Ink, 6));
        Paper.Icon(holder, icon, 50, PaperColors.Ink);
        return face;
    }
}
