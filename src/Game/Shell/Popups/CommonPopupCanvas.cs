using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Game.Shell.Popups;

/// <summary>How the message box looks. A scene that wants one calls <see cref="Build"/>.</summary>
public static class CommonPopupCanvas
{
    private const float Width = 960;
    private const float Margin = 64;

    public static CommonPopup Build()
    {
        var canvas = Canvas.Make("CommonPopup", CanvasOrder.Popup);
        var popup = canvas.Add<CommonPopup>();
        popup.container = canvas.Child("container", container =>
        {
            container.Rect.Fill();
            popup.buttonClose = BuildOutside(container);
            BuildBox(container, popup);
        });
        popup.Hide();
        return popup;
    }

    private static Button BuildOutside(SceneObject container) => Paper.Shade(container).Object.Add<Button>(button =>
    {
        button.SinkDepth = 0;
        button.Colors = new ButtonColors(Color.White, Color.White, Color.White, Color.White);
    });

    private static void BuildBox(SceneObject container, CommonPopup popup)
    {
        var box = Paper.Card(container).Object;
        box.Rect.Size = new Vector2(Width, 0);
        box.Add<ShowAnimation>(show => (show.showAnimType, show.maxZoom, show.timeAnim) = (ShowAnimType.ZOOM_IN, 1.12f, 0.22f));
        box.Add<LayoutGroup>(column =>
        {
            column.Direction = LayoutDirection.Vertical;
            column.Align = TextAlign.Top;
            column.Spacing = 40;
            column.Padding = new Border(Margin, Margin, Margin, Margin);
            column.FitHeight = true;
        });
        popup.titleText = AddText(box, 64, PaperColors.Ink);
        popup.titleText.Font = Fonts.Title;
        popup.messageText = AddText(box, 44, PaperColors.Mauve);
        var firstRow = AddRow(box);
        popup.secondRow = AddRow(box);
        popup.buttons = [AddButton(firstRow, PillKind.Onward), AddButton(firstRow, PillKind.Back), AddButton(popup.secondRow, PillKind.Again), AddButton(popup.secondRow, PillKind.Back)];
        popup.buttonTexts = [.. popup.buttons.Select(button => button.Object.GetInChildren<Text>(includeInactive: true)!)];
    }

    private static Text AddText(SceneObject box, float size, Color color)
    {
        var text = Paper.Text(box, "", size, color);
        text.Rect.Size = new Vector2(Width - 2 * Margin, size);
        (text.Wrap, text.SetsRect) = (true, true);
        return text;
    }

    private static SceneObject AddRow(SceneObject box) => box.Child("buttons", row => row.Add<LayoutGroup>(group =>
    {
        (group.Align, group.Spacing) = (TextAlign.Center, 36);
        (group.FitWidth, group.FitHeight) = (true, true);
    }));

    private static Button AddButton(SceneObject row, PillKind kind)
    {
        var button = Paper.Pill(row, "", kind);
        button.Rect.Size = button.Rect.Size with { X = 390 };
        return button;
    }
}
