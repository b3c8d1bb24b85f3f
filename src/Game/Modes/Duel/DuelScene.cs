using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Game.Modes.Duel;

/// <summary>Two play fields, one for each edge of the screen, and the bar between them.</summary>
public sealed class DuelScene : PlayScene
{
    /// <summary>Notes come out of the middle, and are gone far behind the edge, where also the fastest count as missed.</summary>
    private const float NotesAppearBehindMiddle = 1;
    private const float FieldEnd = 6.6f;

    /// <summary>By their places on the keyboard: one hand of each player.</summary>
    public static readonly Key[] LowerKeys = [Key.A, Key.S, Key.D, Key.F];
    public static readonly Key[] UpperKeys = [Key.J, Key.K, Key.L, Key.Semicolon];

    public override IEnumerable<string> Needs => [.. base.Needs, DuelHud.Pictures];

    protected override GameController AddController(SceneObject root, Action<GameController> setUp) => root.Add<TwoDuelistGameController>(setUp);

    protected override void BuildField(GameController play)
    {
        var duel = (TwoDuelistGameController)play;
        duel.laneGround = LaneGroundArt.Build(LaneCenters, LowerKeys);
        duel.laneGround2 = LaneGroundArt.Build(LaneCenters, UpperKeys);
        TurnOver(duel.laneGround2.Object);
        Mask(duel.laneGround.Object, MaskMode.Outside);
        Mask(duel.laneGround2.Object, MaskMode.Inside);
        (duel.boxsContainer, duel.boxsContainer2) = (new SceneObject("lower notes"), new SceneObject("upper notes"));
        duel.defaulBoxPos = MakeLanes(LaneCenters, NotesAppearBehindMiddle);
        duel.defaulBoxPos2 = MakeLanes(LaneCenters, -NotesAppearBehindMiddle);
        (duel.bottom1Transform, duel.topTransform) = (MakeMarker("bottom", 0, -FieldEnd), MakeMarker("top", 0, FieldEnd));
        play.Object.Add<LaneKeys>(static keys => (keys.rows, keys.upperRows) = ([LowerKeys], [UpperKeys]));
        new SceneObject("upper half").Add<SpriteMask>(mask =>
        {
            mask.Sprite = Sprite.Square;
            mask.Transform.LocalPosition = new Vector3(0, 10, 0);
            mask.Transform.LocalScale = new Vector3(LaneGroundArt.FullWidth, 20, 1);
        });
    }

    protected override void BuildFrame() =>
        new SceneObject("curtain").Add<Curtain>(static curtain => (curtain.BeginsOpen, curtain.IsFullLength) = (true, true));

    protected override void BuildDisplay(GameController play) => new DuelHud().Build(play);

    /// <summary>Everything grows to the upper edge, but the keys' names stay upright.</summary>
    private static void TurnOver(SceneObject ground)
    {
        ground.Transform.LocalScale = new Vector3(1, -1, 1);
        ground.Find("lanes/keys")!.Transform.LocalScale = new Vector3(1, -1, 1);
    }

    private static void Mask(SceneObject half, MaskMode mode)
    {
        foreach (var picture in half.CollectInChildren<Renderer>(includeInactive: true))
            picture.Mask = mode;
    }
}
