/*
 * Builds the panel that shows one goal in detail, and the rule tickets inside it. Build makes the
 * panel once, hidden and with empty texts, and hands its changeable parts to
 * ChallengeAchievementDetail, whose methods the buttons call. AddRule makes the tickets separately
 * and returns the height each one needs, because the panel's starting height has no room for
 * rules.
 */
using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Game.Modes.Challenge;

/// <summary>How a goal of the road looks when its stall comes near.</summary>
internal static class GoalPaper
{
    /// <summary>
    /// The seam stands 396 above the foot, which is 594 below the top at this height, while the
    /// rules start at 580. The height of the rules has to be added to the stall, or they run into
    /// the seam.
    /// </summary>
    public const float HeightWithoutRules = 990;

    private const float Width = 912;
    /// <summary>
    /// Serves as the spacing of the list and as part of the height that AddRule returns; the two
    /// must agree for the sum to fit.
    /// </summary>
    private const float RuleGap = 8;
    private const float Inside = 760;

    private static readonly Color Forbidden = Color.Parse("#FFC2C4");

    /// <summary>
    /// The tabs are made in this order. Sign is the name of a sprite on the challenge sheet, and
    /// Word is both the label and the name of the tab's object.
    /// </summary>
    private static readonly (GameMode Mode, string Sign, string Word)[] Ways =
    [
        (GameMode.FreePlay, "falling", "Falling"), (GameMode.FreePlayNoteUp, "rising", "Rising"),
        (GameMode.BounderFreePlay, "bounce", "Bounce"), (GameMode.FreePlayShottingGame, "shooting", "Shooting"),
    ];

    public static ChallengeAchievementDetail Build(SceneObject page)
    {
        var shade = Paper.Shade(page, 0.72f).Object;
        return shade.Add<ChallengeAchievementDetail>(detail =>
        {
            var stall = shade.Child("stall");
            stall.Rect.Place(new(0.5f), new(0, -10), new(Width, HeightWithoutRules));
            detail.stall = stall.Rect;
            stall.Add<ShowAnimation>(static show => (show.showAnimType, show.maxZoom, show.timeAnim) = (ShowAnimType.ZOOM_IN, 1.03f, 0.22f));
            Paper.Card(stall).Rect.Fill(0, 0, 0, 40);
            AddWindow(stall, detail);
            AddBody(stall, detail);
            // Comes after card and window because it hangs over them: it reaches 150 below the
            // stall's top, and the window begins at 100.
            AddAwning(stall);
            var close = Paper.RoundButton(stall, "close", detail.Close);
            close.Rect.Place(Vector2.One, new(-10, -50), new(146));
            shade.Add<BackKey>(key => key.Pressed = detail.Close);
            // Stays hidden until it is switched on; building it shows nothing.
            shade.SetActive(false);
        });
    }

    /// <summary>One ticket for each rule. Alternatives stand below each other on one; what the calendar forbids is red and says so.</summary>
    /// <returns>The height that it takes.</returns>
    public static float AddRule(SceneObject list, BaseAchievementFilter rule, DateTime now)
    {
        // The verdict and the line about today use the same moment, so they can't contradict each
        // other.
        var isPossible = rule.CanBeMetAt(now);
        var lines = rule.Description.Split('\n').ToList();
        if (!isPossible)
            lines.Add($"Not now: today is {now.DayOfWeek}, {now:HH:mm}.");
        var isEither = rule is OrFilter;
        // Alternatives stand wider apart to leave room for the "or" between them.
        var lineHeight = isEither ? 92 : 54;
        var ticket = list.Child("rule");
        // The first line is covered by the 104. Two alternatives make 104 + 92 = 196, while a
        // plain rule with the calendar's line added makes 104 + 54 = 158.
        ticket.Rect.Size = new(Inside, 104 + lineHeight * (lines.Count - 1));
        AddPaper(ticket, "line", Color.White);
        AddPaper(ticket, "lineFace", isPossible ? PaperColors.Glow : Forbidden);
        // Pinned to the left edge, so the negative right inset is the stub's width: 104.
        AddPaper(ticket, "stub", isPossible ? PaperColors.Amber : PaperColors.Rose).Rect.Stretch(Vector2.Zero, new(0, 1), right: -104);
        AddSign(ticket, isPossible ? "ring" : "cross", 56, PaperColors.Ink).Rect.Place(new(0, 0.5f), new(62, 0), new(56));
        for (var i = 0; i < lines.Count; i++)
        {
            var middle = new Vector2(38, ((lines.Count - 1) / 2f - i) * lineHeight);
            var text = Paper.Text(ticket, lines[i], 46, PaperColors.Ink);
            (text.FitBox, text.MinSize) = (true, 28);
            text.Rect.Place(new(0.5f), middle, new(Inside - 156, 60));
            // Half a line above this text, which is midway to the one before; the first line has
            // nothing above it to part from.
            if (isEither && i > 0)
                PromiseTicket.AddPerforation(ticket, middle + new Vector2(0, lineHeight / 2f), Inside - 180, PaperColors.Mauve, isUpright: false);
        }
        return ticket.Rect.Size.Y + RuleGap;
    }

    private static void AddWindow(SceneObject stall, ChallengeAchievementDetail detail)
    {
        var window = stall.Child("window");
        // Both heights count from the stall's top, from 100 down to 440, so the window keeps its
        // size when the stall grows.
        window.Rect.Stretch(new(0, 1), Vector2.One, 18, -440, 18, 100);
        window.Add<Image>(static ground => ground.Color = PaperColors.Glow);
        detail.imgIcon = window.Child("face").Add<Image>(static face => face.KeepAspect = true);
        detail.imgIcon.Rect.Place(new(0.3f, 0.5f), new(0, -16), new(250));
        var board = window.Child("difficulty");
        board.Rect.Place(new(0.68f, 0.5f), new(0, -20), new(300, 190));
        board.Transform.LocalAngle = -3;
        Paper.AddBox(board, PaperColors.Paper, 6).Radius = 36;
        detail.txtDifficulty = Paper.Text(board, "", 46, PaperColors.Ink);
        detail.txtDifficulty.Rect.Place(new(0.5f, 0), new(0, 46), new(260, 60));
        var fire = board.Child("flames");
        fire.Rect.Stretch(new(0, 0.42f), Vector2.One, 10, 0, 10, 12);
        fire.Add<LayoutGroup>(static row => (row.Align, row.Spacing) = (TextAlign.Center, 4));
        // The three flames exist from the start, in the order of the row, and the layout group
        // centres them.
        detail.flames = [.. Enumerable.Range(0, 3).Select(_ => AddSign(fire, "flame", 78, Color.White).Object)];
    }

    private static void AddBody(SceneObject stall, ChallengeAchievementDetail detail)
    {
        detail.txtTitle = Paper.Title(stall, "", 78);
        detail.txtTitle.FitBox = true;
        detail.txtTitle.Rect.Place(new(0.5f, 1), new(0, -510), new(Inside + 40, 110));
        detail.txtDescription = stall.Child("rules");
        // Has no height of its own: it marks the top from which the tickets stack downwards.
        detail.txtDescription.Rect.Place(new(0.5f, 1), new(0, -580), new(Inside, 0));
        detail.txtDescription.Add<LayoutGroup>(static list => (list.Direction, list.Align, list.Spacing) = (LayoutDirection.Vertical, TextAlign.Top, RuleGap));
        // From here on the parts are anchored to the stall's foot, unlike title and rules. When
        // the stall grows, they move down and open the space for the rules.
        Paper.Seam(stall).Rect.Place(new(0.5f, 0), new(0, 396), new(Inside + 40, 6));
        var ways = stall.Child("ways");
        ways.Rect.Place(new(0.5f, 0), new(0, 292), new(Width - 60, 160));
        ways.Add<LayoutGroup>(static row => (row.Align, row.Spacing) = (TextAlign.Center, 18));
        detail.tabs = [.. Ways.Select(way => AddWay(ways, detail, way.Mode, way.Sign, way.Word))];
        var play = Paper.Pill(stall, "PLAY", PillKind.Onward, detail.OnPlayButtonClicked);
        play.Rect.Place(new(0.5f, 0), new(0, 112), new(560, 168));
        detail.adsIcon = Paper.BreakSign(play).Object;
    }

    private static PlayWayTab AddWay(SceneObject row, ChallengeAchievementDetail detail, GameMode mode, string sign, string word)
    {
        var holder = row.Child(word);
        holder.Rect.Size = new(194, 160);
        // The tab gets its mode, its detail and its parts in here, since its Choose serves as the
        // click handler.
        return holder.Add<PlayWayTab>(tab =>
        {
            (tab.Mode, tab.Detail) = (mode, detail);
            tab.Face = holder.Add<RoundBox>(static box => (box.Radius, box.Outline) = (34, new Outline(PaperColors.Ink, 6)));
            tab.Sign = AddSign(holder, sign, 84, PaperColors.Paper);
            tab.Sign.Rect.Place(new(0.5f), new(0, 22), new(84));
            tab.Word = Paper.Text(holder, word, 36);
            tab.Word.Rect.Place(new(0.5f, 0), new(0, 32), new(186, 50));
            holder.Add<Button>(button => button.OnClick.Add(tab.Choose));
        });
    }

    private static void AddAwning(SceneObject stall)
    {
        // The white cloth goes first and the coloured stripes over it, both in the same place.
        foreach (var (name, color) in (ReadOnlySpan<(string, Color)>)[("awning12", Color.White), ("stripes12", PaperColors.Rose)])
        {
            var layer = stall.Child(name);
            layer.Rect.Stretch(new(0, 1), Vector2.One, -28, -150, -28, -6);
            layer.Add<Image>(image => (image.Sprite, image.Color) = (stall.World.Content.GetSprite($"{PromiseTicket.Signs}#{name}"), color));
        }
    }

    /// <summary>
    /// The name is used twice, for the child object and for the sprite on the ticket sheet. The
    /// part fills its ticket until the caller sets it otherwise.
    /// </summary>
    private static Image AddPaper(SceneObject ticket, string picture, Color color)
    {
        var part = ticket.Child(picture);
        part.Rect.Fill();
        return part.Add<Image>(image =>
            (image.Type, image.Color, image.Sprite) = (ImageType.NineParts, color, ticket.World.Content.GetSprite($"{Ticket.Pictures}#{picture}")));
    }

    /// <summary>
    /// The size is a square that the sprite fits into with its proportions kept. Where it stands is
    /// left to the caller or to the row's layout group.
    /// </summary>
    private static Image AddSign(SceneObject parent, string name, float size, Color color)
    {
        var holder = parent.Child(name);
        holder.Rect.Size = new(size);
        return holder.Add<Image>(image => (image.KeepAspect, image.Color, image.Sprite) = (true, color, parent.World.Content.GetSprite($"{PromiseTicket.Signs}#{name}")));
    }
}
