using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Game.Modes.Rising;

/// <summary>The play with rising notes. What differs is how it looks: the core follows each note's own direction.</summary>
public class DTUGameController : GameController
{
    /// <summary>World units by which the stage hangs lower, so that no hat hides the line.</summary>
    private const float StageDrop = 1.42f;
    private const float RatingHeight = 2.64f;

    /// <summary>Notes pass behind the buttons.</summary>
    private const int ButtonOrder = DrawingOrders.KeyNames + 5;

    /// <summary>How far a button stands out; a press sinks it by most of that.</summary>
    private const float ButtonHeight = 0.22f;

    /// <summary>How far below its line, where its notes are over, and between the last two lanes.</summary>
    private static readonly Vector2 StarPlace = new(LaneGroundArt.LaneWidth, -1.65f);

    public override Vector2 LuckyStarPlace => StarPlace + new Vector2(0, GetPerfectArea(isNoteDownToUp).Y);

    /// <summary>The notes meet their line up there, and whoever has a mouse clicks on them.</summary>
    public override bool IsPressLine(float x, float y) => true;

    /// <summary>The line stands with the upper markers, where the notes meet it.</summary>
    public override void OnTapAreaSizeChange(float oldSize, float newSize)
    {
        base.OnTapAreaSizeChange(oldSize, newSize);
        laneGround.line!.Transform.Y = GetPerfectArea(isNoteDownToUp).Y;
    }

    protected override void OnMapLoaded() => mapData!.Transform.LocalY -= StageDrop;

    /// <summary>The lower markers become buttons: each stands on a disc of its lane's colour.</summary>
    protected override void OnTapAreaLoaded()
    {
        tTapArea!.Get<TapAreaController>()?.ChangeLayer1(ButtonOrder);
        tTapArea.Get<TapAreaController>()?.ChangeLayer2(ButtonOrder - 1);
        var discs = boxSquarePrefab.Need<BoxBase>().iconSpriteList;
        for (var lane = 0; lane < Math.Min(discs.Length, listTouchEffect.Length); lane++)
        {
            var marker = listTouchEffect[lane].Object.Need<SpriteRenderer>();
            AddBelow(marker, discs[lane], Color.White, -ButtonHeight, ButtonOrder - 3);
            AddBelow(marker, marker.Sprite, PaperColors.Ink, 0, ButtonOrder - 2);
        }
    }

    /// <summary>Puts a picture under a marker that stays when a press sinks it.</summary>
    private static void AddBelow(SpriteRenderer marker, Sprite? picture, Color color, float y, int order)
    {
        var below = marker.Object.Parent!.Child("base");
        below.Transform.LocalPosition = new Vector3(0, y, 0);
        below.Transform.LocalScale = marker.Transform.LocalScale;
        below.Add<SpriteRenderer>(disc => (disc.Sprite, disc.Color, disc.Order) = (picture, color, order));
    }

    protected override void PlaceScorePopup(SceneObject popup)
    {
        base.PlaceScorePopup(popup);
        popup.Transform.Position = new Vector3(0, RatingHeight, 0);
    }
}
