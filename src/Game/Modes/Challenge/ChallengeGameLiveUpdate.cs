using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Game.Modes.Challenge;

/// <summary>Shows beside a play how it stands with its promises, at every note.</summary>
[HandlesActivity(typeof(PlayProgressActivity))]
public sealed class ChallengeGameLiveUpdate : ActivityHandler
{
    /// <summary>Canvas units to one of the world.</summary>
    private const float UnitsPerWorldUnit = 168.75f;

    /// <summary>World units from the line to the tickets below the keys' names.</summary>
    private const float BelowLine = 1.98f;

    /// <summary>From the buttons of rising notes to the tickets above them.</summary>
    private const float AboveButtons = 1.55f;

    /// <summary>From the upper edge to that of the tickets below score and health.</summary>
    private const float BelowTop = 1.35f;
    private const float Gap = 20;

    private readonly List<PromiseTicket> tickets = [];
    private GameController play = null!;
    private bool isAtTop;
    private float halfHeight;

    /// <param name="isAtTop">The mode has something of its own below the lanes.</param>
    public static void AddTo(GameController play, bool isAtTop)
    {
        var board = play.HasLanes ? MakeBoard(play.isNoteDownToUp) : MakeOverlay();
        board.Add<ChallengeGameLiveUpdate>(live =>
        {
            (live.play, live.isAtTop) = (play, isAtTop);
            live.AddTickets(board, play.HasLanes && !isAtTop);
        });
    }

    public override void Handle(IGameActivity activity)
    {
        if (activity is PlayProgressActivity progress && progress.MatchRecorder == play.matchRecorder)
            Show();
    }

    protected override void OnStart()
    {
        base.OnStart();
        play.FillMatchRecord();
        Show();
    }

    protected override void OnStep()
    {
        if (play.HasLanes)
            Transform.LocalY = FindHeight();
    }

    /// <summary>On lanes the tickets lie under the notes, but over the veil on those that have yet to rise.</summary>
    private static SceneObject MakeBoard(bool isOverVeil)
    {
        var board = new SceneObject("promises", isWidget: true);
        board.Transform.LocalScale = new(1 / UnitsPerWorldUnit);
        board.Rect.Size = new(1080, 200);
        board.Add<Canvas>(canvas => (canvas.Space, canvas.Order) = (CanvasSpace.World, isOverVeil ? DrawingOrders.KeyNames : DrawingOrders.LaneMarkers - 1));
        return board;
    }

    /// <summary>A word to spell takes the room below the lanes for a while.</summary>
    private float FindHeight()
    {
        var line = play.GetPerfectArea(isDownToUp: false).Y;
        var hasRoomBelow = !isAtTop && TextGameController.ins is not { IsRunning: true };
        return hasRoomBelow ? line - BelowLine : play.isNoteDownToUp ? line + AboveButtons : play.mainCamera.OrthographicSize - BelowTop - halfHeight;
    }

    /// <summary>Without lanes they lie below the score: the lower edge is for words to spell.</summary>
    private static SceneObject MakeOverlay()
    {
        var board = Canvas.Make("promises", order: 5).Child("row");
        board.Rect.Place(new(0.5f, 1), new(0, -246), new(1080, 200));
        return board;
    }

    private void AddTickets(SceneObject board, bool hasRoom)
    {
        // What only the end can tell would stand there like a promise that isn't kept.
        var rules = BaseChallenge.PlayingChallengeAchievement!.CheckerFilters
            .Where(static rule => rule.Lines.Any(static line => line.HasFigure)).Cast<BaseAchievementFilter>().ToList();
        var columns = hasRoom ? Math.Min(2, rules.Count) : rules.Count;
        var isFlat = !hasRoom || rules.Count > 2;
        var widest = rules switch { [OrFilter] => 800, [_] => 640, _ => 504 };
        var size = new Vector2(Math.Min(widest, (1040 - Gap * (columns - 1)) / Math.Max(1, columns)), isFlat ? 80 : 136);
        halfHeight = (rules.Count > columns ? size.Y + 4 : size.Y / 2) / UnitsPerWorldUnit;
        for (var i = 0; i < rules.Count; i++)
        {
            var (row, column) = Math.DivRem(i, columns);
            var inRow = Math.Min(columns, rules.Count - row * columns);
            var place = new Vector2((column - (inRow - 1) / 2f) * (size.X + Gap), rules.Count > columns ? (0.5f - row) * (size.Y + 8) : 0);
            tickets.Add(PromiseTicket.Build(board, rules[i], place, size, isFlat));
        }
    }

    private void Show()
    {
        foreach (var ticket in tickets)
            ticket.Show(play.matchRecorder);
    }
}
