/*
 * Shows one rule of a challenge with its figures and whether it is kept. Build makes the papers
 * and lets SetRule write the lines; after that Show follows a running play, ShowEnd gives the
 * final verdict, and Tear rips the ticket in two. Show and Tear need a rule that is an
 * ILiveChallengeFilter, while ShowEnd takes any. The ticket remembers the figures and the verdict
 * it showed last, so repeated calls with the same state start no animation.
 */
using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Game.Modes.Challenge;

/// <summary>One promise of a challenge on a ticket: green while it holds, red while it doesn't. Alternatives share a ticket.</summary>
public sealed class PromiseTicket : Component
{
    public const string Signs = "pictures/challenge";

    private const float StubWidth = 104;
    private const float Border = 30;
    private const float TurnSeconds = 0.12f;

    /// <summary>Between a line and the edge of the next one.</summary>
    private const float EdgeSpace = 30;

    private static readonly (Color Stub, Color Face) Green = (Color.Parse("#2FC46B"), Color.Parse("#167D48"));
    private static readonly (Color Stub, Color Face) Red = (Color.Parse("#E8445A"), Color.Parse("#A61B33"));

    private BaseAchievementFilter rule = null!;
    private FigureFilter[] lines = [];
    /// <summary>
    /// What each line showed last, in step with lines and values. Negative infinity means nothing
    /// yet, and NaN means there is no figure to write.
    /// </summary>
    private float[] figures = [];
    private Text[] values = [];
    private SceneObject writing = null!;
    private Image face = null!;
    private Image stub = null!;
    private Image sign = null!;
    /// <summary>
    /// Null until the first verdict, which sets the colours without a turn.
    /// </summary>
    private bool? isKept;

    /// <summary>What stands on the ticket, line by line.</summary>
    public IEnumerable<string> Lines => lines.Zip(values, static (line, value) => value.Content.Length == 0 ? line.LiveRule : $"{line.LiveRule}: {value.Content}");

    public bool IsKept => isKept == true;

    /// <param name="isFlat">Rule and value stand side by side instead of below each other.</param>
    /// <param name="isOver">Nobody has to read it at a glance any more: the rule is a sentence.</param>
    public static PromiseTicket Build(SceneObject parent, BaseAchievementFilter rule, Vector2 place, Vector2 size, bool isFlat, bool isOver = false)
    {
        var holder = parent.Child("promise");
        holder.Rect.Place(new(0.5f), place, size);
        return holder.Add<PromiseTicket>(ticket =>
        {
            AddPaper(holder, "line");
            ticket.face = AddPaper(holder, "lineFace");
            ticket.stub = AddPaper(holder, "stub");
            ticket.stub.Rect.Stretch(Vector2.Zero, new(0, 1), right: -StubWidth);
            ticket.sign = holder.Child("sign").Add<Image>(static image => image.Color = PaperColors.Ink);
            // Low tickets get a smaller sign: 64 at a height of 136, but 56 at a height of 80.
            ticket.sign.Rect.Place(new(0, 0.5f), new(62, 0), new(Math.Min(64, size.Y - 24)));
            ticket.SetRule(rule, size, isFlat, isOver);
        });
    }

    /// <summary>Shows how a running play stands with a rule that is watched. Only what has changed moves.</summary>
    public void Show(MatchRecorder play)
    {
        ShowFigures(play);
        // Throws for a rule that isn't live; such a rule can only go through ShowEnd.
        var live = (ILiveChallengeFilter)rule;
        Mark(live.IsKept(play), live.IsBroke(play));
    }

    /// <summary>Shows how a play has ended.</summary>
    public void ShowEnd(MatchRecorder play)
    {
        ShowFigures(play);
        // Judged by the rule's full match instead of its live state. An ended play leaves nothing
        // open, so what isn't met gets the cross and never the ring.
        var isMet = rule.Match(new MatchRecordPayload(play));
        Mark(isMet, isBroken: !isMet);
    }

    /// <summary>A dotted line between two ways to keep one promise, with "or" in its middle.</summary>
    /// <param name="middle">From the middle of the parent.</param>
    public static void AddPerforation(SceneObject parent, Vector2 middle, float length, Color color, bool isUpright)
    {
        var word = Paper.Text(parent, "or", 32, color);
        word.Rect.Place(new(0.5f), middle, new(60, 44));
        // The word takes 60 out of a lying line and 40 out of an upright one. A lying line of 580
        // leaves 260 on either side.
        var half = (length - (isUpright ? 40 : 60)) / 2;
        var way = isUpright ? Vector2.UnitY : Vector2.UnitX;
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
        {
            // The seam is cut to length by its fill, not squeezed, so the dots keep their size.
            var seam = Paper.Seam(parent);
            (seam.Type, seam.FillAmount, seam.Color) = (ImageType.Filled, half / seam.Sprite!.Width, color.WithAlpha(0.6f));
            // With the pivot at its start, a seam is placed by where it begins and turns around
            // that point. For a length of 580 the halves begin at -290 and at 30.
            seam.Rect.Pivot = new(0, 0.5f);
            seam.Rect.Place(new(0.5f), middle + way * (side < 0 ? -length / 2 : length / 2 - half), seam.Rect.Size);
            seam.Transform.LocalAngle = isUpright ? 90 : 0;
        }
    }

    /// <summary>The promise that broke the play: its ticket is torn, and the figure comes off with the smaller piece.</summary>
    public void Tear(MatchRecorder play)
    {
        // Brings figures, sign and colours up to date first, since the values move to the torn
        // piece as they are.
        Show(play);
        var size = Object.Rect.Size;
        var (left, right) = (MakePiece("tornLeft"), MakePiece("tornRight"));
        left.Rect.Stretch(Vector2.Zero, Vector2.One, right: 172);
        right.Rect.Place(new(1, 0.5f), new(-92, -14), new(210, size.Y));
        right.Transform.LocalAngle = -9;
        // The first child is the outline paper that Build adds before anything else. It must be
        // hidden before the sibling indices below change, or index 0 would mean another part.
        foreach (var part in (ReadOnlySpan<SceneObject>)[face.Object, Object.Children[0]])
            part.SetActive(false);
        // The pieces were added last and would cover everything; moved to the front of the order,
        // they lie behind stub, sign and writing.
        left.SiblingIndex = 0;
        right.SiblingIndex = 1;
        // Ends the rule's text 200 before the right edge, clear of the piece that comes off.
        writing.Rect.Fill(StubWidth, 0, 200, 0);
        for (var i = 0; i < values.Length; i++)
        {
            values[i].Object.SetParent(right);
            values[i].Align = TextAlign.Center;
            // Values that stood side by side are now stacked, the first on top: of two, it takes
            // the upper half.
            values[i].Rect.Stretch(new(0, 1 - (i + 1f) / values.Length), new(1, 1 - (float)i / values.Length), 30, 0, 20, 0);
        }
    }

    /// <summary>
    /// A rule that isn't live has no lines, which makes SetRule write its description instead.
    /// </summary>
    private static FigureFilter[] LinesOf(BaseAchievementFilter rule) => rule is ILiveChallengeFilter live ? [.. live.Lines] : [];

    private SceneObject MakePiece(string picture)
    {
        var piece = Object.Child(picture);
        AddPaper(piece, picture);
        AddPaper(piece, picture + "Face").Color = Red.Face;
        return piece;
    }

    private static Image AddPaper(SceneObject holder, string picture)
    {
        var part = holder.Child(picture);
        part.Rect.Fill();
        return part.Add<Image>(image => (image.Type, image.Sprite) = (ImageType.NineParts, holder.World.Content.GetSprite($"{Ticket.Pictures}#{picture}")));
    }

    private void SetRule(BaseAchievementFilter newRule, Vector2 size, bool isFlat, bool isOver)
    {
        rule = newRule;
        lines = LinesOf(newRule);
        figures = [.. lines.Select(static _ => float.NegativeInfinity)];
        values = new Text[lines.Length];
        writing = Object.Child("writing");
        writing.Rect.Fill(StubWidth, 0, Border, 0);
        // Without lines there are no figures to follow: ShowFigures loops over nothing, and only
        // sign and colours can still change.
        if (lines.Length == 0)
        {
            AddText(writing, newRule.Description, 48, TextAlign.Left).Rect.Fill(16, 14, 0, 14);
            return;
        }
        for (var i = 0; i < lines.Length; i++)
        {
            var part = writing.Child("line");
            // Lines share the width equally as columns. Inner edges keep 30 free, which leaves
            // room for the "or" between alternatives.
            part.Rect.Stretch(new((float)i / lines.Length, 0), new((i + 1f) / lines.Length, 1), i == 0 ? 8 : EdgeSpace, 14, i == lines.Length - 1 ? 0 : EdgeSpace, 14);
            var words = isOver ? lines[i].Description : lines[i].HasFigure ? lines[i].LiveRule + ":" : lines[i].LiveRule;
            // Side by side needs the full width or a low ticket. Two lines on a ticket of 136 are
            // therefore set high even when flat is asked for, but at 92.5 they go flat in the
            // smaller type.
            values[i] = isFlat && (lines.Length == 1 || size.Y < 100) ? AddFlat(part, lines[i], words, size.Y > 100 ? 54 : 42) : AddHigh(part, words);
        }
        if (newRule is OrFilter either)
            AddEdges(either, size - new Vector2(StubWidth + Border, 24));
    }

    /// <summary>Parts the alternatives on the ticket.</summary>
    private void AddEdges(OrFilter either, Vector2 size)
    {
        var linesBefore = 0;
        // The last alternative has no edge after it.
        foreach (var way in either.orCollection.SkipLast(1))
        {
            linesBefore += LinesOf(way).Length;
            // The edge falls where the lines of the ways so far end, measured from the middle. Two
            // ways of one line each give 1/2 - 0.5 = 0, the very middle; one line out of three
            // gives -1/6 of the width.
            AddPerforation(writing, new(size.X * ((float)linesBefore / lines.Length - 0.5f), 0), size.Y, PaperColors.Paper, isUpright: true);
        }
    }

    private static Text AddFlat(SceneObject part, FigureFilter line, string words, float size)
    {
        // Words end at 64% and the value starts at 68%, so they can't meet. A line without a
        // figure may use the whole width.
        AddText(part, words, size, TextAlign.Left).Rect.Stretch(Vector2.Zero, new(line.HasFigure ? 0.64f : 1, 1), 8);
        var value = AddText(part, "", size * 1.25f, TextAlign.Right);
        value.Rect.Stretch(new(0.68f, 0), Vector2.One, right: 12);
        return value;
    }

    private static Text AddHigh(SceneObject part, string words)
    {
        AddText(part, words, 36, TextAlign.Center).Rect.Stretch(new(0, 0.52f), Vector2.One);
        var value = AddText(part, "", 56, TextAlign.Center);
        value.Rect.Stretch(Vector2.Zero, new(1, 0.58f));
        return value;
    }

    private static Text AddText(SceneObject part, string content, float size, TextAlign align)
    {
        var text = Paper.Text(part, content, size, align: align);
        (text.FitBox, text.MinSize) = (true, 20);
        return text;
    }

    private void ShowFigures(MatchRecorder play)
    {
        for (var i = 0; i < lines.Length; i++)
            ShowFigure(i, lines[i].GetFigure(play));
    }

    private void ShowFigure(int index, float figure)
    {
        // Equals and not ==, because NaN equals itself only this way.
        if (figures[index].Equals(figure))
            return;
        // Has to be read before the new figure overwrites the marker.
        var isFirst = float.IsNegativeInfinity(figures[index]);
        figures[index] = figure;
        // The text stays as it was, but the NaN is remembered.
        if (float.IsNaN(figure))
            return;
        // Counts are cut to whole numbers, not rounded: 1234.9 is written as 1234 with its
        // thousands grouped.
        if (lines[index] is CountFilter)
            values[index].SetText($"{(int)figure:#,##0}");
        else
            values[index].Content = lines[index].Write(figure);
        if (isFirst)
            return;
        values[index].Transform.LocalScale = new(1.25f);
        values[index].Transform.ScaleTo(1, TurnSeconds);
    }

    private void Mark(bool keeps, bool isBroken)
    {
        // Set before the early return, because a rule can go from open to broken while it is
        // unkept both times: the ring must still become a cross.
        sign.Sprite = World.Content.GetSprite(keeps ? $"{Signs}#check" : isBroken ? $"{Signs}#cross" : $"{Signs}#ring");
        if (isKept == keeps)
            return;
        var isTurned = isKept != null;
        isKept = keeps;
        (stub.Color, face.Color) = keeps ? Green : Red;
        if (!isTurned)
            return;
        // Squashed to a tenth of its height and let grow again, the ticket seems to flip over to
        // its new colour.
        Transform.LocalScale = new(1, 0.1f, 1);
        Transform.ScaleTo(1, TurnSeconds);
    }
}
