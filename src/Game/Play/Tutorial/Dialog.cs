using System.Collections;
using Quadrille.Engine;

namespace Quadrille.Game.Play.Tutorial;

/// <summary>A talk panel: singers speak line by line, and the player goes on with a press.</summary>
public sealed class Dialog : Component, IStageSequence
{
    private const float SecondsALetter = 0.05f;
    private const float AutoRunSeconds = 1;

    /// <summary>Somebody who is still playing hasn't read a word: until this long without a press, presses don't count.</summary>
    private const float QuietSeconds = 0.4f;
    private const string DefaultVoice = "sounds/pixelText";

    /// <summary>Portraits of the two sides; with custom characters, of whoever speaks.</summary>
    public SceneObject? opPlayer;
    public SceneObject? myPlayer;

    /// <summary>Portraits are chosen by the speaker's name.</summary>
    public bool isUseCustomCharacter;
    public SceneObject[] listCustomPlayer = [];

    /// <summary>Portraits beside the line before.</summary>
    public List<SceneObject> listCustomPlayerBefore = [];
    public Text dialogText = null!;
    public Text? dialogTextBefore;

    /// <summary>Name of the text in "maps/".</summary>
    public string dialogTextId = "";
    public TextAsset? dialogTextAsset;

    /// <summary>One line, whichever it may be, instead of the whole text.</summary>
    public bool isRandomText;
    public AudioClip? opPlayerSound;
    public bool isOpPlayerSoundLoop = true;
    public AudioClip? myPlayerSound;

    /// <summary>Goes on by itself, as every dialogue does while the game plays by itself.</summary>
    public bool autoRun;
    public bool hasExpression;

    private string[] lines = [];
    private int lineIndex = -1;
    private Action? onFinished;
    private DialogLine line;
    private string currentText = "";
    private double quietSince;
    private bool isNoticed;
    private Tween typing;
    private Tween voice;

    private bool isMyPlayerSpeaking => line.Speaker == "bf";

    public void Load() => Load(dialogTextId, null);

    /// <summary>Begins a dialogue; without any text it is over at once.</summary>
    /// <param name="path">Content path of the text, where the panel names none of its own.</param>
    /// <param name="finished">Called once, at the end, however it comes.</param>
    public void Load(string path, Action? finished)
    {
        EndDialog();
        onFinished = finished;
        lineIndex = -1;
        (quietSince, isNoticed) = (Clock.Now, false);
        lines = FindLines(path);
        hasExpression = DialogScript.HaveExpressions(lines);
        if (isRandomText && lines.Length > 0)
            lines = [lines[World.Random.Next(lines.Length)]];
        Object.SetActive(true);
        Skip();
    }

    /// <summary>Goes on: the whole line at once, then the next one.</summary>
    [HookCall]
    public void OnSkip()
    {
        Skip();
        PressSounds.Instance.Play("clickText");
    }

    /// <summary>A press on the panel.</summary>
    [HookCall]
    public void OnTap()
    {
        isNoticed |= Clock.Now - quietSince >= QuietSeconds;
        quietSince = Clock.Now;
        if (isNoticed)
            OnSkip();
        else
            PressSounds.Instance.Play("");
    }

    public SceneObject? GetCurrentPlayer() => isUseCustomCharacter || isMyPlayerSpeaking ? myPlayer : opPlayer;

    IEnumerator IStageSequence.Play(GameController play)
    {
        Load($"maps/{play.songID}Dialogue", null);
        while (Object.ActiveSelf)
            yield return null;
    }

    protected override void OnCreate() => DialogPortrait.ShowSingerInUse(myPlayer);

    /// <summary>Keys go on too: those of the lanes, and those that go on elsewhere. While the game stands still, they belong to the panel above.</summary>
    protected override void OnStep()
    {
        if (Clock.Scale <= 0)
            return;
        var isPressed = World.Input.WasPressed(Key.Space) || World.Input.WasPressed(Key.Enter);
        foreach (var finger in World.Input.Fingers)
            isPressed |= finger is { IsKey: true, Phase: FingerPhase.Began };
        if (isPressed)
            OnTap();
    }

    protected override void OnDisable() => EndDialog();

    private string[] FindLines(string path)
    {
        path = dialogTextId.Length > 0 ? "maps/" + dialogTextId : path;
        var text = dialogTextAsset?.Text ?? World.Content.GetText(path);
        try
        {
            if (text != null)
                return DialogScript.ReadLines(text);
        }
        catch (FormatException fault)
        {
            World.Log.Error(fault.Message);
        }
        World.Log.Error("Error load text assets " + path);
        return [];
    }

    private void Skip()
    {
        if (lineIndex >= lines.Length - 1)
            EndDialog();
        else if (typing.IsRunning)
            typing.Kill(complete: true);
        else
            ShowNextLine();
    }

    private void ShowNextLine()
    {
        if (lineIndex >= 0)
            ShowOnly(listCustomPlayerBefore, line.Speaker);
        if (dialogTextBefore != null)
            dialogTextBefore.Content = currentText;
        currentText = lines[++lineIndex];
        if (currentText.Length < DialogScript.ShortestLine)
        {
            Skip();
            return;
        }
        line = DialogScript.Read(currentText, hasExpression);
        currentText = line.Text;
        ShowSpeaker();
        CheckPortrait();
        dialogText.Content = "";
        typing = dialogText.TypeTo(currentText, SecondsALetter * currentText.Length).OnDone(OnLineTyped);
        StartVoice();
        DialogPortrait.PlayAnimationByName(GetCurrentPlayer(), line.Expression);
    }

    private void ShowSpeaker()
    {
        if (isUseCustomCharacter)
        {
            myPlayer = ShowOnly(listCustomPlayer, line.Speaker) ?? myPlayer;
            return;
        }
        opPlayer?.SetActive(!isMyPlayerSpeaking);
        myPlayer?.SetActive(isMyPlayerSpeaking);
    }

    /// <summary>Tells whoever wrote the line what its panel can't show.</summary>
    private void CheckPortrait()
    {
        var portrait = GetCurrentPlayer();
        if (!isMyPlayerSpeaking && !IsOf(line.Speaker, portrait))
            World.Content.Complain($"The panel \"{Object.Name}\" has no portrait of \"{line.Speaker}\".");
        else if (hasExpression && !DialogPortrait.Has(portrait, line.Expression))
            World.Content.Complain($"The portrait of \"{line.Speaker}\" on the panel \"{Object.Name}\" has no expression \"{line.Expression}\".");
    }

    private static bool IsOf(string speaker, SceneObject? portrait) => portrait?.Name.Equals(speaker, StringComparison.OrdinalIgnoreCase) == true;

    /// <returns>The portrait of the speaker, if there is one.</returns>
    private static SceneObject? ShowOnly(IEnumerable<SceneObject> portraits, string speaker)
    {
        SceneObject? shown = null;
        foreach (var portrait in portraits)
        {
            var isSpeaker = IsOf(speaker, portrait);
            portrait.SetActive(isSpeaker);
            shown = isSpeaker ? portrait : shown;
        }
        return shown;
    }

    /// <summary>Sounds again and again while the line is typed.</summary>
    private void StartVoice()
    {
        var sound = (isMyPlayerSpeaking ? myPlayerSound : opPlayerSound) ?? World.Content.GetClip(DefaultVoice);
        if (sound is { Length: > 0 })
            voice = World.Tweens.Sequence(dialogText).AppendInterval(sound.Length).AppendCallback(() => AudioManager2.Instance.PlaySFX(sound, folder: "")).SetLoops(-1);
    }

    private void OnLineTyped()
    {
        voice.Kill();
        DialogPortrait.StopAnimation(GetCurrentPlayer(), line.Expression);
        if (autoRun || LevelController.ins is { isBotPlay: true })
            StartRoutine(DelayedCall.WaitThenInvoke(AutoRunSeconds, Skip));
    }

    private void EndDialog()
    {
        Object.SetActive(false);
        typing.Kill();
        voice.Kill();
        var finished = onFinished;
        onFinished = null;
        finished?.Invoke();
    }
}
