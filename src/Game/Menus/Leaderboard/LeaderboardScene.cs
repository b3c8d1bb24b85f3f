/*
 * Builds the page and wires it to a LeaderboardController, which fetches the board and fills the
 * rows. BuildRow makes the template from which the list takes its rows, and
 * LeaderboardItemController writes a player into each. One name popup is shared by the controller,
 * which may open it on start, and by the button at the foot.
 */
using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Game.Menus.Leaderboard;

/// <summary>The best players of one mode.</summary>
public sealed class LeaderboardScene : MenuScene
{
    private const float FootHeight = 190;
    private const float NameLeft = 190;
    private const float NameWidth = 500;

    protected override void Fill(SceneObject page)
    {
        // Made before the rest, since the header needs its handler and the parts below are
        // assigned to its fields as they are built.
        var controller = new SceneObject("leaderboard").Add<LeaderboardController>();
        // A breath of the colour of the list from which the player comes.
        controller.background = Paper.Shade(page, 0);
        AddHeader(page, "BEST SINGERS", controller.OnBackButtonClicked);
        controller.list = PaperControls.List(page, spacing: 14);
        // Leaves the foot free for the name button, which takes 45 to 155 of its 190.
        controller.list.Rect.Fill(0, FootHeight, 0, HeaderHeight + 20);
        controller.list.Padding = 20;
        controller.coming = Paper.Card(page).Object;
        controller.coming.Rect.Place(new(0.5f), new(0, 120), new(820, 190));
        Paper.Text(controller.coming, "The board is coming…", 54, PaperColors.Ink).Rect.Fill();
        // Hidden until LoadBoard shows it, so it doesn't lie behind the popup that asks for a
        // name.
        controller.coming.SetActive(false);
        controller.leaderboardPlayerPrefab = page.World.Scenes.BuildTemplate(BuildRow);
        controller.playerNamePopup = PlayerNamePopup.Build();
        AddName(page, controller.playerNamePopup);
        controller.somethingWentWrong = SomethingWentWrongCanvas.Build();
    }

    private static SceneObject BuildRow()
    {
        var row = new SceneObject("player", isWidget: true);
        // The height must be the one that the controller reports as RowSize; the width of 0 is
        // left to the list.
        row.Rect.Size = new Vector2(0, LeaderboardController.RowHeight);
        var paper = Paper.Card(row);
        var card = paper.Object;
        card.Rect.Fill(27, 0, 27, 0);
        return row.Add<LeaderboardItemController>(item =>
        {
            item.background = paper;
            // The middle of the rank's box, which starts at 24 and is 150 wide: 24 + 75 = 99. The
            // medal is added before the text, so the number lies on it.
            item.medal = AddMedal(card, 24 + 150 / 2);
            item.txtOrder = AddText(card, 56, TextAlign.Center, 24, 150);
            item.txtOrder.Font = Fonts.Title;
            var window = card.Child("name");
            // With 1026 as the card's width, the right inset is 1026 - 190 - 500 = 336. The name
            // so ends at 690, before the score that starts at 700, and the clip area cuts what is
            // longer.
            window.Rect.Fill(NameLeft, 0, 1026 - NameLeft - NameWidth, 0);
            window.Add<ClipArea>();
            item.txtPlayerName = AddText(window, 50, TextAlign.Left, 0, NameWidth);
            item.textPlayerScore = AddText(card, 50, TextAlign.Right, 700, 270);
        }).Object;
    }

    /// <summary>A disc on the ends of a ribbon; the rank is written on it.</summary>
    private static RoundBox AddMedal(SceneObject card, float x)
    {
        var medal = card.Child("medal");
        medal.Rect.Place(new(0, 0.5f), new(x, 0), new(100));
        // One end for each side: -1 puts it 24 to the left and tilts it by -24, and 1 mirrors
        // that.
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
        {
            var end = medal.Child("ribbon");
            end.Rect.Place(new(0.5f), new(24 * side, -34), new(34, 56));
            end.Transform.LocalAngle = 24 * side;
            end.Add<RoundBox>(static box => (box.Color, box.Outline, box.Radius) = (PaperColors.Rose, new Outline(PaperColors.Ink, 5), 6));
        }
        // Must stay a direct child of the medal: LeaderboardItemController.Show hides the disc's
        // parent from the fourth rank on, and the ribbon goes with it. The disc's colour is set
        // there too, by rank.
        var disc = medal.Child("disc");
        disc.Rect.Place(new(0.5f), new(0, 4), new(92));
        return disc.Add<RoundBox>(static box => box.Outline = new Outline(PaperColors.Ink, 6));
    }

    private static Text AddText(SceneObject card, float size, TextAlign align, float left, float width)
    {
        var text = Paper.Text(card, "", size, PaperColors.Ink, align);
        (text.FitBox, text.MinSize) = (true, 32);
        // What a server sends is shown as it is written.
        text.Block.HasTags = false;
        // Place takes the middle of the box, so half the width is added to the left edge: the
        // score, at 700 and 270 wide, is centred at 835.
        text.Rect.Place(new(0, 0.5f), new(left + width / 2, 0), new(width, 90));
        return text;
    }

    private static void AddName(SceneObject page, PlayerNamePopup popup)
    {
        var button = Paper.SmallPill(page, "", PillKind.Back, "settings");
        // The width is 0 here because PlayerNameButtonController sets it from the name, between
        // 620 and 960.
        button.Rect.Place(new(0.5f, 0), new(0, 100), new(0, 110));
        button.Sound = ButtonSoundType.se_bt_ok;
        // The pill makes its own label; the controller writes the name into it, so the pill starts
        // with an empty one.
        var label = button.Object.GetInChildren<Text>(includeInactive: true)!;
        button.Object.Add<PlayerNameButtonController>(controller => (controller.playerName, controller.playerNamePopup) = (label, popup));
        button.OnClick.Add(button.Object.Need<PlayerNameButtonController>().OnPlayerNameEdittingButtonClicked);
    }
}
