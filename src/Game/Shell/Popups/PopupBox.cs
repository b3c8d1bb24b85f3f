using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Game.Shell.Popups;

/// <summary>The paper that all message boxes are cut from: title, message and rows of buttons below each other, as high as they need.</summary>
internal static class PopupBox
{
    private const float Width = 960;
    public const float Margin = 64;

    /// <summary>Makes a canvas over the scene with everything that is shown and hidden together on one object, hidden at first.</summary>
    public static void MakeCanvas(string name, Action<SceneObject> fillContainer) =>
        Canvas.Make(name, CanvasOrder.Popup).Child("container", container =>
        {
            container.Rect.Fill();
            fillContainer(container);
            container.SetActive(false);
        });

    /// <summary>The darkened screen around the box. It can be pressed but doesn't look like it.</summary>
    public static Button AddOutside(SceneObject container) => Paper.Shade(container).Object.Add<Button>(button =>
    {
        (button.SinkDepth, button.Sound) = (0, ButtonSoundType.se_bt_cancel);
        button.Colors = new ButtonColors(Color.White, Color.White, Color.White, Color.White);
    });

    /// <summary>A box that goes when the player presses its corner, beside it or the back key.</summary>
    public static SceneObject AddClosingBox(SceneObject container, Action close, float spacing = 40)
    {
        container.Add<BackKey>(key => key.Pressed = close);
        AddOutside(container).OnClick.Add(close);
        var box = AddBox(container, spacing: spacing);
        AddClose(box, close);
        return box;
    }

    /// <summary>Hangs the sign for closing on the upper right corner of a box that is still empty.</summary>
    public static Button AddClose(SceneObject box, Action close)
    {
        // It stands first in the column, so that it moves with the box, and takes no room there.
        var column = box.Need<LayoutGroup>();
        var above = column.Padding.Top - column.Spacing;
        column.Padding = column.Padding with { Top = above };
        var corner = box.Child("corner");
        corner.Rect.Size = default;
        var button = Paper.RoundButton(corner, "close", close);
        button.Rect.Place(new(0.5f), new(box.Rect.Size.X / 2 - 26, above - 26), new(116));
        return button;
    }

    public static SceneObject AddBox(SceneObject container, float width = Width, float spacing = 40)
    {
        var box = Paper.Card(container).Object;
        box.Rect.Size = new Vector2(width, 0);
        box.Add<ShowAnimation>(show => (show.showAnimType, show.maxZoom, show.timeAnim) = (ShowAnimType.ZOOM_IN, 1.12f, 0.22f));
        box.Add<LayoutGroup>(column =>
        {
            (column.Direction, column.Align) = (LayoutDirection.Vertical, TextAlign.Top);
            (column.Spacing, column.Padding) = (spacing, new Border(Margin, Margin, Margin, Margin));
            column.FitHeight = true;
        });
        return box;
    }

    public static Text AddTitle(SceneObject box, string content = "")
    {
        var title = AddText(box, content, 64, PaperColors.Ink);
        title.Font = Fonts.Title;
        return title;
    }

    public static Text AddMessage(SceneObject box, string content = "") => AddText(box, content, 44, PaperColors.Mauve);

    public static SceneObject AddRow(SceneObject box) => box.Child("buttons", row => row.Add<LayoutGroup>(group =>
    {
        (group.Align, group.Spacing) = (TextAlign.Center, 36);
        (group.FitWidth, group.FitHeight) = (true, true);
    }));

    public static Button AddButton(SceneObject row, PillKind kind, string caption = "")
    {
        var button = Paper.Pill(row, caption, kind);
        button.Rect.Size = button.Rect.Size with { X = 390 };
        return button;
    }

    /// <summary>Says when a break begins by itself.</summary>
    public static TimeCountDown AddBreakCountDown(SceneObject box)
    {
        var row = box.Child("break");
        row.Rect.Size = new Vector2(Width - 2 * Margin, 230);
        Paper.Icon(row, "cupSign", 150, PaperColors.Teal).Rect.Place(new(0.5f), new(0, 40), new(150));
        var words = Paper.Text(row, "", 54, PaperColors.Ink);
        words.Rect.Place(new(0.5f), new(0, -80), new(Width - 2 * Margin, 70));
        return words.Object.Add<TimeCountDown>(static seconds => (seconds.prefixTxt, seconds.needsWatcher) = ("A short break begins in ", true));
    }

    private static Text AddText(SceneObject box, string content, float size, Color color)
    {
        var text = Paper.Text(box, content, size, color);
        text.Rect.Size = new Vector2(Width - 2 * Margin, size);
        (text.Wrap, text.SetsRect) = (true, true);
        return text;
    }
}
