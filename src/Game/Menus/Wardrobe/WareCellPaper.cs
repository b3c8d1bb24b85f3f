using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Game.Menus.Wardrobe;

/// <summary>How a ware looks on the shelf.</summary>
public static class WareCellPaper
{
    public static readonly Vector2 Size = new(192, 282);

    /// <summary>A card with the icon, and below it what the ware costs or that it is in use.</summary>
    public static WareCell Build(SceneObject parent)
    {
        var (cell, sheet) = Begin<WareCell>(parent, Size);
        cell.image.Rect.Place(new(0.5f, 1), new(0, -112), new(150));
        cell.gLock = AddLock(sheet, new(1, 0), new(-44, 108));
        cell.gInUse = AddMark(sheet, "check", PaperColors.Mauve, "in use", 34).Mark;
        (cell.gPrice, cell.priceText) = AddMark(sheet, "coin", Color.White, "", 42);
        cell.gFree = AddMark(sheet, "cupSign", PaperColors.Ink, "FREE", 36).Mark;
        cell.gEvent = AddMark(sheet, "pennant", PaperColors.Ink, "EVENT", 32).Mark;
        return cell;
    }

    /// <summary>The card that rises when it is chosen; what is on it is up to the caller.</summary>
    /// <param name="roomBelow">For what hangs over the lower edge.</param>
    public static (T Cell, SceneObject Sheet) Begin<T>(SceneObject parent, Vector2 size, float roomBelow = 0) where T : WareCell, new()
    {
        var holder = parent.Child("cell");
        holder.Rect.Size = size + new Vector2(0, roomBelow + 30);
        var sheet = holder.Child("sheet");
        sheet.Rect.Pivot = new(0.5f, 0);
        sheet.Rect.Place(new(0.5f, 0), Vector2.Zero, size);
        var paper = Paper.AddBox(sheet, PaperColors.Paper, Paper.ThinInk);
        paper.Radius = 38;
        var icon = sheet.Child("icon").Add<Image>(static image => image.KeepAspect = true);
        var cell = holder.Add<T>();
        (cell.sheet, cell.paper, cell.image, cell.stand) = (sheet.Rect, paper, icon, roomBelow);
        holder.Add<Button>(button => button.OnClick.Add(cell.OnClick));
        return (cell, sheet);
    }

    /// <summary>The fine line between the two texts of a card.</summary>
    public static UiRect AddRule(SceneObject sheet)
    {
        var rule = sheet.Child("rule");
        rule.Add<Image>(static line => line.Color = PaperColors.Mauve.WithAlpha(0.4f));
        return rule.Rect;
    }

    public static SceneObject AddLock(SceneObject sheet, Vector2 anchor, Vector2 place)
    {
        var icon = Paper.Icon(sheet, "lock", 72);
        icon.Rect.Place(anchor, place, new(72));
        return icon.Object;
    }

    /// <summary>A disc with a sign on the lower edge.</summary>
    public static SceneObject AddBadge(SceneObject sheet, string icon, Color face)
    {
        var badge = sheet.Child(icon);
        badge.Rect.Place(new(0.5f, 0), new(0, 10), new(84));
        Paper.AddBox(badge, face, Paper.ThinInk);
        Paper.Icon(badge, icon, 48, icon == "lock" ? Color.White : PaperColors.Ink).Rect.Place(new(0.5f), Vector2.Zero, new(48));
        return badge;
    }

    private static (SceneObject Mark, Text Text) AddMark(SceneObject sheet, string icon, Color color, string word, float size)
    {
        var mark = sheet.Child(icon);
        mark.Rect.Stretch(Vector2.Zero, new(1, 0), 10, 14, 10, -74);
        mark.Add<LayoutGroup>(static group => (group.Align, group.Spacing) = (TextAlign.Center, 5));
        Paper.Icon(mark, icon, 40, color);
        var text = Paper.Text(mark, word, size, icon == "check" ? PaperColors.Mauve : PaperColors.Ink);
        text.SetsRect = true;
        return (mark, text);
    }
}
