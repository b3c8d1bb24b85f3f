/*
 * Build makes a grid of two columns with one card for each entry of Items. AddItem draws a card
 * and hands its changing parts to a BoostItem, which from then on sets the factor, switches the
 * signs and answers the click. On start the whole grid goes away if the level controller's mode
 * has no boosts.
 */
using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Game.Menus.Boosts;

/// <summary>The boosts that a play can have. Where a singer is tested there is nothing to boost.</summary>
public sealed class BoostItemUI : Component
{
    private const float PictureSize = 84;

    private static readonly Vector2 ItemSize = new(406, 118);

    /// <summary>
    /// Points is added to Effect only where the mode pays for speed: "slower" then reads "slower,
    /// fewer points". The pictures are names within the rewards sheet.
    /// </summary>
    private static readonly (BoostType Type, string Picture, string Name, string Effect, string Points)[] Items =
    [
        (BoostType.Health, "health", "Big heart", "more health", ""),
        (BoostType.SpeedDown, "speedDown", "Snail", "slower", ", fewer points"),
        (BoostType.SpeedUp, "speedUp", "Lightning", "faster", ", more points"),
        (BoostType.GhostTap, "ghostTap", "Ghost", "wrong taps are free", ""),
        (BoostType.LuckyStar, "luckyStar", "Lucky star", "safe for a while", ""),
    ];

    /// <summary>
    /// Goes by the level controller's mode, not by the one passed to Build, which decides only the
    /// wording. The level controller must exist by then.
    /// </summary>
    public static bool IsAvailable() => LevelController.ins!.gameMode.Record.HasBoosts;

    /// <param name="mode">In which the boosts will serve.</param>
    public static BoostItemUI Build(SceneObject parent, GameMode mode)
    {
        var grid = parent.Child("boosts");
        // Two cells and the gap between them: 2 × 406 + 20 = 832. The height is left at 0 because
        // the group fits it to the rows.
        grid.Rect.Size = new(2 * ItemSize.X + 20, 0);
        grid.Add<LayoutGroup>(static group =>
            (group.Direction, group.Columns, group.CellSize, group.Align, group.Spacing, group.FitHeight) = (LayoutDirection.Grid, 2, ItemSize, TextAlign.Top, 20, true));
        foreach (var (type, picture, name, effect, points) in Items)
            AddItem(grid, type, picture, name, mode.Record.PaysForSpeed ? effect + points : effect);
        return grid.Add<BoostItemUI>();
    }

    protected override void OnStart() => Object.SetActive(IsAvailable());

    private static void AddItem(SceneObject grid, BoostType type, string picture, string name, string effect)
    {
        var holder = grid.Child(type.ToString());
        holder.Rect.Size = ItemSize;
        Paper.AddBox(holder, PaperColors.Lilac, 5).Radius = 36;
        var icon = holder.Child("icon").Add<Image>(image => (image.Sprite, image.KeepAspect) = (grid.World.Content.GetSprite($"pictures/rewards#{picture}"), true));
        icon.Rect.Place(new(0, 0.5f), new(56, 0), new(PictureSize));
        // The insets run left, bottom, right, top. The icon reaches from 14 to 98, so the text
        // starts at 102, and the name keeps 118 - 56 - 12 = 50 of the height.
        AddLine(holder, name, 38, PaperColors.Ink, TextAlign.Left).Rect.Fill(102, 56, 74, 12);
        AddLine(holder, effect, 32, PaperColors.Mauve, TextAlign.Left).Rect.Fill(102, 14, 30, 60);
        // Stays empty for boosts without a factor; BoostItem writes the others on start. It shares
        // the name's box but is set to the right.
        var factor = AddLine(holder, "", 38, PaperColors.Ink, TextAlign.Right);
        factor.Rect.Fill(102, 56, 74, 12);
        // The cup and the ring take the same corner. BoostItem shows the cup until the boost is
        // taken and the ring afterwards, so they don't appear together.
        var cup = Paper.Icon(holder, "cupSign", 48, PaperColors.Ink);
        cup.Rect.Place(Vector2.One, new(-38, -36), new(48));
        var ring = holder.Child("switch", static ring => ring.Add<RoundBox>(static box => (box.Color, box.Outline) = (PaperColors.Paper, new Outline(PaperColors.Ink, 4))));
        ring.Rect.Place(Vector2.One, new(-38, -36), new(44));
        // A child of the ring, so it can be seen only while the ring is, whatever BoostItem sets
        // on it.
        var mark = Paper.Icon(ring, "check", 40, PaperColors.Ink);
        mark.Rect.Place(new(0.5f), default, new(40));
        var item = holder.Add<BoostItem>(item =>
            (item.boostType, item.txtInfo, item.breakSign, item.switchSign, item.gInUse) = (type, factor, cup.Object, ring, mark.Object));
        holder.Add<Button>(button => button.OnClick.Add(item.OnBtnClick));
    }

    private static Text AddLine(SceneObject holder, string content, float size, Color color, TextAlign align)
    {
        var line = Paper.Text(holder, content, size, color, align);
        (line.FitBox, line.MinSize) = (true, 26);
        return line;
    }
}
