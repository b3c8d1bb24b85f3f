/*
 * Sets up the scene of the hopping ball: names the content to load, picks controller and clock,
 * and builds the field. BuildField puts road, ball and boards into a view of their own and the
 * backgrounds on the controller's stage. The manager ties them together, so it is made first and
 * later parts read what it already holds.
 */
using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Game.Modes.Bounder;

/// <summary>The hopping ball: a road of boards leads to the stage on which the song is sung.</summary>
public class BounderGameScene : PlayScene
{
    private static readonly Vector2 KeysPlace = new(-2.85f, -4.85f);

    public override IEnumerable<string> Needs =>
        [.. base.Needs, "bounder/board", "bounder/ring", "bounder/lantern", "bounder/road", "bounder/front", "pictures/fair"];

    protected override GameController AddController(SceneObject root, Action<GameController> setUp) => root.Add<BounderGameController>(setUp);

    /// <summary>
    /// BounderGameController casts its clock to this type, so any other would throw there.
    /// </summary>
    protected override MusicController AddClock(SceneObject music, Action<MusicController> setUp) => music.Add<BounderMusicController>(setUp);

    protected override void BuildField(GameController play)
    {
        // The cast holds because AddController adds this very type.
        var controller = (BounderGameController)play;
        var stage = play.background;
        var view = RoadArt.BuildView();
        var content = view.World.Content;
        var manager = controller.manager = new SceneObject("bounder").Add<BounderGameManager>(manager =>
        {
            (manager.gameController, manager.view) = (controller, view);
            manager.ringTemplate = content.GetTemplate("bounder/ring")!;
            manager.hitEffect = RoadArt.BuildSparks(view);
            manager.player = view.Object.Add<Player>(player => player.gameController = controller);
        });
        // Has to come before the boards, which take the theme from the manager.
        manager.gameTheme = manager.Object.Add<GameTheme>(theme =>
        {
            theme.bgList = [.. RoadArt.BuildNight(stage), .. RoadArt.BuildStage(stage)];
            (theme.roadShaderList, theme.roadAlpha) = (RoadArt.BuildRoad(view, manager), 0.36f);
        });
        manager.lanternRow = RoadArt.BuildLanterns(view, manager);
        manager.levelGenerator = view.Object.Child("boards").Add<LevelGenerator>(boards =>
        {
            (boards.gameTheme, boards.platformTemplate) = (manager.gameTheme, content.GetTemplate("bounder/board")!);
            boards.failStrip = RoadArt.BuildFailStrip(view);
        });
        RoadArt.BuildBall(view, manager);
        manager.keyNames = CornerKeys.Build(parent: null, KeysPlace);
        controller.stageFront = stage.Add<StageFront>();
        // The hand reaches player and controller through the manager, where both are set by now.
        manager.hand = manager.Object.Add<BallHand>(hand => hand.manager = manager);
    }
}
