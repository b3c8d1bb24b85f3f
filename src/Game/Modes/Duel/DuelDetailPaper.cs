/*
 * Builds the popup in which the two players see and choose their singers. Build makes the canvas
 * and puts the TwoDuelistSongUIDetail component on the container's parent; Fill then creates the
 * widgets and stores them in that component's fields. Nothing is kept here: clicks go straight to
 * the component's methods, and the note and ratio texts start empty.
 */
using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Game.Modes.Duel;

/// <summary>How the panel before a duel looks: both singers side by side, each with what it has to sing.</summary>
internal static class DuelDetailPaper
{
    private static readonly Vector2 SideSize = new(400, 470);

    public static void Build() => PopupBox.MakeCanvas(
        "DuelDetail", static container => container.Parent!.Add<TwoDuelistSongUIDetail>(panel => Fill(container, panel)));

    private static void Fill(SceneObject container, TwoDuelistSongUIDetail panel)
    {
        panel.container = container;
        var box = PopupBox.AddClosingBox(container, panel.Hide);
        panel.title = PopupBox.AddTitle(box);
        var sides = PopupBox.AddRow(box);
        (panel.character1, panel.selectCharacter1, panel.numNotesText1, panel.scoreRatioText1) = AddSide(sides, panel.SelectCharacter1);
        (panel.character2, panel.selectCharacter2, panel.numNotesText2, panel.scoreRatioText2) = AddSide(sides, panel.SelectCharacter2);
        var (lower, upper) = (KeyCaption.Of(DuelScene.LowerKeys), KeyCaption.Of(DuelScene.UpperKeys));
        PopupBox.AddMessage(box, $"Upright: the lower player ({lower}). Upside down: the upper one ({upper}). Who has fewer notes gets more for each.");
        var row = PopupBox.AddRow(box);
        var (random, play) = (PopupBox.AddButton(row, PillKind.Again, "RANDOM"), PopupBox.AddButton(row, PillKind.Onward, "PLAY"));
        random.OnClick.Add(panel.SelectRandomCharacter);
        play.OnClick.Add(panel.PlaySong);
        panel.ways = [random, play];
    }

    /// <summary>
    /// The parts come back in the order in which Fill takes them apart. Notes and Ratio are both
    /// Text, so swapping them would still compile but put each number on the other's line.
    /// </summary>
    private static (Image Face, SceneObject Mark, Text Notes, Text Ratio) AddSide(SceneObject row, Action onClick)
    {
        var side = row.Child("side");
        side.Rect.Size = SideSize;
        Paper.AddBox(side, PaperColors.Lilac, 7).Radius = 36;
        var mark = side.Child("mark");
        mark.Rect.Fill(7, 7, 7, 7);
        mark.Add<RoundBox>(static box => (box.Color, box.Radius) = (PaperColors.Amber, 30));
        var face = side.Child("face");
        face.Rect.Place(new(0.5f, 1), new(0, -155), new(250));
        var image = face.Add<Image>(static image => image.KeepAspect = true);
        var notes = AddLine(side, 54, 124);
        var ratio = AddLine(side, 44, 58);
        side.Add<Button>(button => button.OnClick.Add(onClick));
        return (image, mark, notes, ratio);
    }

    private static Text AddLine(SceneObject side, float size, float height)
    {
        var line = Paper.Text(side, "", size, PaperColors.Ink);
        // The height runs from the side's lower edge to the line's middle. The notes line is 54 *
        // 1.3 = 70.2 high around 124, so it ends near 89; the ratio line around 58 reaches up to
        // 86.6. Larger sizes would make them overlap.
        line.Rect.Place(new(0.5f, 0), new(0, height), new(SideSize.X - 20, size * 1.3f));
        return line;
    }
}
