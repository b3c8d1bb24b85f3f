using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Game.Modes.Rising;

/// <summary>Notes rise from below the screen: the lower row is pressed, the upper one judged.</summary>
public class RisingScene : PlayScene
{
    private new const float NotesAppearAt = -7;

    /// <summary>High enough for the fastest notes to count as missed before they leave.</summary>
    private const float FieldTop = 6.2f;

    /// <summary>From the buttons: notes below are still far from their line.</summary>
    private const float VeilBottom = -6;
    private const float VeilTop = 1.2f;

    /// <summary>From the buttons: below them, where the first song has taught to look.</summary>
    private static readonly Vector2 HintPlace = new(0, -1.85f);

    /// <summary>From the line of which it speaks: a challenge has its promises below the buttons.</summary>
    private static readonly Vector2 HintPlaceInChallenge = new(0, -1.15f);

    protected override GameController AddController(SceneObject root, Action<GameController> setUp) => root.Add<DTUGameController>(setUp);

    /// <summary>The stage hangs lower here: tents would stand below the curtain's hem.</summary>
    protected override void BuildFrame() =>
        new SceneObject("curtain").Add<Curtain>(static curtain => (curtain.BeginsOpen, curtain.IsFullLength) = (true, true));

    protected override void BuildField(GameController play)
    {
        base.BuildField(play);
        play.isNoteDownToUp = true;
        // Balloons rise past the line: a press there means a note.
        play.laneGround.line!.Add<BoxCollider>(static area => area.Size = new(LaneGroundArt.FullWidth, LaneGroundArt.LaneWidth));
        play.defaulBoxPos = MakeLanes(LaneCenters, NotesAppearAt);
        play.topTransform = MakeMarker("top", 0, FieldTop);
        LaneGroundArt.AddFade(
            play.laneGround.Object, new(0, VeilBottom), new(LaneGroundArt.FullWidth, VeilTop - VeilBottom), LaneGroundArt.Shade, DrawingOrders.KeyNames - 1);
        LaneGroundArt.AddWays(play.laneGround.Object, LaneCenters);
        var isChallenge = Extend != null;
        FirstHint.BuildIfNeeded(
            play.GetPerfectArea(isDownToUp: isChallenge).Object, "is_rising_known", "Press when the note is at the top.",
            isChallenge ? HintPlaceInChallenge : HintPlace, TextAlign.Center);
    }
}
