using System.Collections;
using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Game.Modes.Landscape;

/// <summary>The lane play on a wide screen. Presses count only close to the player's own lanes.</summary>
public sealed class LandscapeGameController : GameController
{
    private const float laneHalfWidth = 0.79f;

    /// <summary>Distance of each set's middle from the screen's, and of its middle from the outer edge of its markers.</summary>
    private const float SetDistance = 6;
    private const float SetHalfWidth = 3.2f;

    /// <summary>The stage hangs lower than in an upright picture, so that nothing at the top hides the singers.</summary>
    private const float StageDrop = 1.86f;
    private const float RatingHeight = -3.1f;
    private const float LowRatingHeight = -4.3f;

    /// <summary>From the middle of a rating to the nearest lane of the player's.</summary>
    private const float RatingDistance = 2.2f;

    private const float OtherSideAlpha = 0.5f;

    /// <summary>What the player taps on the stage lies at least so high above the line.</summary>
    private const float TapSpriteHeight = 0.9f;

    /// <summary>The left lanes; the base's own stand on the right.</summary>
    public SceneObject[] defaultBoxPos2 = [];

    /// <summary>What lies under the opponent's lanes.</summary>
    public SceneObject otherLanes = null!;

    public LandscapeGameController() => centersSingers = true;

    /// <summary>The right lanes belong to this side.</summary>
    public static bool IsSideOnTapArea1(bool isOpponent) => isOpponent ^ LevelController.ins!.isSelectTapArea1;

    public override SceneObject[] GetDefaultBoxPos(bool isDownToUp, bool isOpponent) =>
        IsSideOnTapArea1(isOpponent) ? defaulBoxPos : defaultBoxPos2;

    /// <summary>The lane whose marker is at this place; −1 beside them.</summary>
    public override int GetLanePress(float x, bool isOpponent) => Array.FindIndex(
        GetDefaultBoxPos(false, isOpponent), marker => MathF.Abs(marker.Transform.X - x) <= laneHalfWidth);

    public override bool IsPressLine(float x, float y) => base.IsPressLine(x, y) && GetLanePress(x, isOpponent: false) >= 0;

    public override bool UsesSecondTapArea() => true;

    /// <summary>Below the singers' faces.</summary>
    protected override float? LyricHeight => -230;

    public override ImageAnimate[] GetListTouchEffect() => IsSideOnTapArea1(isOpponent: false) ? listTouchEffect : listNoteTargetEffect;

    /// <summary>The outer lanes stand at the window's edge: the view can only go back.</summary>
    public override void SetCameraZoom(float zoom, float seconds) => base.SetCameraZoom(Math.Min(zoom, 0), seconds);

    public override void FitCameraToScreen()
    {
        base.FitCameraToScreen();
        mapData!.Transform.LocalY -= StageDrop;
        LiftTapSprites();
        PlaceSets();
    }

    protected override void LoadLayoutConstants()
    {
        base.LoadLayoutConstants();
        tapArea2Y = tapAreaY;
    }

    /// <summary>The other side's markers stand back.</summary>
    protected override void OnTapAreaLoaded()
    {
        var other = IsSideOnTapArea1(isOpponent: true) ? tTapArea : tTapArea2;
        foreach (var marker in other!.Get<TapAreaController>()?.sNotesLayer1 ?? [])
            marker.Alpha = OtherSideAlpha;
        foreach (var marker in other.Get<TapAreaController>()?.sNotesLayer2 ?? [])
            marker.Object.SetActive(false);
        PlaceSets();
    }

    protected override void RefitCamera()
    {
        base.RefitCamera();
        PlaceSets();
        MoveBoxes();
    }

    protected override IEnumerator PlayStartZoom()
    {
        yield break;
    }

    /// <summary>Between both sets. Where they come too close, below the other side's, which names no keys.</summary>
    protected override void PlaceScorePopup(SceneObject popup)
    {
        base.PlaceScorePopup(popup);
        var missing = Math.Max(0, RatingDistance - defaulBoxPos[0].Transform.X);
        popup.Transform.Position = new Vector3(IsSideOnTapArea1(isOpponent: false) ? -missing : missing, missing > 0 ? LowRatingHeight : RatingHeight, 0);
    }

    /// <summary>In narrow windows both sets move inwards until their outer lanes are whole.</summary>
    private void PlaceSets()
    {
        var distance = Math.Min(SetDistance, mainCamera.OrthographicSize * World.Screen.Aspect - SetHalfWidth);
        Place(defaulBoxPos, tTapArea, distance);
        Place(defaultBoxPos2, tTapArea2, -distance);
        var isRight = IsSideOnTapArea1(isOpponent: false);
        laneGround.lanes.Transform.LocalX = isRight ? distance : -distance;
        otherLanes.Transform.LocalX = isRight ? -distance : distance;
    }

    private static void Place(SceneObject[] lanes, SceneObject? markers, float middle)
    {
        for (var lane = 0; lane < lanes.Length; lane++)
            lanes[lane].Transform.LocalX = middle + LaneGroundArt.LaneWidth * (lane - (lanes.Length - 1) / 2f);
        if (markers != null)
            markers.Transform.LocalX = middle;
    }

    private void LiftTapSprites()
    {
        foreach (var sprite in mapData!.Object.CollectInChildren<OnTapSprite>())
        {
            if (sprite.Object.Get<BoxCollider>() is { } area)
                sprite.Transform.Y += Math.Max(0, tapLine.Transform.Y + TapSpriteHeight - area.Bounds.Min.Y);
        }
    }
}
