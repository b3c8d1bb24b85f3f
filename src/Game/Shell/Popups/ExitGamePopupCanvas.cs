namespace Quadrille.Game.Shell.Popups;

/// <summary>How the question before leaving the game looks. Screens from which the back key leads out of the game build it.</summary>
public static class ExitGamePopupCanvas
{
    public static void Build() => PopupBox.MakeCanvas("ExitGamePopup", container =>
    {
        Paper.Shade(container);
        var box = PopupBox.AddBox(container);
        PopupBox.AddTitle(box, "LEAVE?");
        PopupBox.AddMessage(box, "Do you want to leave the game?");
        var row = PopupBox.AddRow(box);
        container.Parent!.Add<ExitGamePopup>(popup =>
        {
            popup.gShow = container;
            popup.btnYes = PopupBox.AddButton(row, PillKind.Back, "YES");
            popup.btnNo = PopupBox.AddButton(row, PillKind.Onward, "NO");
        });
    });
}
