/*
 * Makes the rows that the settings page is built of and returns the control in each, so that the
 * caller can show values on it. BeginCard opens a card, and the rows and hints that follow go into
 * it until the next call. AddSwitch and AddSteps both start from AddRow, and AddVolume extends a
 * finished switch row with a slider. Values aren't set here: switches and texts wait for the
 * controller's refresh.
 */
using Quadrille.Engine;

namespace Quadrille.Game.Shell.Settings;

/// <summary>Makes the rows of the settings, card by card.</summary>
internal sealed class SettingRows(SceneObject list)
{
    private const float Width = 1036;
    private const float RowHeight = 124;
    private const float Margin = 54;
    /// <summary>
    /// One run of the switch lasts 5 frames of 0.025 seconds, an eighth of a second.
    /// </summary>
    private const int SwitchFrames = 5;
    private const float SwitchFrameSeconds = 0.025f;

    /// <summary>
    /// Null until the first BeginCard, which must therefore come before any row or hint.
    /// </summary>
    private SceneObject card = null!;

    public void BeginCard(string title)
    {
        // The title goes into the list and not into the card, so it stands outside the card's
        // paper.
        var head = Paper.Text(list, title, 46, PaperColors.Amber, TextAlign.Left);
        head.Rect.Size = new(Width - 2 * Margin, 64);
        card = Paper.Card(list).Object;
        // The height starts at 0 because FitHeight below leaves it to the layout, which follows
        // the rows added later.
        card.Rect.Size = new(Width, 0);
        card.Add<LayoutGroup>(static column =>
        {
            (column.Direction, column.Align) = (LayoutDirection.Vertical, TextAlign.Top);
            (column.Padding, column.FitHeight) = (new Border(Margin, 32, Margin, 32), true);
        });
    }

    /// <summary>A press anywhere on the row turns the switch over.</summary>
    /// <param name="isWanted">Otherwise the row is made but not shown.</param>
    public CheckBoxAnimation AddSwitch(string label, Action onClick, bool isWanted = true)
    {
        var row = AddRow(label);
        row.SetActive(isWanted);
        var box = row.Child("switch", static holder => holder.Rect.Place(new(1, 0.5f), new(-84, 0), new(168, 100)));
        var sprites = Enumerable.Range(0, SwitchFrames).Select(frame => row.World.Content.GetSprite($"pictures/switch#{frame}")).ToArray();
        // Both looks share the same sprites; switching off plays them backwards.
        var check = box.Add<CheckBoxAnimation>(switched =>
            (switched.enable, switched.disable) = (AddLook(box, "on", sprites), AddLook(box, "off", [.. sprites.Reverse()])));
        row.Add<Button>(button =>
        {
            button.SinkDepth = 0;
            // The handler flips the stored setting and Toggle flips the picture, each from its own
            // state. They agree only because RefreshView has started them from the same value.
            button.OnClick.Add(onClick);
            button.OnClick.Add(check.Toggle);
        });
        return check;
    }

    /// <summary>A switch with a slider before it; each follows the other.</summary>
    public CheckBoxAnimation AddVolume(string label, Action onClick, VolumeSlider.Kind kind)
    {
        var check = AddSwitch(label, onClick);
        // The check box is on the "switch" child, so its parent is the row with the button.
        var row = check.Object.Parent!;
        var slider = PaperControls.Slider(row);
        slider.Rect.Place(new(1, 0.5f), new(-408, 0), new(404, 100));
        slider.Object.Add<VolumeSlider>(volume => (volume.Of, volume.Switch) = (kind, check));
        // Added after the handler of AddSwitch, which changes the sound, so that the slider then
        // reads the volume resulting from the click.
        row.Need<Button>().OnClick.Add(slider.Object.Need<VolumeSlider>().Refresh);
        return check;
    }

    /// <summary>A value between two buttons that lower and raise it.</summary>
    public Text AddSteps(string label, Action onLess, Action onMore)
    {
        var row = AddRow(label);
        Paper.RoundButton(row, "minus", onLess).Rect.Place(new(1, 0.5f), new(-350, 0), new(108));
        Paper.RoundButton(row, "plus", onMore).Rect.Place(new(1, 0.5f), new(-54, 0), new(108));
        // Empty until the controller writes the value. At -202 it stands halfway between the
        // buttons at -350 and -54.
        var value = Paper.Text(row, "", 44, PaperColors.Ink);
        value.FitBox = true;
        value.Rect.Place(new(1, 0.5f), new(-202, 0), new(176, 80));
        return value;
    }

    public void AddHint(string text)
    {
        var hint = Paper.Text(card, text, 34, PaperColors.Mauve, TextAlign.TopLeft);
        hint.Rect.Size = new(Width - 2 * Margin, 100);
        (hint.Wrap, hint.SetsRect) = (true, true);
    }

    private static ImageAnimate AddLook(SceneObject box, string name, Sprite[] frames)
    {
        var look = box.Child(name);
        look.Rect.Fill();
        look.Add<Image>();
        // Neither look starts by itself or repeats; each waits to be played by the check box.
        return look.Add<ImageAnimate>(film => (film.spriteList, film.timeChange, film.autoPlay, film.isLoop) = (frames, SwitchFrameSeconds, false, false));
    }

    private SceneObject AddRow(string label)
    {
        var row = card.Child(label);
        // The row is as wide as the card less both margins: 1036 - 2 * 54 = 928.
        row.Rect.Size = new(Width - 2 * Margin, RowHeight);
        var text = Paper.Text(row, label, 44, PaperColors.Ink, TextAlign.Left);
        text.Rect.Fill(0, 0, 0, 0);
        return row;
    }
}
