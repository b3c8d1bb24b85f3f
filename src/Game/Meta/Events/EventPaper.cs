/*
 * Builds the rows of the event's road in code, while EventController decides which rows there are.
 * AddWeek and AddRewards both go through AddRow, which makes the shared ropes, frame, card and
 * seal and lets a callback put its own parts on the card. The parts are kept in the row's
 * WeekEventItem and its texts start empty, so callers follow with SetData. Rows must be added from
 * the first week on, because each new one goes on top.
 */
using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Game.Meta.Events;

/// <summary>How the road through an event looks.</summary>
internal static class EventPaper
{
    /// <summary>
    /// The ropes are cut to this length, so rows standing further apart would no longer be joined.
    /// </summary>
    public const float Gap = 41;

    private static readonly Vector2 WeekSize = new(1000, 232);

    /// <summary>The frame of those that can be taken leaves room for a name of two lines.</summary>
    private static readonly Vector2 RewardSize = new(800, 236);

    private static readonly Color Rope = Color.Parse("#A9672F");

    /// <summary>Adds a week above all that stand there.</summary>
    public static WeekEventItem AddWeek(SceneObject list) => AddRow(list, WeekSize, static (row, item) =>
    {
        item.txtName = Paper.Text(row, "", 56, PaperColors.Ink, TextAlign.Left);
        (item.txtName.Font, item.txtName.FitBox) = (Fonts.Title, true);
        // Reaches from 66 to 406 across the row; the discs of the tracks begin at 439, so a wider
        // name would run into them.
        item.txtName.Rect.Place(new(0, 0.5f), new(236, 38), new(340, 76));
        var pill = row.Child("difficulty");
        pill.Rect.Place(new(0, 0.5f), new(174, -42), new(216, 64));
        pill.Add<RoundBox>(static box => box.Color = PaperColors.Violet);
        item.txtHardMode = Paper.Text(pill, "", 36);
        item.txtHardMode.Rect.Fill();
        // Two lines, as each week in EventCatalogue names two songs; a third song would need a
        // line of its own.
        item.listTxtTrackName = [AddTrack(row, 38), AddTrack(row, -42)];
    });

    /// <summary>Adds a place for prizes above all that stand there.</summary>
    public static WeekEventItem AddRewards(SceneObject list) => AddRow(list, RewardSize, AddHolder);

    public static void AddReward(SceneObject holder, EventReward reward)
    {
        var prize = holder.Child(reward.rewardId);
        // Only the size is set, as the holder's LayoutGroup places the prizes. Two of them with
        // the spacing take 350 + 36 + 350 = 736 of a row 800 wide; a third would not fit.
        prize.Rect.Size = new(350, 170);
        var icon = prize.Child("icon");
        icon.Rect.Place(new(0, 0.5f), new(75, 0), new(150));
        icon.Add<Image>(picture => (picture.Sprite, picture.KeepAspect) = (reward.rewardIcon, true));
        // Any other type reads as the player's character, just as EventController.MakeReward
        // unlocks it; a new type needs an arm in both.
        var word = reward.rewardType switch
        {
            EventRewardType.GirlFriend => "Companion",
            EventRewardType.OpponentCharacter => "Opponent",
            EventRewardType.ArrowTheme => "Notes",
            _ => "Player",
        };
        var name = Paper.Text(prize, reward.rewardName, 46, PaperColors.Ink, TextAlign.Left);
        (name.Wrap, name.FitBox, name.MinSize) = (true, true, 34);
        name.Rect.Place(new(1, 0.5f), new(-92, 30), new(184, 96));
        Paper.Text(prize, word, 32, PaperColors.Ink, TextAlign.Left).Rect.Place(new(1, 0.5f), new(-92, -42), new(184, 46));
    }

    public static Sprite FindDisc(Song song)
    {
        // Asks whether the song has a disc of its own first, so one without still shows the plain
        // disc.
        var own = "pictures/discs#" + song.id;
        return World.Current.Content.GetSprite(World.Current.Content.Exists(own) ? own : "pictures/discs#plain");
    }

    private static WeekEventItem AddRow(SceneObject list, Vector2 size, Action<SceneObject, WeekEventItem> addParts)
    {
        var row = list.Child("row");
        row.Rect.Size = size;
        // Puts the row before those already there. Weeks 0 and 1 with their prizes end up, from
        // the top, as prizes 1, week 1, prizes 0, week 0.
        row.SiblingIndex = 0;
        return row.Add<WeekEventItem>(item =>
        {
            item.gNext = row.Child("ropes", ropes =>
            {
                ropes.Rect.Fill();
                AddRope(ropes, -240);
                AddRope(ropes, 240);
            });
            item.gGlow = row.Child("now", frame =>
            {
                frame.Rect.Place(new(0.5f), Vector2.Zero, size);
                BulbFrame.AddTo(frame, radius: 56);
            });
            // Comes after the ropes and the frame so that the card lies over them, and before the
            // parts that are to be seen on it.
            item.face = Paper.Card(row);
            item.face.Rect.Fill();
            addParts(row, item);
            item.gFinished = AddCheck(row);
        });
    }

    private static void AddHolder(SceneObject row, WeekEventItem item)
    {
        item.tRewardHolder = row.Child("prizes");
        item.tRewardHolder.Rect.Fill(20, 0, 20, 0);
        item.tRewardHolder.Add<LayoutGroup>(static group => (group.Align, group.Spacing) = (TextAlign.Center, 36));
    }

    private static Text AddTrack(SceneObject row, float y)
    {
        var track = Paper.Text(row, "", 40, PaperColors.Ink, TextAlign.Left);
        track.FitBox = true;
        track.Rect.Place(new(1, 0.5f), new(-268, y), new(440, 60));
        var disc = track.Object.Child("disc");
        disc.Rect.Place(new(0, 0.5f), new(-42, 0), new(62));
        disc.Add<Image>();
        return track;
    }

    private static void AddRope(SceneObject ropes, float x)
    {
        var rope = ropes.Child("rope");
        // Centred 20.5 above the row's top edge and 45 long, it runs from -2 to 43 and so tucks 2
        // under the paper at both ends of the gap.
        rope.Rect.Place(new(0.5f, 1), new(x, Gap / 2), new(18, Gap + 4));
        rope.Add<RoundBox>(static box => (box.Color, box.Radius, box.Outline) = (Rope, 2, new Outline(PaperColors.Ink, 4)));
    }

    private static SceneObject AddCheck(SceneObject row)
    {
        var seal = row.Child("finished");
        // Hangs 34 below the row's lower edge, which still fits in the gap of 41.
        seal.Rect.Place(new(1, 0), new(-60, 24), new(116));
        Paper.AddBox(seal, PaperColors.Teal, 8);
        Paper.Icon(seal, "check", 66, PaperColors.Ink).Rect.Place(new(0.5f), Vector2.Zero, new(66));
        return seal;
    }
}
