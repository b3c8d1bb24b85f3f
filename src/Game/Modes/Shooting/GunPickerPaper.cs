/*
 * Builds the canvas of the toy picker and wires it to a SelectGunController, which does the
 * choosing. Build makes the controller first, then hands it the panel, texts and buttons that it
 * later changes, and binds the buttons to its methods. The caller gets the controller back and
 * opens the picker with its Show.
 */
using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Game.Modes.Shooting;

/// <summary>How the picker of borrowed toys looks: a lit window with an arrow on each side.</summary>
internal static class GunPickerPaper
{
    private static readonly Vector2 WindowSize = new(520, 560);

    public static SelectGunController Build(GunsConfig guns, Action onHide)
    {
        // The controller has an object of its own, apart from the panel, so that Hide can switch
        // the panel off without the controller.
        var picker = new SceneObject("gun picker").Add<SelectGunController>(picker => (picker.gunsConfig, picker.onHide) = (guns, onHide));
        PopupBox.MakeCanvas("TryToy", container =>
        {
            picker.panel = container;
            var box = PopupBox.AddClosingBox(container, picker.Hide, spacing: 30);
            picker.nameText = PopupBox.AddTitle(box);
            AddCarousel(PopupBox.AddRow(box), picker);
            picker.guideText = PopupBox.AddMessage(box);
            var ways = PopupBox.AddRow(box);
            PopupBox.AddButton(ways, PillKind.Back, "BACK").OnClick.Add(picker.Hide);
            var take = PopupBox.AddButton(ways, PillKind.Again, "TRY");
            take.OnClick.Add(picker.SelectGun);
            picker.btnSelectGun = take.Object;
            // Kept because Refresh rewrites this label, to USE or TRY, with each toy that is
            // shown.
            picker.selectText = take.Object.GetInChildren<Text>(includeInactive: true)!;
            picker.breakSign = Paper.BreakSign(take).Object;
        });
        return picker;
    }

    private static void AddCarousel(SceneObject row, SelectGunController picker)
    {
        Paper.RoundButton(row, "left", picker.PrevGun).Rect.Size = new(130);
        var frame = row.Child("window");
        frame.Rect.Size = WindowSize;
        Paper.AddBox(frame, PaperColors.Night, Paper.ThinInk).Radius = 44;
        var window = frame.Child("view");
        window.Rect.Fill(20, 20, 20, 20);
        picker.container = window.Add<Showcase>(static show => (show.UnitsAcross, show.Center) = (4, new(0, 0.6f))).Inside;
        Paper.RoundButton(row, "right", picker.NextGun).Rect.Size = new(130);
    }
}
