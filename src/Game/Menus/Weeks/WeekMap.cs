/*
 * Builds the scrolling strip of week coins and leaves its behaviour to WeekProgressionUI. Build
 * makes the strip and hands it to that component, whose LoadWeekProgression calls AddWeek for each
 * week; AddWeek makes the cell and FillCoin the parts of its coin. Nothing is kept here: the parts
 * live on in the fields of WeekProgressionItem, which uses them without null checks, so each has
 * to be set.
 */
using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Game.Menus.Weeks;

/// <summary>How the map of the weeks looks.</summary>
internal static class WeekMap
{
    public const float Height = 226;

    private const float Width = 1036;

    /// <summary>Distance from week to week.</summary>
    private const float Step = 300;
    private const float CoinSize = 124;

    /// <summary>Height of the coins' middle above the lower edge.</summary>
    private const float CoinY = 140;

    /// <param name="news">Given, the map only tells: it begins as it was before this, and no week can be pressed.</param>
    public static WeekProgressionUI Build(SceneObject parent, float y, ClearedWeek? news = null)
    {
        WeekProgressionUI map = null!;
        parent.Child("map", holder =>
        {
            holder.Rect.Place(new(0.5f, 0), new(0, y), new(Width, Height));
            var content = holder.Child("content");
            content.Rect.Stretch(Vector2.Zero, new Vector2(0, 1));
            content.Rect.Pivot = new Vector2(0, 0.5f);
            // The strip is at least as wide as the map, so that few weeks can stand in its middle:
            // three need 900 and get 1036, four get 1200 and scroll.
            content.Rect.SizeDelta = new Vector2(Math.Max(Width, Step * LevelController.ins!.weeksInfo.Count), 0);
            var scroll = holder.Add<ScrollView>(view => (view.ContentRect, view.Horizontal, view.Vertical) = (content.Rect, true, false));
            // Set inside Add, as OnCreate already reads scrollRect and IsForChoice to build the
            // weeks.
            map = holder.Add<WeekProgressionUI>(made => (made.scrollRect, made.News, made.IsForChoice) = (scroll, news, news == null));
        });
        return map;
    }

    /// <summary>Adds the coin of a week; few weeks stand in the middle.</summary>
    /// <param name="onClick">Without it the week lies flat on the map.</param>
    public static WeekProgressionItem AddWeek(SceneObject content, int place, int count, Action? onClick)
    {
        var holder = content.Child("week");
        // Offsets count from the middle of the strip: three weeks stand at -300, 0 and 300, two at
        // -150 and 150.
        holder.Rect.Place(new Vector2(0.5f, 0), new Vector2((place - (count - 1) / 2f) * Step, Height / 2), new Vector2(Step - 20, Height));
        return holder.Add<WeekProgressionItem>(item =>
        {
            item.lineHolder = holder.Child("ways");
            // The offset is the same in each week, so the distance between two week objects, which
            // DrawLine measures, also leads from coin to coin.
            item.lineHolder.Rect.Place(new Vector2(0.5f, 0), new Vector2(0, CoinY), Vector2.Zero);
            item.container = holder.Child("coin", coin => FillCoin(coin, item, isFlat: onClick == null));
            if (onClick != null)
                holder.Add<Button>(button => button.Clicked += onClick);
        });
    }

    private static void FillCoin(SceneObject coin, WeekProgressionItem item, bool isFlat)
    {
        coin.Rect.Place(new(0.5f, 0), new(0, CoinY), new(CoinSize));
        // A flat week gets this object too, only without a ring, since SetWeekSelected switches it
        // on and off in either case.
        item.border = coin.Child("border");
        item.border.Rect.Fill(-14, -14, -14, -14);
        var face = coin.Child("face");
        face.Rect.Fill();
        if (isFlat)
        {
            face.Add<RoundBox>(static ground => ground.Color = PaperColors.Panel);
        }
        else
        {
            item.border.Add<RoundBox>(static ring => ring.Color = PaperColors.Amber);
            Paper.AddBox(face, PaperColors.Lilac, 6);
        }
        item.weekIcon = face.Child("icon").Add<Image>(static icon => icon.KeepAspect = true);
        item.weekIcon.Rect.Fill(12, 12, 12, 12);
        item.lockIcon = Paper.Icon(coin, "lock", 70);
        item.lockIcon.Rect.Place(new(1, 0), new(-10, 16), new(70));
        item.clearIcon = Paper.Icon(coin, "rosette", 80);
        item.clearIcon.Rect.Place(new(1, 1), new(-10, -20), new(80));
        item.weekName = Paper.Text(coin, "", 34);
        item.weekName.Rect.Place(new(0.5f, 0), new(0, -38), new(Step - 20, 48));
        item.weekName.Block.Outline = new Outline(PaperColors.Ink, 4);
    }
}
