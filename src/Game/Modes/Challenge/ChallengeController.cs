using Quadrille.Engine;

namespace Quadrille.Game.Modes.Challenge;

/// <summary>The challenge road. Only the stalls that are seen exist, so it may be of any length.</summary>
public sealed class ChallengeController : SceneController, IListSource
{
    private const float ReturnSeconds = 1;

    private RoadPlan plan = null!;

    public ChallengeRoadMap challengeRoadMap = null!;
    public RecyclingList scrollContainer = null!;

    /// <summary>Template of a level.</summary>
    public SceneObject levelPrefab = null!;
    public ChallengeAchievementDetail challengeAchievementDetail = null!;

    int IListSource.Count => plan.Levels.Count;

    /// <summary>Builds the road as the player stands now.</summary>
    public void Show()
    {
        plan = new RoadPlan(challengeRoadMap.StartChallenge);
        scrollContainer.Source = this;
    }

    public void Hide()
    {
        if (isSwitchingScene)
            return;
        LevelController.ins!.gameMode = GameMode.StoryMode;
        LoadScene(SCENE_MODE_SELECT);
    }

    /// <summary>A goal was touched: the road comes back to this place after the play.</summary>
    internal void Choose(BaseChallenge challenge, ChallengeAchievement achievement)
    {
        BaseChallenge.VerticalMapScrollValue = scrollContainer.NormalizedPosition.Y;
        challengeAchievementDetail.Show(challenge, achievement);
    }

    float IListSource.RowSize(int index) => RoadPaper.HeightOf(plan.Levels[index]);

    SceneObject IListSource.RowView(int index, RecyclingList list)
    {
        var row = list.TakeRow(levelPrefab);
        row.SetActive(true);
        row.Need<RoadLevel>().Show(plan.Levels[index], this);
        return row;
    }

    protected override void OnStart()
    {
        base.OnStart();
        SceneLoading.Instance.EndLoading();
        Show();
        if (BaseChallenge.PlayingChallenge == null)
            return;
        scrollContainer.Canvas!.LayOut();
        World.Tweens.Value(
            scrollContainer, 1, BaseChallenge.VerticalMapScrollValue, ReturnSeconds, height => scrollContainer.NormalizedPosition = new(0, height));
    }
}
