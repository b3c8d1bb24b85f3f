/*
 * Builds the warning panel hidden and returns it; the corner, a press outside, the back key and OK
 * all lead to Hide.
 */
namespace Quadrille.Game.Shell.Popups;

/// <summary>How the warning panel looks.</summary>
public static class SomethingWentWrongCanvas
{
    public static SomethingWentWrong Build()
    {
        SomethingWentWrong panel = null!;
        PopupBox.MakeCanvas("SomethingWentWrong", container =>
        {
            // Sits on the container itself, so ShowWarning and Hide switch the whole panel.
            panel = container.Add<SomethingWentWrong>();
            var box = PopupBox.AddClosingBox(container, panel.Hide);
            panel.txtContent = PopupBox.AddMessage(box);
            PopupBox.AddButton(PopupBox.AddRow(box), PillKind.Onward, "OK").OnClick.Add(panel.Hide);
        });
        return panel;
    }
}
