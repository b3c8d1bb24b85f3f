using Quadrille.Engine;

namespace Quadrille.Game.Modes.Landscape;

/// <summary>The lane play for a wide screen: each side has its own lanes, the player's on the one and the opponent's on the other, with the stage between them.</summary>
public sealed class LandscapeScene : PlayScene
{
    /// <summary>How much larger the stage is seen than in an upright picture.</summary>
    private const float StageScale = 1.5f;

    private static readonly Color Night = LaneGroundArt.Shade.WithAlpha(0.45f);

    protected override GameController AddController(SceneObject root, Action<GameController> setUp) => root.Add<LandscapeGameController>(play =>
    {
        setUp(play);
        play.background.Transform.UniformScale = StageScale;
        play.defaultBoxPos2 = MakeLanes(LaneCenters, NotesAppearAt);
        AddNight(play.laneGround.lanes, LevelController.ins!.isSelectTapArea1);
        play.otherLanes = play.laneGround.Object.Child("other lanes", static lanes => LaneGroundArt.AddEdges(lanes, LaneCenters));
    });

    /// <summary>Darkens the stage behind the player's lanes, softly towards the middle.</summary>
    private static void AddNight(SceneObject lanes, bool isRight)
    {
        var night = lanes.Child("night");
        night.Transform.LocalScale = new(isRight ? 1 : -1, 1, 1);
        LaneGroundArt.AddFade(night, new(4, 0), new(14, 20), Night).Sprite = Sprite.Square;
        LaneGroundArt.AddFade(night, new(-3, 0), new(20, 1.5f), Night).Transform.LocalAngle = 90;
    }

    protected override void BuildFrame()
    {
    }

    protected override void BuildDisplay(GameController play) => new WideHud().Build(play);
}
