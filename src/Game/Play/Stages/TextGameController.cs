using Quadrille.Engine;

namespace Quadrille.Game.Play.Stages;

/// <summary>A word to spell while the song goes on: its shuffled letters are tapped or typed in order before the time runs out.</summary>
/// <remarks>
/// The object carries a canvas in the world. Its first child is the panel, which holds everything else, the countdown too.
/// The song, the score and the health are left alone: what a word is worth is up to the listeners.
/// </remarks>
public sealed class TextGameController : Component
{
    private const string QuestionMark = "1QUESTION";
    private const string SpareWord = "HAHA";
    private const int SpareSeconds = 12;

    /// <summary>World units from the tap line to where its markers end.</summary>
    private const float BelowLine = 0.72f;

    /// <summary>Seconds in which the play has read every key that was pressed.</summary>
    private const float ReadingSeconds = 0.1f;

    public List<TextGameTextList> dataConfig = [];
    public TimeCountDown timeCountDown = null!;

    /// <summary>Pictures of the letters. All whose names begin with a letter are its frames.</summary>
    public Sprite[] missingAlphaBet = [];

    /// <summary>One place for each letter of the word; the first child of each is its cover.</summary>
    public ImageAnimate[] missingTextList = [];

    /// <summary>The letters to tap; their objects carry an <see cref="OnTapSprite"/>.</summary>
    public Text[] textList = [];

    public SceneEvent onCompleteText = new();
    public SceneEvent onOutOfTime = new();
    public SceneEvent onWrongText = new();
    public SceneEvent onTrueText = new();
    public SceneEvent onClose = new();

    /// <summary>Place of the letter to find next.</summary>
    public int letterIndex;

    /// <summary>Seconds for the present word.</summary>
    public int textTime;
    public string currentText = "";

    private double typedUntil;

    /// <summary>The game of the stage in play, or none.</summary>
    public static TextGameController? ins
    {
        get => Latest<TextGameController>.Value;
        private set => Latest<TextGameController>.Value = value;
    }

    /// <summary>Before the play reads the keys: one that writes a letter may press a lane as well.</summary>
    public override int StepOrder => -10;

    /// <summary>A letter of the word has just been typed.</summary>
    public bool IsBeingTyped => typedUntil > Clock.RealNow;

    private SceneObject Panel => Object.Children[0];

    /// <summary>A word is on the screen.</summary>
    public bool IsRunning => Panel.ActiveSelf;

    /// <summary>It stands with its song: neither time nor letters count.</summary>
    private static bool IsStanding => GameController.THIS is { } play && !play.isPlaying();

    /// <param name="maxTime">Words that need more seconds are left out.</param>
    public void Play(int maxTime)
    {
        currentText = RandomText(maxTime).Replace(" ", "", StringComparison.Ordinal);
        currentText = currentText[..Math.Min(currentText.Length, Math.Min(missingTextList.Length, textList.Length))];
        letterIndex = 0;
        if (GameController.THIS is { } play)
            StandBelowLine(play);
        Panel.SetActive(true);
        timeCountDown.StartRun(textTime, OnCountDownFinished, onTick: null);
        ShowPlaces();
        DealLetters();
    }

    /// <summary>Chooses a word by the weights of the groups that fit, and the time for it.</summary>
    public string RandomText(float maxTime)
    {
        var groups = dataConfig.FindAll(group => group.time <= maxTime && group.listText.Length > 0);
        var place = (float)World.Random.NextDouble() * groups.Sum(static group => group.percent);
        foreach (var group in groups)
        {
            if (place < group.percent)
            {
                textTime = (int)group.time;
                return ListUtil.PickRandom(group.listText);
            }
            place -= group.percent;
        }
        textTime = SpareSeconds;
        return SpareWord;
    }

    [HookCall]
    public void Close()
    {
        timeCountDown.Stop();
        Panel.SetActive(false);
        onClose.Invoke();
    }

    /// <summary>A letter was tapped: the right one opens its place, a wrong one ends the game.</summary>
    [HookCall]
    public void OnTapSpriteDown(OnTapSprite sprite)
    {
        if (!IsRunning || IsStanding || letterIndex >= currentText.Length)
            return;
        if (IsNextLetter(sprite.Object.Get<Text>()))
        {
            FindLetter(sprite.Object);
            return;
        }
        onWrongText.Invoke();
        Close();
    }

    public void OnCountDownFinished(bool finished)
    {
        onOutOfTime.Invoke();
        Close();
    }

    protected override void OnStart()
    {
        ins = this;
        if (GameController.THIS is not { } play)
            return;
        // Beside the play, the board stays in place while the view of the stage moves.
        Object.SetParent(play.Object.Parent);
        Object.Transform.LocalScale = System.Numerics.Vector3.One;
    }

    /// <summary>Who types plays on with the same keys: a letter that isn't next changes nothing.</summary>
    protected override void OnStep()
    {
        if (!IsRunning)
            return;
        if (IsStanding)
        {
            timeCountDown.Hold();
            return;
        }
        foreach (var letter in currentText)
        {
            if (!char.IsAscii(letter) || !World.Input.WasPressed(KeyOf(letter)))
                continue;
            typedUntil = Clock.RealNow + ReadingSeconds;
            if (letter == currentText[letterIndex])
            {
                FindLetter(Array.Find(textList, button => button.Object.ActiveSelf && IsNextLetter(button))!.Object);
                return;
            }
        }
    }

    private static Key KeyOf(char letter) => (Key)char.ToLowerInvariant(letter);

    private static SceneObject CoverOf(ImageAnimate place) => place.Object.Children[0];

    /// <summary>Where notes have passed, the board covers none that is due.</summary>
    private void StandBelowLine(GameController play)
    {
        // The view may have stepped back only for a while.
        var seen = Math.Min(play.mainCamera.OrthographicSize, Camera.SizeFor(World.Screen.Aspect, GameConstants.maxCameraAspect));
        var (top, bottom) = (play.GetPressPoint(lane: 0, isUpper: false).Y - BelowLine, play.mainCamera.Transform.Y - seen);
        Transform.Position = new(play.mainCamera.Transform.X, (top + bottom) / 2, 0);
        Transform.UniformScale = Math.Min(1, (top - bottom) / (Panel.Rect.Size.Y * Panel.Transform.LocalScale.Y));
    }

    private bool IsNextLetter(Text? button) => button?.Content == currentText[letterIndex].ToString();

    private void FindLetter(SceneObject button)
    {
        CoverOf(missingTextList[letterIndex]).SetActive(false);
        letterIndex++;
        AudioManager2.Instance.PlaySFX("clickText");
        button.SetActive(false);
        onTrueText.Invoke();
        if (letterIndex < currentText.Length)
            return;
        Close();
        onCompleteText.Invoke();
    }

    private void ShowPlaces()
    {
        for (var i = 0; i < missingTextList.Length; i++)
        {
            var place = missingTextList[i];
            place.Object.SetActive(i < currentText.Length);
            CoverOf(place).SetActive(true);
            if (i < currentText.Length)
                ShowLetter(place, currentText[i]);
        }
    }

    private void ShowLetter(ImageAnimate place, char letter)
    {
        var name = letter == '?' ? QuestionMark : letter.ToString();
        place.spriteList = Array.FindAll(missingAlphaBet, sprite => NameOf(sprite).StartsWith(name, StringComparison.Ordinal));
        if (place.spriteList is not [var first, ..])
        {
            World.Content.Complain($"The word \"{currentText}\" has a letter without a picture: \"{letter}\".");
            return;
        }
        place.Play();
        var size = place.Object.Rect.Size;
        place.Object.Rect.Size = size with { X = first.Width * size.Y / first.Height };
    }

    /// <summary>The last part of the path: "letters#A0" is called "A0".</summary>
    private static ReadOnlySpan<char> NameOf(Sprite sprite) => sprite.Name.AsSpan(sprite.Name.LastIndexOf('#') + 1);

    private void DealLetters()
    {
        var letters = currentText.ToCharArray();
        World.Random.Shuffle(letters);
        for (var i = 0; i < textList.Length; i++)
        {
            var button = textList[i];
            button.Object.SetActive(i < letters.Length);
            if (i >= letters.Length)
                continue;
            button.Content = letters[i].ToString();
            if (button.Object.Get<OnTapSprite>() is { } tap)
                tap.messageObject = Object;
        }
    }
}

/// <summary>Words that are equally hard.</summary>
public sealed class TextGameTextList
{
    /// <summary>Seconds for one of the words.</summary>
    public float time;

    /// <summary>How often the group is chosen, against the others.</summary>
    public float percent;
    public string[] listText = [];
}
