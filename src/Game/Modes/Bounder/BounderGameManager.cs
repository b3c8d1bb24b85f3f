using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Game.Modes.Bounder;

/// <summary>Holds the road, the ball and the colours of the mode together, and rates each landing.</summary>
public sealed class BounderGameManager : Component
{
    private readonly SceneObjectPool roundRingPool = new();

    public Player player = null!;
    public BallHand hand = null!;
    public LevelGenerator levelGenerator = null!;
    public GameTheme gameTheme = null!;
    public LanternRow lanternRow = null!;
    public KeyCaps keyNames = null!;
    public SceneObject ringTemplate = null!;

    /// <summary>Sparks of a landing.</summary>
    public Particles hitEffect = null!;
    public BounderGameController gameController = null!;

    /// <summary>Shows the road.</summary>
    public DepthView view = null!;

    /// <summary>The road of the present play.</summary>
    public HopRoad? Road { get; private set; }

    /// <summary>Puts the ball on the first board of a new road, under another colour.</summary>
    public void InitGame(HopRoad road)
    {
        Road = road;
        gameTheme.RandomTheme();
        levelGenerator.Init(road, board: 0);
        player.Reset(road);
    }

    /// <summary>How far from the middle of the road a finger points, where the ball is. How high it is on the screen changes nothing.</summary>
    /// <param name="place">The finger in the world.</param>
    public float AcrossRoad(Vector2 place) => view.RayThrough(place).On(Ray.Wall(view.Eye.Z + RoadArt.EyeBehind))?.X ?? 0;

    /// <param name="distance">From the ball to the middle of the board.</param>
    public static TouchRating Rate(float distance) => distance switch
    {
        <= HopLevelConfig.PERFECT_LANDING_DISTANCE => TouchRating.PERFECT,
        <= HopLevelConfig.GOOD_LANDING_DISTANCE => TouchRating.GOOD,
        <= HopLevelConfig.COOL_LANDING_DISTANCE => TouchRating.COOL,
        _ => TouchRating.BAD,
    };

    /// <summary>Rates a landing, counts it and shows it.</summary>
    public void AddScore(float distance)
    {
        var rating = Rate(distance);
        var points = (int)(gameController.GetScoreTouchedBonus(rating) * BoostFlags.GetSpeedRate());
        gameController.PlayBoxTouchedEffectTextByState(rating);
        // Last, as it writes the accuracy, too.
        gameController.updateScore(gameController.score + Math.Max(1, points));
    }

    /// <summary>Lets board, road and sparks answer the ball.</summary>
    public void ShowLanding(int board, Vector3 place, float distance)
    {
        levelGenerator.Hit(board, distance < HopLevelConfig.PERFECT_LANDING_DISTANCE);
        hitEffect.Transform.LocalPosition = place;
        if (SettingController.IsShowNoteSplash)
            hitEffect.Play();
        if (roundRingPool.FreeCount == 0)
            roundRingPool.CreateInstance(ringTemplate, levelGenerator.Object);
        var ring = roundRingPool.Get()!;
        ring.Transform.LocalPosition = place with { Y = ringTemplate.Transform.LocalY };
        ring.Need<RoundRingEffect>().Play(gameTheme.currentGameColor);
    }
}
