/*
 * Builds the options popup of a song and hands its controls to SongOptionPopup, which reacts to
 * them. Build puts the popup component on the parent of the container, so the container can be
 * turned off without turning off the component. Fill then adds the lines one after another and
 * stores in the popup those controls that it has to read or change later. The small helpers below
 * share one pattern: a line with its caption on the left and a control placed at its right end.
 */
using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Game.Menus.SongSelect;

/// <summary>How the options of a song look.</summary>
internal static class SongOptionPaper
{
    /// <summary>
    /// The control takes its space from the caption's line: the difficulty choice of 440 leaves 832
    /// − 440 = 392 for the words.
    /// </summary>
    private static readonly Vector2 LineSize = new(832, 120);

    /// <param name="mode">Of the list whose songs are set up.</param>
    public static void Build(GameMode mode) => PopupBox.MakeCanvas(
        "SongOptions", container => container.Parent!.Add<SongOptionPopup>(popup => Fill(container, popup, mode)));

    /// <summary>
    /// The order of these calls is the order of the lines in the box, so moving a call moves its
    /// line.
    /// </summary>
    private static void Fill(SceneObject container, SongOptionPopup popup, GameMode mode)
    {
        popup.container = container;
        var box = PopupBox.AddClosingBox(container, popup.Hide, spacing: 28);
        popup.titleText = PopupBox.AddTitle(box);
        AddSides(AddLine(box, "Sing as"), popup);
        popup.selectMode = SelectMode.Build(AddLine(box, "Difficulty"));
        PlaceRight(popup.selectMode.Object, 440, 100);
        // In a mode without a rising counterpart there is no such line and noteUp isn't set here,
        // so the popup can't count on it. The same holds for boosts below.
        if (mode.RisingMode != null)
            popup.noteUp = AddSwitch(AddLine(box, "Rising notes"));
        AddStarts(box, popup);
        if (BoostItemUI.IsAvailable())
            popup.boosts = BoostItemUI.Build(box, mode).Object;
        // These lines share one parent, so that the popup can show or hide them together through
        // this one object.
        popup.more = box.Child("more", more => AddMore(more, popup));
        AddLooks(box, popup);
        AddWays(box, popup);
    }

    /// <summary>For the few who try things out.</summary>
    private static void AddMore(SceneObject more, SongOptionPopup popup)
    {
        // The group needs a layout of its own, since the box arranges only the group as a whole.
        // It fits its size to its lines.
        more.Add<LayoutGroup>(static lines =>
            (lines.Direction, lines.Align, lines.Spacing, lines.FitWidth, lines.FitHeight) = (LayoutDirection.Vertical, TextAlign.Top, 28, true, true));
        AddTimes(AddLine(more, "Seconds"), popup);
        popup.botPlay = AddSwitch(AddLine(more, "Watch it play"));
        Paper.SmallPill(more, "Reset", PillKind.Back, "again", popup.OnResetAll);
    }

    /// <summary>
    /// The caption fills the whole line and also names the object. Controls are added afterwards
    /// and lie over its right part, so a long caption can run beneath them.
    /// </summary>
    private static SceneObject AddLine(SceneObject box, string caption)
    {
        var line = box.Child(caption);
        line.Rect.Size = LineSize;
        Paper.Text(line, caption, 46, PaperColors.Ink, TextAlign.Left).Rect.Fill();
        return line;
    }

    /// <summary>
    /// Measures from the right edge of the line to the right edge of the part, and places the part
    /// by its centre. A width of 210 with fromRight 230 puts the centre at −335, so the part covers
    /// 230 to 440 from the edge.
    /// </summary>
    private static void PlaceRight(SceneObject part, float width, float height, float fromRight = 0) =>
        part.Rect.Place(new(1, 0.5f), new(-fromRight - width / 2, 0), new(width, height));

    /// <summary>
    /// At 120 wide, the second side covers 0 to 120 from the right edge and the first 150 to 270,
    /// which leaves a gap of 30 and puts the first on the left.
    /// </summary>
    private static void AddSides(SceneObject line, SongOptionPopup popup)
    {
        popup.character1 = AddSide(line, 150, popup.OnSelectCharacter1);
        popup.character2 = AddSide(line, 0, popup.OnSelectCharacter2);
    }

    /// <summary>
    /// The whole holder is the button, so a press on the mark's border counts as well as one on the
    /// face. Which side looks chosen is not set here.
    /// </summary>
    private static SideChoice AddSide(SceneObject line, float fromRight, Action onClick)
    {
        var side = SideChoice.Build(line);
        PlaceRight(side.Object, 120, 120, fromRight);
        side.Object.Add<Button>(button => button.OnClick.Add(onClick));
        return side;
    }

    private static Toggle AddSwitch(SceneObject line)
    {
        var toggle = PaperControls.Switch(line);
        PlaceRight(toggle.Object, 168, 100);
        return toggle;
    }

    /// <summary>
    /// The fields are 210 wide: "to" ends 210 from the right edge and "from" begins at 230, so 20
    /// lies between them.
    /// </summary>
    private static void AddTimes(SceneObject line, SongOptionPopup popup)
    {
        popup.startTime = AddTime(line, "from", 230);
        popup.endTime = AddTime(line, "to", 0);
    }

    private static TextField AddTime(SceneObject line, string hint, float fromRight)
    {
        // Four digits allow up to 9999 seconds. The field can also be empty, which whoever reads
        // it as a number has to expect.
        var field = PaperControls.Field(line, hint, icon: null);
        (field.DigitsOnly, field.MaxLength) = (true, 4);
        PlaceRight(field.Object, 210, 110, fromRight);
        return field;
    }

    /// <summary>What is worn and heard: the ways to the wardrobe that the game offers.</summary>
    private static void AddLooks(SceneObject box, SongOptionPopup popup)
    {
        var row = PopupBox.AddRow(box);
        // The setting decides which ways are offered besides the notes: customMapAndSong gives
        // both stage and music, customMapOnly and customSongOnly give one of them, and any other
        // value gives neither.
        var choice = (int)GameConstants.CUSTOMMOS;
        Paper.SmallPill(row, "Notes", PillKind.Again, onClick: popup.OpenNotes);
        if (choice is GameConstants.customMapAndSong or GameConstants.customMapOnly)
            Paper.SmallPill(row, "Stage", PillKind.Again, onClick: popup.OpenBackgrounds);
        if (choice is GameConstants.customMapAndSong or GameConstants.customSongOnly)
            Paper.SmallPill(row, "Music", PillKind.Again, onClick: popup.OpenMusic);
    }

    /// <summary>
    /// Both buttons are built, and neither is hidden here. The popup gets them as objects, together
    /// with the guide text, so that it can switch between plain play and play after a break as the
    /// song requires.
    /// </summary>
    private static void AddStarts(SceneObject box, SongOptionPopup popup)
    {
        popup.guideText = PopupBox.AddMessage(box, "One short break opens these choices for this song, for good.");
        var start = PopupBox.AddRow(box);
        popup.buttonPlay = AddStart(start, "PLAY", PillKind.Onward, popup.Play).Object;
        var unlock = AddStart(start, "OPEN & PLAY", PillKind.Again, popup.PlayWithAds);
        Paper.BreakSign(unlock);
        popup.buttonPlayByAds = unlock.Object;
    }

    private static void AddWays(SceneObject box, SongOptionPopup popup)
    {
        var row = PopupBox.AddRow(box);
        Paper.SmallPill(row, "Story week", PillKind.Back, "tent", popup.OpenStoryMode);
        var more = Paper.SmallPill(row, "MORE", PillKind.Back, onClick: popup.ToggleMore);
        // The label is kept so that its words can change with the state of the extra lines.
        // Inactive children are searched too, as the popup may not be showing while it is built.
        popup.moreText = more.Object.GetInChildren<Text>(includeInactive: true)!;
    }

    /// <summary>
    /// Returns the button and not its object, because the break sign is added to the button itself.
    /// </summary>
    private static Button AddStart(SceneObject row, string caption, PillKind kind, Action onClick)
    {
        var button = Paper.Pill(row, caption, kind, onClick);
        button.Rect.Size = new Vector2(740, 166);
        return button;
    }
}
