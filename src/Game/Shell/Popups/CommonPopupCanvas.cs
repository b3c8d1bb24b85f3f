/*
 * Builds the message box's objects and wires them into one CommonPopup, which comes back hidden
 * and without visible buttons until a Show call fills it.
 */
using Quadrille.Engine;

namespace Quadrille.Game.Shell.Popups;

/// <summary>How the message box looks. A scene that wants one calls <see cref="Build"/>.</summary>
public static class CommonPopupCanvas
{
    public static CommonPopup Build()
    {
        CommonPopup popup = null!;
        PopupBox.MakeCanvas("CommonPopup", container =>
        {
            // Sits on the container's parent, which stays active, so hiding the container doesn't
            // switch off the popup component.
            popup = container.Parent!.Add<CommonPopup>();
            popup.container = container;
            container.Add<BackKey>(key => key.Pressed = popup.OnBackKey);
            popup.buttonClose = PopupBox.AddOutside(container);
            FillBox(PopupBox.AddBox(container), popup);
        });
        return popup;
    }

    private static void FillBox(SceneObject box, CommonPopup popup)
    {
        // Has to go in before the title: AddClose cuts the top padding from 64 to 24, and the
        // spacing of 40 after the empty corner brings the title back to 64.
        popup.buttonCorner = PopupBox.AddClose(box, popup.Hide);
        popup.titleText = PopupBox.AddTitle(box);
        popup.messageText = PopupBox.AddMessage(box);
        var firstRow = PopupBox.AddRow(box);
        popup.secondRow = PopupBox.AddRow(box);
        // The order gives the index that SetButtons and OnClickButton use, and the last two must
        // hang in secondRow, which is shown only for more than two answers.
        popup.buttons =
        [
            PopupBox.AddButton(firstRow, PillKind.Onward),
            PopupBox.AddButton(firstRow, PillKind.Back),
            PopupBox.AddButton(popup.secondRow, PillKind.Again),
            PopupBox.AddButton(popup.secondRow, PillKind.Back),
        ];
        popup.buttonTexts = [.. popup.buttons.Select(button => button.Object.GetInChildren<Text>(includeInactive: true)!)];
        foreach (var button in popup.buttons)
            button.Object.SetActive(false);
    }
}
