/*
 * Puts a toy gun into the common lane play: its own controller, the gun, a picture of a hit for
 * each lane, and the hand that aims. The toy is read once for each scene, so the files named in
 * Needs and the gun built later belong to the same toy. BuildField and BuildKeys cast the play to
 * ShottingGameController, which holds because AddController adds that type.
 */
using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Game.Modes.Shooting;

/// <summary>The shooting range: the lane play with a sight on its line.</summary>
public sealed class ShootingScene : PlayScene
{
    /// <summary>From the line: over the names of the keys, beside the toy.</summary>
    private static readonly Vector2 HintPlace = new(-3.05f, -1.62f);
    private static readonly Vector2 KeysPlace = new(-2.85f, -2.65f);

    private readonly WeaponProperty gun = GunsConfig.Load().Current;

    public override IEnumerable<string> Needs => [.. base.Needs, .. ShootingArt.FilesOf(gun.gunID)];

    protected override GameController AddController(SceneObject root, Action<GameController> setUp) => root.Add<ShottingGameController>(setUp);

    protected override void BuildField(GameController play)
    {
        base.BuildField(play);
        var range = (ShottingGameController)play;
        range.gun = ShootingArt.BuildGun(gun);
        // One for each lane, because the controller looks them up by note.lane.
        range.hits = ShootingArt.BuildHits(GameController.LaneCount);
    }

    protected override void BuildKeys(GameController play)
    {
        var range = (ShottingGameController)play;
        range.hand = play.Object.Add<GunHand>(hand => hand.play = range);
        play.laneGround.Object.Find("lanes/keys")!.DestroyNow();
        var line = play.GetPerfectArea(isDownToUp: false).Object;
        CornerKeys.Build(line, KeysPlace, "SPACE");
        FirstHint.BuildIfNeeded(line, "is_aiming_known", "Point with the\nmouse, or drag\na finger. Hold,\nand aim early.", HintPlace, TextAlign.Left);
    }
}
