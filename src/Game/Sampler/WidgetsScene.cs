/*
 * Lays out a page of examples behind each of five tabs. Build makes the frame with the title and
 * the tab row, and its local AddPage creates a page, has it filled and ties it to a new tab in the
 * TabGroup. The fill methods work on their own page and share no state, so one can be changed
 * without the others. SongRows supplies the list page, and Pulse moves one of the texts.
 */
using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Game.Sampler;

/// <summary>All widgets and paper parts side by side, as screens use them.</summary>
public sealed class WidgetsScene : Scene
{
    public override IEnumerable<string> Needs => ["pictures/icons"];

    public override void Build()
    {
        new SceneObject("camera").Add<Camera>(camera => camera.Background = PaperColors.DeepNight);
        var screen = Paper.Page(Canvas.Make("widgets"));
        Paper.RoundButton(screen, "left").Rect.Place(new(0, 1), new(95, -115), new(146));
        Paper.Title(screen, "WIDGETS").Rect.Place(new(0.5f, 1), new(20, -110), new(700, 120));

        // The tab group and the row must exist before the first AddPage, which puts a tab into
        // both.
        var tabs = screen.Add<TabGroup>();
        var row = PaperControls.Scroll(screen, LayoutDirection.Horizontal, spacing: 8, margin: 25);
        row.Rect.Stretch(new(0, 1), Vector2.One, 0, -307, 0, 199);
        AddPage("List", page => page.Add<SongRows>().List = PaperControls.List(page));
        AddPage("Controls", AddControls);
        AddPage("Cards", AddCards);
        AddPage("Texts", AddTexts);
        AddPage("Pictures", AddPictures);

        // The order of the calls is the order of the tabs. Fill runs at once, so the content of
        // all pages is set up with the scene and not when a tab is first opened.
        void AddPage(string name, Action<SceneObject> fill)
        {
            var page = screen.Child(name);
            page.Rect.Fill(0, 0, 0, 323);
            fill(page);
            tabs.Add(Paper.Tab(row.ContentRect.Object, name), page);
        }
    }

    private static void AddControls(SceneObject page)
    {
        var column = page.Child("column");
        column.Rect.Fill(27, 40, 27, 0);
        column.Add<LayoutGroup>(group => (group.Direction, group.Spacing, group.Align) = (LayoutDirection.Vertical, 36, TextAlign.Top));
        PaperControls.Field(column, "Search song or singer");
        PaperControls.Field(column, "Digits only", icon: null).DigitsOnly = true;

        var value = Paper.Text(column, "0.50", 54);
        var slider = PaperControls.Slider(column);
        // Joined before the value is set, so a change to 0.3 can reach the text and replace its
        // 0.50 with two decimals of the new amount.
        slider.Changed += amount => value.SetText($"{amount:F2}");
        slider.Value = 0.3f;
        // The tuple below is assigned from left to right, so the range up to 5 stands before the
        // value 2 is set.
        var steps = PaperControls.Slider(column);
        (steps.Max, steps.StepSize, steps.Value) = (5, 1, 2);

        AddRow(column, 100, row =>
        {
            PaperControls.Switch(row).IsOn = true;
            PaperControls.Switch(row);
            PaperControls.Selector(row, "easy", "normal", "hard");
        });
        AddRow(column, 166, row =>
        {
            Paper.Pill(row, "HOME", PillKind.Back);
            Paper.Pill(row, "REPLAY", PillKind.Again);
            Paper.Pill(row, "NEXT", PillKind.Onward);
        });
        AddRow(column, 124, row =>
        {
            Paper.SmallPill(row, "×3", PillKind.Again, "cupSign");
            Paper.SmallPill(row, "100", PillKind.Earned, "coin");
            // Two ways to be unavailable: this pill has the locked look by its kind, while the
            // next keeps the onward kind and has Interactable turned off.
            Paper.SmallPill(row, "Locked", PillKind.Locked);
            Paper.SmallPill(row, "Off", PillKind.Onward).Interactable = false;
        });
        AddRow(column, 146, row =>
        {
            foreach (var icon in (string[])["left", "pause", "settings", "close", "again", "sound"])
                Paper.RoundButton(row, icon);
        });
    }

    private static void AddCards(SceneObject page)
    {
        var result = Paper.Card(page, CardKind.Dark);
        result.Rect.Place(new(0.5f, 1), new(0, -320), new(1016, 596));
        var text = Paper.Text(result.Object, "", 48);
        text.Rect.Fill(40, 40, 40, 40);
        text.Content = "Corvo · Last Ride · hard\nScore 12,480 · <color=#FBEF73>Best 12,480</color>\n"
            + "<color=#43FFED>Perfect 214</color> · <color=#44FF46>Good 31</color> · Cool 6 · <color=#B3B3B3>Bad 1</color>\n"
            + "<color=#FF5F5F>Misses 2</color> · Accuracy 96.41 %\n<color=#4BCEFF>Top 4 % player</color>";
        // This card and the locked one below are 336 and 298 high, the same as the open and locked
        // rows of SongRows.
        var light = Paper.Card(page);
        light.Rect.Place(new(0.5f, 1), new(0, -820), new(1036, 336));
        // The sentence tries two things: breaking at blanks, for which Wrap is turned on, and
        // marks such as <b> and a lone <, which must appear as plain characters although colour
        // tags are read.
        var story = Paper.Text(light.Object, "A text that is too long for one line is broken at its blanks, and <b> or 1 < 2 is only text.", 44, PaperColors.Ink, TextAlign.TopLeft);
        story.Wrap = true;
        story.Rect.Fill(50, 40, 50, 40);
        Paper.Card(page, CardKind.Locked).Rect.Place(new(0.5f, 1), new(0, -1170), new(1036, 298));
    }

    private static void AddTexts(SceneObject page)
    {
        var victory = Paper.Title(page, "VICTORY", 170);
        victory.Rect.Place(new(0.5f, 1), new(0, -200), new(1000, 240));
        victory.Transform.LocalAngle = 3;
        // Pulse sets the scale and leaves the angle alone, so the title stays tilted while it
        // grows and shrinks.
        victory.Object.Add<Pulse>();
        var sizes = (float[])[32, 36, 40, 46, 54, 64];
        // Six lines at steps of 90 go from -400 to -850. The sample has letters with stacked marks
        // and all ten digits, so missing or clipped signs show up at each size.
        for (var i = 0; i < sizes.Length; i++)
            Paper.Text(page, $"{sizes[i]}: Nguyễn Thị Ánh Tuyết 0123456789", sizes[i]).Rect.Place(new(0.5f, 1), new(0, -400 - i * 90), new(1000, 80));
        var fitted = Paper.Text(page, "This one shrinks until it fits into its box", 80);
        // With FitBox the 80 is the size to start from, and the text shrinks to stay within the
        // 700 by 80 box.
        fitted.FitBox = true;
        fitted.Rect.Place(new(0.5f, 1), new(0, -1000), new(700, 80));
    }

    private static void AddPictures(SceneObject page)
    {
        var grid = page.Child("grid");
        grid.Rect.Fill(27, 40, 27, 20);
        grid.Add<LayoutGroup>(group =>
        {
            (group.Direction, group.Spacing, group.Align) = (LayoutDirection.Grid, 24, TextAlign.Top);
            group.CellSize = new Vector2(238, 238);
        });
        // Runs over the values of the enum, so a new fill direction gets its own tile without a
        // change here.
        foreach (var direction in Enum.GetValues<FillDirection>())
            AddPicture(grid, image => (image.Type, image.FillDirection, image.FillAmount) = (ImageType.Filled, direction, 0.6f));
        // The bare picture, to compare with the others. A tile of 238 less 30 on each side leaves
        // 178 by 178, and the next picture shows the same box with the sprite's proportions kept.
        AddPicture(grid, _ => { });
        AddPicture(grid, image => image.KeepAspect = true);
        AddPicture(grid, image => image.Color = PaperColors.Teal);
        AddPicture(grid, image => image.Object.Add<WidgetGroup>(group => group.Alpha = 0.4f));
    }

    private static void AddPicture(SceneObject grid, Action<Image> setUp)
    {
        var card = Paper.Card(grid).Object;
        var picture = card.Child("picture");
        picture.Rect.Fill(30, 30, 30, 30);
        // The sprite is set before setUp runs, so a caller needs to name only what differs and may
        // replace the sprite as well.
        setUp(picture.Add<Image>(image => image.Sprite = grid.World.Content.GetSprite("characters/default-op/sheet#idle0")));
    }

    /// <summary>
    /// The row has its size and its layout group before fill adds the widgets, so callers give just
    /// the height and the content.
    /// </summary>
    private static void AddRow(SceneObject column, float height, Action<SceneObject> fill)
    {
        var row = column.Child("row");
        row.Rect.Size = new Vector2(1026, height);
        row.Add<LayoutGroup>(group => (group.Spacing, group.Align) = (14, TextAlign.Center));
        fill(row);
    }

    /// <summary>A text that grows and shrinks without end.</summary>
    private sealed class Pulse : Component
    {
        /// <summary>
        /// The scale swings between 0.92 and 1.08, and one swing takes 2π / 4, about 1.57 seconds.
        /// </summary>
        protected override void OnStep() => Transform.UniformScale = 1 + 0.08f * MathF.Sin(Clock.SinceSceneLoad * 4);
    }
}
