using System.Collections;
using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Game.Modes.Meal;

/// <summary>The dishes: which song each hides, what a tap does, and how its song comes to the table.</summary>
public partial class FoodGameController
{
    private const float FlightSeconds = 0.5f;

    /// <summary>How far the cook's mouth lies below his hat.</summary>
    private const float MouthDepth = 3.2f;

    /// <summary>Upwards he sings with his mouth wide open.</summary>
    private const int OpenMouthLane = 2;

    /// <summary>Above the table and the plates, below lids and foods.</summary>
    private const int OpponentOrder = 21;

    /// <summary>Singers are made for a stage; on a plate they must fit.</summary>
    private const float OnPlateScale = 0.6f;

    /// <summary>Songs that no dish has had in this round.</summary>
    private readonly List<Song> songPool = [];
    private int assignCount;

    public void RandomDisks()
    {
        songPool.Clear();
        foreach (var dish in disks)
            AssignDiskSong(dish);
    }

    /// <summary>Hides the next song under a dish. The difficulty steps on from the easy first song, whichever dish is opened next.</summary>
    public void AssignDiskSong(Disk dish)
    {
        if (songPool.Count == 0)
            songPool.AddRange(Level.songData.listSongOffline);
        var drawn = World.Random.Next(songPool.Count);
        dish.song = new Song(songPool[drawn]);
        songPool.RemoveAt(drawn);
        assignCount++;
        dish.onClick = OnDiskClick;
    }

    public void OnDiskClick(Disk dish)
    {
        if (!isAnimationDone || !CanBeStopped)
            return;
        // Food is no help while a song is sung, or lost: a second chance brings its own strength.
        if (dish.hasFood && gameState == GameState.PREPARING)
            OnEatFood(dish);
        else
            OpenDisk(dish);
    }

    public void OpenDisk(Disk dish)
    {
        if (currentDisk.IsAlive() || !dish.canOpen)
            return;
        currentDisk = dish;
        menu.Hide();
        dish.OpenAnim();
        Level.Choice = Level.Choice.For(Level.GetSong(dish.song.id)!) with
        {
            Difficulty = (GameDifficulty)((assignCount - disks.Count) % 3),
            Boosts = Level.Choice.Boosts,
        };
        laneGround.Object.SetActive(true);
        AdsManager.Instance.GoOnAfterBreak(isMain: true, () => base.initGame(dish.song));
    }

    /// <summary>The food flies into the cook's open mouth.</summary>
    public void OnEatFood(Disk dish)
    {
        isAnimationDone = false;
        menu.Hide();
        defaultPlayer.Sing(OpenMouthLane);
        var mouth = defaultPlayer.GetTopPosition() - new Vector3(0, MouthDepth, 0);
        dish.sprFood.Transform.ScaleTo(0.5f, FlightSeconds);
        dish.sprFood.Transform.MoveTo(mouth, FlightSeconds).OnDone(() => Swallow(dish));
    }

    /// <summary>The food that suits a stage's singer: the one whose colour is nearest to the singer's, else any.</summary>
    public static Food? GetFood(List<Food> foods, MapData stage)
    {
        if (!stage.opPlayer.IsAlive())
            return null;
        var index = stage.opPlayer.isCustomHealthBarColor
            ? ClosestColor([.. foods.Select(static food => food.color)], stage.opPlayer.healthBarColor)
            : stage.World.Random.Next(foods.Count);
        return foods[index];
    }

    public static int ClosestColor(List<Color> colors, Color target) => colors.IndexOf(colors.MinBy(color => ColorDistance(color, target)));

    public static float ColorDistance(Color a, Color b) =>
        Vector3.Distance(new Vector3(a.R, a.G, a.B), new Vector3(b.R, b.G, b.B));

    /// <summary>The stage is never seen; its opponent comes to the table.</summary>
    protected override IEnumerator LoadStage(Song song)
    {
        var files = World.Content.LoadAhead(MealScene.FilesFor(song));
        yield return Wait.Until(() => files.IsDone);
        yield return base.LoadStage(song);
        mapData?.Object.SetActive(false);
    }

    protected internal override void OnMapCreated(MapData stage)
    {
        stage.food ??= GetFood(listFoodDefault, stage) ?? ListUtil.PickRandom(listFoodDefault);
        currentDisk!.food = stage.food;
        (stage.listStartAnimation, stage.listEndAnimation, stage.listLoseAnimation) = ([], [], [videoPlayerEndGame]);
        (stage.enemyDamage, stage.hpReduceWhenPressWrong) = (0, 1);
        // The bars belong to the meal.
        (stage.healthBarCustom, stage.timeBarCustom) = (null, null);
        // Whoever was chosen for songs on a stage waits for one.
        (stage.isAllowChangeCharacter, stage.videoPlayer) = (false, null);
    }

    protected override IEnumerator LoadBoyfriendCharacter(MapData? source)
    {
        mapData!.myPlayer = defaultPlayer;
        yield break;
    }

    protected override IEnumerator LoadOpponentCharacter(MapData? source)
    {
        // A song for one is the cook's alone.
        if (mapData!.opPlayer.OrNone() is not { } singer)
            yield break;
        singer.Object.SetParent(defaultPlayer.Object.Parent);
        singer.Object.SetActive(true);
        singer.SetSortingOrder(OpponentOrder);
        singer.Transform.LocalScale *= OnPlateScale;
        singer.SetPosition(currentDisk!.Transform.Position);
        yield break;
    }

    protected override void ApplyDifficultyConfig(GameDifficulty difficulty)
    {
        base.ApplyDifficultyConfig(difficulty);
        (bfDamageReceivedRatio, maxHealth) = (0, GameConstants.MAXHLFS);
    }

    /// <summary>Strength carries over from song to song.</summary>
    protected override void ApplyRules(MapData stage)
    {
        var health = healthBar.currentHealth;
        base.ApplyRules(stage);
        SetHealth(health);
        currentDisk!.health = (int)Level.gameDifficultMode + (int)GetSpeedRate() + GameConstants.DFHTHINCF;
    }

    private void Swallow(Disk dish)
    {
        dish.Close();
        // A good meal may make stronger than strong.
        healthBar.currentHealth += dish.health;
        healthBar.UpdateBar();
        StartRoutine(PlayEatAnimation());
    }
}
