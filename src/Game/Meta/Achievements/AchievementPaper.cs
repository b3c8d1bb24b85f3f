/*
 * Builds the widgets of both kinds of ticket and keeps no state beyond its measures. BuildRow
 * makes one empty template; AchievementListController takes rows made from it, and
 * AchievementItemController.Show fills them again whenever they are reused. AddNews instead builds
 * one finished ticket for each announced achievement and starts its movement at once. The small
 * helpers below hang pictures and texts on a ticket and hand them to the controller's fields,
 * which must all be set before its Show runs.
 */
using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Game.Meta.Achievements;

/// <summary>How achievements look: a ticket in the list, and a smaller one when they are announced.</summary>
internal static class AchievementPaper
{
    /// <summary>What must be loaded before tickets can be shown without a wait.</summary>
    public static readonly string[] Pictures = [Ticket.Pictures, BaseAchievement.Badges, Bulbs.Pictures, "pictures/challenge"];

    /// <summary>
    /// Leaves 18 units around a ticket of 264, which is 9 above and 9 below.
    /// </summary>
    public const float RowHeight = 282;

    /// <summary>With bulbs around it.</summary>
    public const float NewRowHeight = 342;

    private const float RowWidth = 1080;

    /// <summary>Has room for a title, two lines and a count.</summary>
    private const float TicketHeight = 264;

    /// <summary>
    /// The texts stay empty here, because a row gets its achievement only when the list shows it.
    /// </summary>
    public static SceneObject BuildRow(Action openFreePlay) => World.Current.Scenes.BuildTemplate(() =>
    {
        var holder = new SceneObject("achievement", isWidget: true);
        var bulbs = holder.Child("now");
        bulbs.Rect.Place(new(0.5f), Vector2.Zero, new(RowWidth - 16, NewRowHeight - 14));
        BulbFrame.AddTo(bulbs);
        var ticket = holder.Child("ticket");
        // Anchored to the middle with half the height on either side, so the ticket stays 264 high
        // in both kinds of row: a row of 342 leaves 39 above and below, where the bulbs find room.
        ticket.Rect.Stretch(new(0, 0.5f), new(1, 0.5f), 22, -TicketHeight / 2, 22, -TicketHeight / 2);
        holder.Add<AchievementItemController>(row =>
        {
            row.bulbs = bulbs;
            row.openFreePlay.Add(openFreePlay);
            row.paper = Ticket.AddTo(ticket);
            AddPictures(ticket, row);
            AddWords(ticket, row);
            row.txtReward = AddStubText(ticket);
            ticket.Add<Button>(button => button.OnClick.Add(row.OnClick)).Sound = ButtonSoundType.se_bt_ok;
        });
        return holder;
    });

    /// <summary>Adds the ticket that announces an achievement. Many stand closer, and side by side.</summary>
    public static void AddNews(SceneObject container, IAchievement achievement, int place, int count)
    {
        // One or two tickets are large, three are small in one column, and four or more are small
        // in two columns.
        var (isSmall, columns) = (count >= 3, count >= 4 ? 2 : 1);
        var size = new Vector2(columns == 1 ? 984 : 504, isSmall ? 88 : 150);
        var (row, column) = Math.DivRem(place, columns);
        // Counts from the bottom, so the first ticket stands highest. With 5 tickets, place 2 is
        // row 1, column 0: rowsBelow is 4 / 2 - 1 = 1, which puts its centre at x = -0.5 * 516 =
        // -258 and y = 1.5 * 98 = 147.
        var rowsBelow = (count - 1) / columns - row;
        var holder = container.Child("news");
        holder.Rect.Place(new(0.5f, 0), new(columns == 1 ? 0 : (column - 0.5f) * (size.X + 12), (rowsBelow + 0.5f) * (size.Y + 10)), size);
        holder.Transform.LocalAngle = place % 2 == 0 ? 1 : -1;
        Ticket.AddSmallTo(holder);
        holder.Add<AchievementNotificationItemController>(item =>
        {
            var badge = isSmall ? new Vector2(75, 92) : new Vector2(126, 154);
            item.icon = AddPicture(holder, new(72, 0), badge);
            item.txtTitle = Paper.Text(holder, "", isSmall ? 38 : 46, PaperColors.Ink, TextAlign.Left);
            (item.txtTitle.FitBox, item.txtTitle.MinSize) = (true, 26);
            var left = Ticket.SmallBadgeWidth + 26;
            item.txtTitle.Rect.Fill(left, isSmall ? 12 : 66, isSmall ? 24 : 150, 16);
            // Small tickets leave txtContent and secondaryIcon null, and the item's Show checks
            // for that.
            if (!isSmall)
            {
                item.txtContent = Paper.Text(holder, "", 34, PaperColors.Mauve, TextAlign.Left);
                (item.txtContent.FitBox, item.txtContent.MinSize) = (true, 26);
                item.txtContent.Rect.Fill(left, 20, 150, 76);
                item.secondaryIcon = AddPicture(holder, new(size.X - 84, 0), new(104));
            }
            // Comes last, since Show takes the present position as the place of rest to slide to,
            // and fills the fields set above.
            item.Show(achievement, place);
        });
    }

    private static void AddPictures(SceneObject ticket, AchievementItemController row)
    {
        row.icon = AddPicture(ticket, new(118, -2), new(186, 226));
        row.secondaryIcon = AddPicture(ticket, new(66, -56), new(92));
        var padlock = AddPicture(ticket, new(184, -58), new(78, 95));
        padlock.Sprite = ticket.World.Content.GetSprite("pictures/challenge#padlock");
        row.locked = padlock.Object;
    }

    private static Image AddPicture(SceneObject ticket, Vector2 place, Vector2 size)
    {
        var holder = ticket.Child("picture");
        holder.Rect.Place(new(0, 0.5f), place, size);
        return holder.Add<Image>(static picture => picture.KeepAspect = true);
    }

    private static void AddWords(SceneObject ticket, AchievementItemController row)
    {
        var words = ticket.Child("words");
        // The right inset of 50 is that of a ticket without a stub. AchievementItemController.Show
        // widens it when there is a reward, through the words field.
        words.Rect.Fill(Ticket.BadgeWidth + 40, 20, 50, 20);
        words.Add<LayoutGroup>(static group => (group.Direction, group.Align, group.FillAcross, group.Spacing) = (LayoutDirection.Vertical, TextAlign.Left, true, 2));
        row.words = words.Rect;
        row.txtTitle = AddLine(words, 46, PaperColors.Ink);
        row.txtContent = AddLine(words, 36, PaperColors.Violet);
        row.progressContainer = words.Child("progress", line =>
        {
            line.Rect.Size = new(400, 50);
            var track = line.Child("track");
            // Of the line's 400 units the track takes 230. The count gets the last 160, which
            // leaves a gap of 10.
            track.Rect.Stretch(new(0, 0.5f), new(1, 0.5f), 0, -16, 170, -16);
            track.Add<RoundBox>(static box => box.Color = PaperColors.Panel);
            row.progress = track.Child("bar").Add<Image>(static bar => (bar.Sprite, bar.Type, bar.Color) =
                (World.Current.Content.GetSprite("pictures/play#share"), ImageType.Filled, PaperColors.Amber));
            row.progress.Rect.Fill(3, 3, 3, 3);
            row.txtProgressDetail = Paper.Text(line, "", 38, PaperColors.Ink, TextAlign.Right);
            row.txtProgressDetail.Rect.Stretch(new(1, 0), Vector2.One, left: -160);
        });
    }

    private static Text AddLine(SceneObject words, float size, Color color)
    {
        var line = Paper.Text(words, "", size, color, TextAlign.Left);
        (line.Wrap, line.SetsRect) = (true, true);
        return line;
    }

    private static Text AddStubText(SceneObject ticket)
    {
        var text = Paper.Text(ticket, "", 38, PaperColors.Ink);
        (text.Wrap, text.FitBox, text.MinSize) = (true, true, 32);
        // Measured from the right edge, so the text keeps to the stub: it starts 10 inside the
        // stub's left edge and ends 26 before the ticket's right one.
        text.Rect.Stretch(new(1, 0), Vector2.One, 10 - Ticket.StubWidth, 26, 26, 26);
        return text;
    }
}
