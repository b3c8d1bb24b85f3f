using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Game.Modes.Challenge;

/// <summary>One promise of a challenge on a ticket: green while it holds, red while it doesn't. Alternatives share a ticket.</summary>
public sealed class PromiseTicket : Component
{
    public const string Signs = "pictures/challenge";

    private const float StubWidth = 104;
    private const float TurnSeconds = 0.12f;

    private static readonly (Color Stub, Color Face) Green = (Color.Parse("#2FC46B"), Color.Parse("#167D48"));
    private static readonly (Color Stub, Color Face) Red = (Color.Parse("#E8445A"), Color.Parse("#A61B33"));

    private ILiveChallengeFilter rule = null!;
    private FigureFilter[] lines = [];
    private float[] figures = [];
    private Text[] values = [];
    private Image face = null!;
    private Image stub = null!;
    private Image sign = null!;
    private bool? isKept;

    /// <summary>What stands on the ticket, line by line.</summary>
    public IEnumerable<string> Lines => lines.Zip(values, static (line, value) => value.Content.Length == 0 ? line.LiveRule : $"{line.LiveRule}: {value.Content}");

    public bool IsKept => isKept == true;

    /// <param name="isFlat">Rule and value stand side by side instead of below each other.</param>
    public static PromiseTicket Build(SceneObject parent, ILiveChallengeFilter rule, Vector2 place, Vector2 size, bool isFlat)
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
            ticket.sign.Rect.Place(new(0, 0.5f), new(62, 0), new(Math.Min(64, size.Y - 24)));
            ticket.SetRule(rule, size, isFlat);
        });
    }

    /// <summary>Shows how a play stands. Only what has changed moves.</summary>
    public void Show(MatchRecorder play)
    {
        for (var i = 0; i < lines.Length; i++)
            ShowFigure(i, lines[i].GetFigure(play));
        Mark(rule.IsKept(play), rule.IsBroke(play));
    }

    /// <summary>Shows how a play has ended.</summary>
    public void ShowEnd(MatchRecorder play)
    {
        Show(play);
        var isMet = ((BaseAchievementFilter)rule).Match(new MatchRecordPayload(play));
        Mark(isMet, isBroken: !isMet);
    }

    /// <summary>The promise that broke the play: its ticket is torn, and the figure comes off with the smaller piece.</summary>
    public void Tear(MatchRecorder play)
    {
        Show(play);
        var size = Object.Rect.Size;
        var (left, right) = (MakePiece("tornLeft"), MakePiece("tornRight"));
        left.Rect.Stretch(Vector2.Zero, Vector2.One, right: 172);
        right.Rect.Place(new(1, 0.5f), new(-92, -14), new(210, size.Y));
        right.Transform.LocalAngle = -9;
        foreach (var part in (ReadOnlySpan<SceneObject>)[face.Object, Object.Children[0]])
            part.SetActive(false);
        left.SiblingIndex = 0;
        right.SiblingIndex = 1;
        foreach (var value in values)
        {
            value.Object.SetParent(right);
            value.Align = TextAlign.Center;
            value.Rect.Fill(30, 0, 20, 0);
        }
    }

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

    private void SetRule(ILiveChallengeFilter newRule, Vector2 size, bool isFlat)
    {
        rule = newRule;
        lines = [.. newRule.Lines];
        figures = [.. lines.Select(static _ => float.NegativeInfinity)];
        values = new Text[lines.Length];
        var width = (size.X - StubWidth - 30) / Math.Max(1, lines.Length);
        for (var i = 0; i < lines.Length; i++)
        {
            var part = Object.Child("line");
            part.Rect.Stretch(Vector2.Zero, new(0, 1), StubWidth + i * width + 8, 14, -StubWidth - (i + 1) * width, 14);
            values[i] = isFlat ? AddFlat(part, lines[i], size.Y > 100 ? 54 : 42) : AddHigh(part, lines[i]);
        }
    }

    private static Text AddFlat(SceneObject part, FigureFilter line, float size)
    {
        var hasFigure = !float.IsNaN(line.GetFigure(new MatchRecorder()));
        AddText(part, line.LiveRule + (hasFigure ? ":" : ""), size, TextAlign.Left).Rect.Stretch(Vector2.Zero, new(hasFigure ? 0.68f : 1, 1), 8);
        var value = AddText(part, "", size * 1.25f, TextAlign.Right);
        value.Rect.Stretch(new(0.68f, 0), Vector2.One, right: 12);
        return value;
    }

    private static Text AddHigh(SceneObject part, FigureFilter line)
    {
        AddText(part, line.LiveRule + ":", 36, TextAlign.Center).Rect.Stretch(new(0, 0.52f), Vector2.One);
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

    private void ShowFigure(int index, float figure)
    {
        if (figures[index].Equals(figure))
            return;
        var isFirst = float.IsNegativeInfinity(figures[index]);
        figures[index] = figure;
        if (float.IsNaN(figure))
            return;
        if (lines[index] is CountFilter)
            values[index].SetNumber((int)figure);
        else
            values[index].Content = lines[index].Write(figure);
        if (isFirst)
            return;
        values[index].Transform.LocalScale = new(1.25f);
        values[index].Transform.ScaleTo(1, TurnSeconds);
    }

    private void Mark(bool keeps, bool isBroken)
    {
        sign.Sprite = World.Content.GetSprite(keeps ? $"{Signs}#check" : isBroken ? $"{Signs}#cross" : $"{Signs}#ring");
        if (isKept == keeps)
            return;
        var isTurned = isKept != null;
        isKept = keeps;
        (stub.Color, face.Color) = keeps ? Green : Red;
        if (!isTurned)
            return;
        Transform.LocalScale = new(1, 0.1f, 1);
        Transform.ScaleTo(1, TurnSeconds);
    }
}
