using Quadrille.Engine;

namespace Quadrille.Game.Modes.Challenge;

/// <summary>A window of a stall: one goal with the singer of its song, whose face is pale until it is passed.</summary>
public sealed class ChallengeAchievementItemController : Component
{
    private const float PaleAlpha = 0.3f;

    private BaseChallenge challenge = null!;
    private ChallengeAchievement achievement = null!;
    private ChallengeController road = null!;

    /// <summary>Behind the face.</summary>
    public Image ground = null!;
    public Image icon = null!;
    public Text txtTitle = null!;
    public SceneObject padlock = null!;

    /// <summary>Passed by a break.</summary>
    public SceneObject byPassIcon = null!;

    /// <summary>Passed by play.</summary>
    public SceneObject collectedIcon = null!;

    internal void Show(RoadPlace place, int index, ChallengeController shownOn, bool isNarrow)
    {
        var goal = place.Goals[index];
        (challenge, achievement, road) = (place.Challenge, goal.Achievement, shownOn);
        icon.Sprite = goal.Icon;
        var isPassed = goal.State != GoalState.Open;
        icon.Alpha = isPassed ? 1 : PaleAlpha;
        ground.Color = place.IsLocked ? PaperColors.Mauve : isPassed ? PaperColors.Night : PaperColors.Glow;
        collectedIcon.SetActive(goal.State == GoalState.Won);
        byPassIcon.SetActive(goal.State == GoalState.Bypassed);
        txtTitle.Content = goal.Title;
        padlock.SetActive(place.IsLocked);
        if (isNarrow)
            RoadPaper.ShapeNarrow(this);
        else
            RoadPaper.ShapeWide(this);
    }

    public void OnClick() => road.Choose(challenge, achievement);
}
