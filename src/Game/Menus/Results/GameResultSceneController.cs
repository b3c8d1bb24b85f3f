using Quadrille.Engine;

namespace Quadrille.Game.Menus.Results;

/// <summary>Shows how a play went and carries out what the player chooses next.</summary>
public partial class GameResultSceneController : SceneController
{
    public SceneObject gGameResult = null!;
    public SceneObject? gGameOver;
    public SceneObject gWeekClear = null!;
    public SceneObject itemBoostUseAutoPopup = null!;
    public SceneObject itemGhostTappingBoostUseAutoPopup = null!;
    public SceneObject itemLuckyStarBoostUseAutoPopup = null!;

    /// <summary>The next play while it loads behind the result.</summary>
    public SceneLoad? pendingSceneLoad;

    /// <summary>The player has pressed replay.</summary>
    public bool isReplayPress;
    public string nextSceneName = "";

    private bool isLeaving;

    public static new GameResultSceneController? ins => Latest<GameResultSceneController>.Value;

    public override bool HasTimeForNews => !isLeaving && base.HasTimeForNews;

    protected static LevelController Level => LevelController.ins!;

    /// <summary>The first way out wins. Whoever offers one asks here before anything is paid, and gives it back when nothing came of it.</summary>
    public bool TryLeave()
    {
        if (isLeaving)
            return false;
        isLeaving = true;
        return true;
    }

    public void StayAfterAll() => isLeaving = false;

    public void ShowResultScreen() => gGameResult.SetActive(true);

    public void ShowWeekClearScreen()
    {
        if (isLeaving)
            return;
        gWeekClear.SetActive(true);
        gGameResult.SetActive(false);
        // An encore may have been lost, the week was not.
        World.FindAll<HangingHead>().ForEach(static head => head.LiftUp());
    }

    public void ShowGameOverScreen(Animator? animator = null)
    {
        if (gGameOver == null)
            return;
        if (animator != null)
        {
            gGameOver.Need<GameOverController>().animator = animator;
            animator.Object.SetActive(true);
        }
        gGameOver.SetActive(true);
    }

    public void OnBtnNextClick()
    {
        if (Level.IsClearWeek())
            ShowWeekClearScreen();
        else if (TryLeave())
            NextLevel();
    }

    public void OnBtnClearWeekClick()
    {
        if (!TryLeave())
            return;
        Level.ClearWeek();
        NextLevel();
    }

    public void OnBtnHomeClick()
    {
        // A lost encore takes nothing from the week before it.
        if (Level.IsWeekWon)
            ShowWeekClearScreen();
        else if (TryLeave())
            StartRoutine(HomeCor());
    }

    public void OnBtnReplayClick()
    {
        if (TryLeave())
            StartRoutine(ReplayCor());
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        Latest<GameResultSceneController>.Value = this;
    }

    protected override void OnStart()
    {
        base.OnStart();
        SceneLoading.Instance.EndLoading();
        if (Level.IsWeekLeft)
            ShowWeekClearScreen();
        else
            ShowResultScreen();
    }
}
