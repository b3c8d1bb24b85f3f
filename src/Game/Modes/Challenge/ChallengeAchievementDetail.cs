using Quadrille.Engine;

namespace Quadrille.Game.Modes.Challenge;

/// <summary>A goal from close by: what it asks, and the ways in which it can be played.</summary>
public sealed class ChallengeAchievementDetail : Component
{
    private ChallengeAchievement achievement = null!;
    private BaseChallenge challenge = null!;
    private GameMode way;
    private readonly BreakOffer breakOffer = new();

    public Text txtTitle = null!;
    public Text txtDifficulty = null!;
    public Image imgIcon = null!;

    /// <summary>Everything; as high as the rules need.</summary>
    public UiRect stall = null!;

    /// <summary>As many as the difficulty has steps.</summary>
    public SceneObject[] flames = [];

    /// <summary>Takes a ticket for each rule.</summary>
    public SceneObject txtDescription = null!;

    /// <summary>A break comes before the play.</summary>
    public SceneObject adsIcon = null!;
    public PlayWayTab[] tabs = [];

    public void Show(BaseChallenge newChallenge, ChallengeAchievement newAchievement)
    {
        (challenge, achievement) = (newChallenge, newAchievement);
        txtTitle.Content = achievement.Title.ToUpperInvariant();
        txtDifficulty.Content = achievement.difficultMode.ToString();
        for (var i = 0; i < flames.Length; i++)
            flames[i].SetActive(i <= (int)achievement.difficultMode);
        imgIcon.Sprite = achievement.songFilter.Icon;
        adsIcon.SetActive(achievement.IsBypassedIn(challenge.Id));
        GeneralUtils.DestroyChildren(txtDescription);
        var height = achievement.Filters.Sum(rule => GoalPaper.AddRule(txtDescription, rule, GameClock.Now));
        stall.Size = stall.Size with { Y = GoalPaper.HeightWithoutRules + height };
        Object.SetActive(true);
        var ways = achievement.GameModes;
        foreach (var tab in tabs)
            tab.Object.SetActive(ways.Contains(tab.Mode));
        SelectWay(ways[0]);
    }

    public void SelectWay(GameMode mode)
    {
        way = mode;
        foreach (var tab in tabs)
            tab.IsChosen = tab.Mode == mode;
    }

    public void Close() => Object.SetActive(false);

    /// <summary>What a break has passed costs another one, until it is won.</summary>
    public void OnPlayButtonClicked()
    {
        if (SceneController.ins!.isSwitchingScene)
            return;
        if (!achievement.IsBypassedIn(challenge.Id))
        {
            PlayWhenConnected();
            return;
        }
        breakOffer.Make(PlayWhenConnected);
        AnalyticsEvents.Instance.ChallengeEvents.OnWatchAdsToPlay(challenge.Id, achievement.Id);
    }

    private void PlayWhenConnected()
    {
        var wanted = achievement;
        NetworkConnectionStatus.GoOnIfConnected(() =>
        {
            // Whoever has turned away from the goal meanwhile stays away.
            if (IsWorking && achievement == wanted)
                PlayChallenge();
        });
    }

    private void PlayChallenge()
    {
        challenge.SetPlaying(achievement);
        SceneController.ins!.EnterGame(new PlayChoice(achievement.songFilter.TargetSong!)
        {
            Mode = GameMode.Challenge,
            ChallengeMode = way,
            Difficulty = achievement.difficultMode,
        });
        AnalyticsEvents.Instance.ChallengeEvents.OnStartedChallenge(challenge.Id, achievement.Id);
    }
}

/// <summary>One way to play a goal.</summary>
public sealed class PlayWayTab : Component
{
    public GameMode Mode;
    public ChallengeAchievementDetail Detail = null!;
    public RoundBox Face = null!;
    public Image Sign = null!;
    public Text Word = null!;

    public bool IsChosen
    {
        set
        {
            Face.Color = value ? PaperColors.Amber : PaperColors.Violet;
            Sign.Color = Word.Color = value ? PaperColors.Ink : PaperColors.Paper;
        }
    }

    public void Choose() => Detail.SelectWay(Mode);
}
