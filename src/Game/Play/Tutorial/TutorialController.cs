using Quadrille.Engine;

namespace Quadrille.Game.Play.Tutorial;

/// <summary>Teaches a new player while a song is played: at what is new, and at every note that is let pass, the song waits.</summary>
public sealed class TutorialController : Component
{
    private const string WelcomePath = "maps/TutorialWelcomeDialogCanvas";
    private const string PanelPath = "tutorial-opponent-note";
    private const string HandPath = "tutorial-hand";
    private const string WarningPath = "tutorial-warning";

    private const string AboutOpponentNotes = "tutorial-opponent-note";
    private const string AboutLongNotes = "tutorial-long-note";
    private const string AboutWrongTaps = "tutorial-wrong-tap";

    /// <summary>Lifts the note that is spoken of over all others.</summary>
    private const int SpokenOfOrder = 200;

    private readonly List<SceneObject> hintObjects = [];
    private GameController play = null!;
    private Dialog? panel;
    private int showsOpponentNotes;

    /// <summary>The play that begins is somebody's first: the very first start of the game, or the first song of the story.</summary>
    public static bool IsWanted => LevelController.ins is { isBotPlay: false } level
        && (level.Choice.IsFirstPlay || level is { currentSongId: 0, gameMode: GameMode.StoryMode });

    /// <summary>What has been said in this run of the game is not said again.</summary>
    private HashSet<string> Said => World.State<SaidTexts>().Names;

    /// <summary>Puts a word of welcome before the song, for somebody who has never sung here: who begins the story on another evening is known.</summary>
    public void Greet(MapData stage)
    {
        // This play has been counted already.
        if (PlayerProgressPrefs.GetSongPlayCount() <= 1 && Said.Add(WelcomePath) && World.Content.GetTemplate(WelcomePath) is { } welcome)
            stage.listStartAnimation.Insert(0, welcome.Copy(Object));
    }

    /// <summary>Looks at the notes. Called at every step of the song, so that a hint comes at the same moment at every frame rate.</summary>
    public void Watch()
    {
        if (!Enabled || !play.isPlaying() || PointAtLateNotes())
            return;
        if (!Said.Contains(AboutLongNotes) && FindNote(isLong: true, isOpponent: false) is { } hold)
        {
            PointAt(hold);
            Explain(AboutLongNotes);
        }
        else if (!Said.Contains(AboutOpponentNotes) && GameConstants.ISOPNINTU > 0 && FindNote(isLong: false, isOpponent: true) is { } note)
            ExplainOpponentNote(note);
    }

    /// <summary>For players who know all this: the song goes on, and nothing stops it any more.</summary>
    public void Skip()
    {
        Enabled = false;
        GameConstants.ISOPNINTU.Set(showsOpponentNotes);
        panel.OrNone()?.Object.SetActive(false);
        GoOn();
    }

    protected override void OnCreate()
    {
        play = Object.Need<GameController>();
        play.onTouchBox += OnTouchBox;
        play.onMissOrWrongTapBox += OnMissOrWrongTap;
        showsOpponentNotes = GameConstants.ISOPNINTU;
        GameConstants.ISOPNINTU.Set(0);
    }

    protected override void OnDestroy() => GameConstants.ISOPNINTU.Set(showsOpponentNotes);

    /// <summary>Who has hit a note knows what to do with them: now the opponent's can come too.</summary>
    private void OnTouchBox(BoxBase? note)
    {
        if (note is not { isOpponent: false })
            return;
        GameConstants.ISOPNINTU.Set(1);
        if (play.gameState == GameState.PAUSE_TUTORIAL)
            GoOn();
    }

    private void OnMissOrWrongTap(BoxBase? note)
    {
        if (!Enabled || !play.isPlaying() || Said.Contains(AboutWrongTaps))
            return;
        Place(WarningPath, 0);
        Explain(AboutWrongTaps);
    }

    private void ExplainOpponentNote(BoxBase note)
    {
        var order = note.icon.Order;
        note.icon.Order = SpokenOfOrder;
        Place(WarningPath, note.Transform.X);
        Explain(AboutOpponentNotes, () => note.icon.Order = order);
    }

    /// <summary>Stops the song for a few words. Until they are over, the lanes don't hear the player's presses.</summary>
    private void Explain(string text, Action? after = null)
    {
        panel = MakePanel(text);
        play.PauseTutorial();
        play.canTouchedNote = false;
        panel?.Load("", () =>
        {
            after?.Invoke();
            GoOn();
        });
    }

    /// <summary>Lets the song go on, unless another note waits for the player.</summary>
    private void GoOn()
    {
        foreach (var hint in hintObjects)
            hint.Destroy();
        hintObjects.Clear();
        play.canTouchedNote = true;
        if (play.CanBeStopped && !PointAtLateNotes())
            play.ResumeTutorial();
    }

    /// <summary>Stops the song at notes that were let pass, until they are hit.</summary>
    private bool PointAtLateNotes()
    {
        if (!Enabled)
            return false;
        PointAtLateNotes(play.GetNotePool(isLong: false));
        PointAtLateNotes(play.GetNotePool(isLong: true));
        return hintObjects.Count > 0;
    }

    private void PointAtLateNotes(SceneObjectPool notes)
    {
        for (var i = 0; i < notes.UsedCount; i++)
        {
            var note = notes.GetUsed(i).Need<BoxBase>();
            if (!IsWaiting(note) || note.isOpponent || !play.IsBoxOverLine(note, 0.5f * GameConstants.OBOXT))
                continue;
            play.PauseTutorial();
            PointAt(note);
        }
    }

    /// <summary>The first note of a kind that comes to the line.</summary>
    private BoxBase? FindNote(bool isLong, bool isOpponent)
    {
        var notes = play.GetNotePool(isLong);
        for (var i = 0; i < notes.UsedCount; i++)
        {
            var note = notes.GetUsed(i).Need<BoxBase>();
            if (IsWaiting(note) && note.isOpponent == isOpponent && play.IsBoxTouchLine(note))
                return note;
        }
        return null;
    }

    /// <summary>The note is seen, and can still be hit.</summary>
    private static bool IsWaiting(BoxBase note) => note is { isTouched: false, isTriggerMissed: false, isShowNote: true } && note.IsMustTouch();

    private Dialog? MakePanel(string text)
    {
        Said.Add(text);
        var made = World.Content.GetTemplate(PanelPath)?.Copy(Object).Need<Dialog>();
        if (made != null)
            made.dialogTextId = text;
        return made;
    }

    /// <summary>The hand comes from above, where it hides neither the sign nor the key below it.</summary>
    private void PointAt(BoxBase note) => Place(HandPath, note.Transform.X)?.Find("key")!.Need<TextRenderer>()
        .Content = $"{(note.IsLongNote() ? "HOLD" : "PRESS")} {KeyCaption.Of(LaneKeys.Usual[note.lane])}";

    private SceneObject? Place(string hint, float x)
    {
        if (World.Content.GetTemplate(hint)?.Copy(Object) is not { } mark)
            return null;
        mark.Transform.Position = new(x, play.tTapArea!.Transform.Y, 0);
        hintObjects.Add(mark);
        return mark;
    }

    private sealed class SaidTexts
    {
        public HashSet<string> Names { get; } = [];
    }
}
