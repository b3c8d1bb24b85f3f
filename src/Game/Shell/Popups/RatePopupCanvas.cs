/*
 * Builds the rating question on a sheet that fills the screen and returns its RatePopup, whose
 * container stays switched off until showPopup.
 */
using Quadrille.Engine;

namespace Quadrille.Game.Shell.Popups;

/// <summary>How the question whether the player likes the game looks.</summary>
public static class RatePopupCanvas
{
    public static RatePopup Build()
    {
        var sheet = Canvas.Make("RatePopup", CanvasOrder.Popup).Child("sheet", static sheet => sheet.Rect.Fill());
        return sheet.Add<RatePopup>(popup =>
        {
            // Both places are one rect, so showing and hiding don't move the sheet apart; only
            // switching the container makes the difference.
            popup.showPos = popup.hidePos = sheet.Child("place").Rect;
            // RatePopup.OnCreate writes the first question into status and both buttons, so Fill
            // must have set them by then.
            popup.popup = sheet.Child("container", container => Fill(container, popup));
        });
    }

    private static void Fill(SceneObject container, RatePopup popup)
    {
        container.Rect.Fill();
        Paper.Shade(container);
        var box = PopupBox.AddBox(container);
        box.Add<BackKey>(key => key.Pressed = popup.NotRate);
        box.Add<AnswersLater>();
        popup.status = PopupBox.AddMessage(box);
        var row = PopupBox.AddRow(box);
        popup.btnYes = PopupBox.AddButton(row, PillKind.Onward);
        popup.btnNo = PopupBox.AddButton(row, PillKind.Back);
        container.SetActive(false);
    }
}
