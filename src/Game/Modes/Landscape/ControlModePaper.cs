/*
 * Builds the popup in which the player picks the left or right lanes, and hands its parts to a
 * SelectTapAreaControlMode. Build makes the canvas, Fill wires the picker's fields and buttons,
 * and AddChoice and AddLane draw one card each with its small screen and markers. The picker later
 * recolours the faces and lanes returned here.
 */
using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Game.Modes.Landscape;

/// <summary>How the choice of the player's side looks: two small wide screens, each with the four lanes where they would be.</summary>
internal static class ControlModePaper
{
    public const string Markers = "notes/default-note/sheet";

    private static readonly Vector2 CardSize = new(400, 314);
    private static readonly Vector2 ScreenSize = new(348, 196);

    /// <summary>
    /// The picker sits on the container's parent, as its Hide switches the container off and would
    /// otherwise switch off the picker too.
    /// </summary>
    public static void Build() => PopupBox.MakeCanvas(
        "ControlMode", static container => container.Parent!.Add<SelectTapAreaControlMode>(picker => Fill(container, picker)));

    private static void Fill(SceneObject container, SelectTapAreaControlMode picker)
    {
        picker.container = container;
        var box = PopupBox.AddClosingBox(container, picker.Hide);
        PopupBox.AddTitle(box, "YOUR LANES");
        // The numbers run against the order on screen: choice 1 is the right side, choice 2 the
        // left.
        var choices = PopupBox.AddRow(box);
        // As they lie on the screen: the left one left.
        (picker.imageButtonControl2, picker.lanes2) = AddChoice(choices, "Left", isRight: false, picker.OnSelectControlMode2);
        (picker.imageButtonControl1, picker.lanes1) = AddChoice(choices, "Right", isRight: true, picker.OnSelectControlMode1);
        // BACK undoes nothing: a click on a card has already stored the side.
        var ways = PopupBox.AddRow(box);
        PopupBox.AddButton(ways, PillKind.Back, "BACK").OnClick.Add(picker.Hide);
        PopupBox.AddButton(ways, PillKind.Onward, "PLAY").OnClick.Add(picker.OnPlaySong);
    }

    private static (Widget Face, Image[] Lanes) AddChoice(SceneObject row, string caption, bool isRight, Action onClick)
    {
        var holder = row.Child(caption);
        holder.Rect.Size = CardSize;
        var face = Paper.AddBox(holder, PaperColors.Lilac, 7);
        face.Radius = 36;
        var screen = holder.Child("screen");
        // The middle lies 196 / 2 + 28 = 126 below the card's top edge, which leaves 28 free above
        // the screen.
        screen.Rect.Place(new(0.5f, 1), new(0, -ScreenSize.Y / 2 - 28), ScreenSize);
        screen.Add<RoundBox>(static night => (night.Color, night.Radius) = (PaperColors.DeepNight, 18));
        Paper.Text(holder, caption, 46, PaperColors.Ink).Rect.Place(new(0.5f, 0), new(0, 46), new(CardSize.X, 60));
        holder.Add<Button>(button => button.OnClick.Add(onClick));
        return (face, [.. Enumerable.Range(0, GameController.LaneCount).Select(lane => AddLane(screen, lane, isRight))]);
    }

    private static Image AddLane(SceneObject screen, int lane, bool isRight)
    {
        var marker = screen.Child("lane");
        // Measured from the screen's own side, so that both sets mirror each other: lanes 0 to 3
        // stand at 31, 75, 119 and 163 on the left, at -163, -119, -75 and -31 on the right.
        // Markers 42 wide at steps of 44 leave a gap of 2.
        marker.Rect.Place(new(isRight ? 1 : 0, 0), new((isRight ? -163 : 31) + 44 * lane, 62), new(42));
        return marker.Add<Image>(picture => picture.Sprite = screen.World.Content.GetSprite($"{Markers}#marker{lane}"));
    }
}
