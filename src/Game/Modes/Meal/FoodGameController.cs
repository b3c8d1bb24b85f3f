using System.Collections;
using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Game.Modes.Meal;

/// <summary>A meal: under each lid waits a stretch of a song, each song won leaves a food, and only eating gives strength. It lasts until the strength is gone, or the cook gets up.</summary>
public sealed partial class FoodGameController : GameController
{
    /// <summary>Where the keys of the lanes put their fingers while a dish is chosen: the middle dish has two.</summary>
    private static readonly int[] dishOfLane = [0, 1, 1, 2];

    /// <summary>Half the height of the view for which the kitchen was drawn.</summary>
    private static readonly float drawnSize = Camera.SizeFor(9 / 16f);

    /// <summary>Under which the most dishes won in one meal are kept.</summary>
    public const string DishRecord = "disk";

    public List<Disk> disks = [];

    /// <summary>The cook: sings the player's notes and eats what comes of it.</summary>
    public Character defaultPlayer = null!;
    public List<Food> listFoodDefault = [];

    /// <summary>What the cook does when the meal begins, when he eats, and when he can't any more.</summary>
    public SceneObject videoPlayerEnter = null!;
    public SceneObject videoPlayerEat = null!;
    public SceneObject videoPlayerEndGame = null!;

    /// <summary>Tells what can be done at the table, and what was won there.</summary>
    public MenuBoard menu = null!;

    /// <summary>The opened dish; none at the table.</summary>
    public Disk? currentDisk;

    private static LevelController Level => LevelController.ins!;

    public override string PausedLine => currentDisk.IsAlive() ? base.PausedLine : "At the table";

    public override string WayOut => "GET UP";

    public override string RevivedWith => "new strength";

    protected override bool HasFreeRevival => false;

    public override bool GivesHealthForHolds => false;

    /// <summary>Lays the table. The song that led here is not played.</summary>
    public override void initGame(Song song)
    {
        // Whoever gets up before the first song has nothing else to report, and the song before the meal may be lost.
        (DataTransaction.Instance!.gameResult, DataTransaction.Instance.totalDisk) = (MatchOutcome.WIN, 0);
        DataTransaction.Instance.foodsWon.Clear();
        LoadLayoutConstants();
        // Between songs the empty table is the stage.
        mapData = new SceneObject("table", background).Add<MapData>(table => table.myPlayer = defaultPlayer);
        FitView();
        SetHealth(GameConstants.MAXHEL * 0.5f * BoostFlags.GetHealthRate());
        RandomDisks();
        SceneLoading.Instance.EndLoading();
        isOnScreen = true;
        PlayStageAnimations([videoPlayerEnter], BeginMeal);
    }

    /// <summary>A stage may lose its sides in a high window; here they are dishes.</summary>
    public override void OnTapAreaSizeChange(float oldSize, float newSize)
    {
        base.OnTapAreaSizeChange(oldSize, newSize);
        background.Transform.UniformScale = Math.Min(1, newSize / drawnSize);
    }

    public override void ResumeGame()
    {
        if (currentDisk.IsAlive())
            base.ResumeGame();
        else
            gameState = GameState.PREPARING;
    }

    /// <summary>The dish is won. It counts at once, eaten or not, however the meal ends.</summary>
    public override void EndSong()
    {
        // The stretch may end within a held note, and the cook would sit there singing it.
        NotesInPlay().ForEach(static note => note.touchEnd());
        PlayerProgressPrefs.SetHighScoreIfBetter(GameMode.Food, DishRecord, ++DataTransaction.Instance!.totalDisk);
        base.EndSong();
    }

    /// <summary>Its food lies on the dish, which already hides the next song.</summary>
    public override void GoToWinResult()
    {
        var dish = currentDisk!;
        dish.ShowFood();
        menu.Count(dish.food);
        if (dish.food != null)
            DataTransaction.Instance!.foodsWon.Add(dish.food);
        UnloadSong();
        AssignDiskSong(dish);
        SitDown();
    }

    public override void UnloadSong()
    {
        var singer = mapData!.opPlayer;
        base.UnloadSong();
        singer.OrNone()?.Object.DestroyNow();
        World.Content.ReleaseUnused();
    }

    public override void ShowGameOver() => CheckAndShowRevivalPopup();

    public override void Revival(bool halfHealth)
    {
        base.Revival(halfHealth);
        healthBar.SetPlayerHealth(halfHealth ? 15 : 30);
        videoPlayerEndGame.Need<InGameAnimationControl>().isPlayed = false;
        defaultPlayer.Object.SetActive(true);
    }

    /// <summary>However a meal ends, it was one. Its songs are only parts of it, so none of them uses up the boosts.</summary>
    public override void Report(MatchOutcome outcome)
    {
        var boosts = Level.Choice.Boosts;
        base.Report(MatchOutcome.WIN);
        Level.Choice = Level.Choice with { Boosts = boosts };
    }

    /// <summary>Whoever has had enough ends the meal with its result.</summary>
    public override void LeaveFromPause()
    {
        // A song that has begun counts as far as it was sung, as when the strength is gone.
        if (isGameStarted)
            Report(MatchOutcome.WIN);
        LeaveFor(Level.gameMode.Record.ResultScene);
    }

    /// <summary>At the table the keys reach for the dishes.</summary>
    public override Vector2 GetPressPoint(int lane, bool isUpper)
    {
        if (currentDisk.IsAlive())
            return base.GetPressPoint(lane, isUpper);
        var dish = disks[dishOfLane[lane]].Transform.Position;
        return new Vector2(dish.X, dish.Y + 0.5f);
    }

    /// <summary>A meal is no song: none of its dishes is reported.</summary>
    protected override void SendPlayStartEvent() { }

    protected override void SendPlayFailEvent() { }

    protected override void SendPlayCompleteEvent() { }

    public override void FocusCharacter(Character? singer) { }

    public override void HandleTouchSuccessNote(BoxBase note) { }

    public override bool IsUnDying() => false;

    private void BeginMeal()
    {
        PlayTableMusic();
        disks.ForEach(dish => musicController.Add(dish.Object));
        SitDown();
    }

    private void PlayTableMusic() => AudioManager2.Instance.PlayBGMusic(World.Content.GetClip(MenuMusic.Tune), fade: true);

    /// <summary>Back at the table, with a dish to choose.</summary>
    private void SitDown()
    {
        currentDisk = null;
        isAnimationDone = true;
        HidePlayField();
        gameUI.ApplySetting();
        // He nods to the music of the song that was won.
        musicController.Add(defaultPlayer.Object);
        ShowMenu();
    }

    private void ShowMenu() => menu.Show(disks.Exists(static dish => dish.hasFood) ? "Eat, it makes you strong!" : "What's under the lids?");

    private void SetHealth(float health)
    {
        (healthBar.MAX_HEALTH, healthBar.currentHealth) = (GameConstants.MAXHLFS, health);
        healthBar.UpdateBar();
    }

    private IEnumerator PlayEatAnimation()
    {
        AudioManager2.Instance.PauseBGM();
        videoPlayerEat.SetActive(true);
        yield return Wait.Seconds(videoPlayerEat.Need<Animator>().Clips[0].Length);
        videoPlayerEat.SetActive(false);
        isAnimationDone = true;
        // The song of another dish may have been waiting for this.
        if (currentDisk.IsAlive())
        {
            BeginPlay();
            yield break;
        }
        PlayTableMusic();
        ShowMenu();
    }
}
