using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Game.Play.Lanes;

/// <summary>Held notes, and what every note gives when its touch ends.</summary>
public partial class BoxBase
{
    /// <summary>Held distance between two touch effects, in units.</summary>
    public const float SIZE_Y_SHOW_EFFECT = 3;

    /// <summary>Greatest distance for which the note has been held, in units.</summary>
    public float holdLength;
    public float lastHoldEffectLength;

    /// <summary>Length of the hold in seconds of the song.</summary>
    private float holdSeconds;

    /// <summary>How many single notes the held distance is worth.</summary>
    public int TotalTouchedNotes => IsLongNote() ? (int)MathF.Ceiling(holdLength / GameConstants.DBSIZE) : 1;

    public bool IsTouchEnd() => isTouched && isTouchEnded;

    /// <summary>Draws the note as a hold of a length.</summary>
    public void SetScaleBoxForLongNote(float length)
    {
        holdSeconds = length / gameController.boxSpeed;
        Transform.LocalScale = Vector3.One;
        lineObj?.SetActive(true);
        DrawHold(length);
    }

    /// <summary>The song has changed its speed: a hold still ends at its time, so it grows or shrinks.</summary>
    public void FollowSpeed()
    {
        if (isLong)
            DrawHold(holdSeconds * gameController.boxSpeed);
    }

    /// <summary>Goes on with a hold.</summary>
    /// <param name="distance">How far the note has travelled since it was hit, in units.</param>
    public void longTouchedBox(float distance)
    {
        if (isTouchEnded || !IsLongNote())
            return;
        holdLength = Math.Max(holdLength, distance);
        if (HasPlayer && touchRating == TouchRating.PERFECT && distance > lastHoldEffectLength + SIZE_Y_SHOW_EFFECT)
        {
            lastHoldEffectLength = distance;
            var line = gameController.GetPerfectArea(isNoteDownToUp);
            gameController.addTouchEffect(this, new Vector3(Transform.X, line.Y, 0), animIndex, touchEffPrefab);
            World.Services.Haptics.Play(HapticPulse.Medium);
        }
        PinHeldBody(Math.Max(0, MathF.Abs(sizeY - distance)));
        if (IsHoldPassed())
            touchEnd();
    }

    /// <summary>Ends the touch and gives its reward, once.</summary>
    public void touchEnd()
    {
        if (!isTouched || isTouchEnded)
            return;
        isTouchEnded = true;
        gameController.HandleEndTouchSuccessNote(this);
        if (IsLongNote())
            EndHold();
        cloneLineObj?.SetActive(false);
    }

    public int calculateScore()
    {
        var bonus = gameController.GetScoreTouchedBonus(touchRating) + (int)LevelController.ins!.gameDifficultMode;
        return IsLongNote() ? TotalTouchedNotes + bonus : (int)((bonus + 1) * BoostFlags.GetSpeedRate());
    }

    /// <summary>The end of the note has come to the perfect line.</summary>
    private bool IsHoldPassed() => WayLeft + sizeY <= 0;

    private void BeginHold()
    {
        canTouchLong = true;
        lineObj?.SetActive(false);
        cloneLineObj?.SetActive(isShowNote);
        PinHeldBody(sizeY);
        foreach (var singer in gameController.mapData!.GetPlayers(boxBaseData!))
            singer.OrNone()?.SingLongStart(animIndex);
        if (HasPlayer)
            gameController.StartLoopTouchAnim(lane, isNoteDownToUp);
        // Hit so late that its end has passed: over before it began, and nothing goes on looping.
        if (IsHoldPassed())
            touchEnd();
    }

    private void EndHold()
    {
        if (HasPlayer)
            gameController.StopLoopTouchAnime(lane, isNoteDownToUp);
        foreach (var singer in gameController.mapData!.GetPlayers(boxBaseData!))
            singer.OrNone()?.SingLongEnd(animIndex);
    }

    private void DrawHold(float length)
    {
        sizeY = length;
        StretchBody(line, lineEnd, length);
    }

    /// <summary>While held, the body stays on the line and shrinks by what the note travels.</summary>
    private void PinHeldBody(float length)
    {
        if (cloneLineObj == null)
            return;
        cloneLineObj.Transform.Y = gameController.GetPerfectArea(isNoteDownToUp).Y;
        StretchBody(lineClone, lineCloneEnd, length);
    }

    /// <summary>Draws a body of a length that grows to where the note came from, with its end cap behind it.</summary>
    private void StretchBody(SpriteRenderer? body, SpriteRenderer? cap, float length)
    {
        if (body?.Sprite is not { } sprite)
            return;
        body.DrawSize = new Vector2(sprite.Size.X, length);
        body.FlipY = isNoteDownToUp;
        if (cap == null)
            return;
        cap.Transform.LocalY = isNoteDownToUp ? -length : length;
        cap.FlipY = isNoteDownToUp;
    }
}
