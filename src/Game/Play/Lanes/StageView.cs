/*
 * Slides the background to bring singers or objects to the middle, scales the stage, and changes
 * the camera's size for zooms. Fit has to run on the finished stage before any zoom, because it
 * stores the size and scale that zooms start from. ChooseSinger only names a singer, and Focus
 * does the sliding. FocusObject takes the view over from Focus until FollowObject, which has to be
 * called once per step, lets the object go.
 */
using System.Collections;
using System.Globalization;
using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Game.Play.Lanes;

/// <summary>Frames the stage: the camera stands still, and the background slides, grows and shakes before it.</summary>
internal sealed class StageView(GameController play)
{
    private const float SlideSeconds = 0.5f;
    private const float OpeningZoomFactor = 0.4f;
    private const float OpeningZoomBeats = 2.5f;

    private float fittedSize;
    private float fittedScale;
    /// <summary>
    /// Scene time of the last choice made by ChooseSinger; its minimum gap between changes counts
    /// from here.
    /// </summary>
    private float lastChange;
    private bool isOnOpponent = true;
    private bool hasOpened;
    private SceneObject? followed;
    /// <summary>
    /// True only once the slide to the object is over; until then the tween alone moves the
    /// background.
    /// </summary>
    private bool isFollowing;
    private float followedSeconds;
    private Vector3 backgroundStart;
    private Vector3 followedStart;

    public Character? FocusedSinger { get; private set; }

    /// <summary>The view stays in the middle whoever sings.</summary>
    public bool IsLocked { get; set; }

    /// <summary>How long an object stays in view; −1 until something else does.</summary>
    public float ObjectFocusSeconds { get; set; } = -1;

    private Transform Background => play.background.Transform;

    private MapData Stage => play.mapData!;

    /// <summary>Half the height that the camera sees when nothing zooms it.</summary>
    public float FittedSize => fittedSize;

    private float WantedSize => Camera.SizeFor(play.World.Screen.Aspect, GameConstants.maxCameraAspect);

    /// <summary>Follows a change of the screen's shape.</summary>
    /// <returns>False when the view stays as it is.</returns>
    public bool TryRefit()
    {
        if (MathF.Abs(WantedSize - fittedSize) < 0.001f)
            return false;
        // A running zoom would carry on to a size worked out from the old fit.
        play.World.Tweens.Kill(play.mainCamera);
        fittedSize = WantedSize;
        play.mainCamera.OrthographicSize = fittedSize;
        return true;
    }

    public void Fit()
    {
        fittedSize = WantedSize;
        play.mainCamera.OrthographicSize = fittedSize;
        // Takes the scale as it stands now, so a call after ZoomStage would make the zoomed scale
        // the new base.
        fittedScale = Stage.Transform.LocalScale.X;
    }

    /// <summary>Brings a singer to the middle, seen from the side that faces the other one; none shows the whole stage.</summary>
    public void Focus(Character? singer)
    {
        // An object in view outranks singers until FollowObject releases it.
        if (followed.IsAlive())
            return;
        play.World.Tweens.Kill(Background);
        // Only X returns to 0 here. The height stays, and FocusedSinger still names the last
        // singer, which ChooseSinger goes by.
        if (!singer.IsAlive() || IsLocked)
        {
            Background.MoveXTo(0, SlideSeconds);
            return;
        }
        FocusedSinger = singer;
        // Only the two main singers have a counterpart. Anyone else has none and is seen from the
        // right side, unless singers are centred.
        var other = singer == Stage.myPlayer ? Stage.opPlayer : singer == Stage.opPlayer ? Stage.myPlayer : null;
        var standsRight = other.IsAlive() && singer.GetCenterPosition().X > other.GetCenterPosition().X;
        var point = play.centersSingers ? singer.GetCenterPosition() : standsRight ? singer.GetLeftPosition() : singer.GetRightPosition();
        var focus = singer.GetFocusTransform() is { } marked ? marked.Transform.Position : new Vector3(point.X, 0, 0);
        // A focus at height 0 asks for no height, and the background goes back to Y 0.
        var height = focus.Y == 0 ? 0 : Background.Y - focus.Y;
        // The singer moves along with the background, so subtracting the focus brings it to 0:
        // with the background at 1 and the focus at 4, the goal is −3. Both are read at the same
        // moment, so this also holds in the middle of a slide.
        Background.MoveTo(new Vector3(Background.X - focus.X, height, 0), SlideSeconds);
    }

    /// <summary>Who should be in view when this note has reached the line; none to leave the view.</summary>
    public Character? ChooseSinger(BoxBase note)
    {
        var now = play.World.Clock.SinceSceneLoad;
        if (Stage.isUseGfSection && note.boxBaseData is { gfSection: true } record && Stage.girlFriendPlayer.IsAlive())
            return Change(Stage.GetGirlFriendPlayer(record.note_tag), record.mustHitSection, now);
        // Taken afresh from the singer last focused, as a choice returned earlier need not have
        // reached Focus.
        isOnOpponent = FocusedSinger != null && (FocusedSinger == Stage.opPlayer || Stage.opPlayers.Contains(FocusedSinger));
        var next = note.nextBox.OrNone();
        // The first note of all decides at once, for the note after it if there is one. Later the
        // view moves ahead to the next note only if somebody else sings it, the last change is
        // long enough ago, and the two notes lie far enough apart.
        if (note.previousBox.OrNone() == null || (next != null && IsOtherSingers(next, note) && now - lastChange > GameConstants.MINTCF
            && MathF.Abs(next.Transform.LocalY - note.Transform.LocalY) > GameConstants.MINDCF))
            return Change(next ?? note, now);
        // Null means no change here. Handed to Focus, it would slide the view to the middle
        // instead.
        if (isOnOpponent == note.isOpponent || now - lastChange <= GameConstants.MINTCF)
            return null;
        return Change(note, now);
    }

    public void FocusObject(SceneObject target)
    {
        followed = target;
        isFollowing = false;
        followedSeconds = 0;
        play.World.Tweens.Kill(Background);
        // Its height counts from the stage, which some modes hang lower.
        var goal = new Vector3(Background.X - target.Transform.X, Stage.Transform.Y - target.Transform.Y, 0);
        // The start positions are taken on arrival, so the first step of following adds no jump.
        Background.MoveTo(goal, SlideSeconds).OnDone(() =>
        {
            isFollowing = true;
            backgroundStart = Background.Position;
            followedStart = target.Transform.LocalPosition;
        });
    }

    public void FollowObject()
    {
        if (!isFollowing)
            return;
        // A limit of −1 lets the object stay for as long as it is alive. The limit goes back to −1
        // on release, so it holds for one object only.
        if (!followed.IsAlive() || (ObjectFocusSeconds != -1 && followedSeconds >= ObjectFocusSeconds))
        {
            followed = null;
            isFollowing = false;
            ObjectFocusSeconds = -1;
            Background.MoveTo(Vector3.Zero, SlideSeconds);
            return;
        }
        followedSeconds += play.World.Clock.Delta;
        // The background moves against the object: 2 to the right at a background scale of 1.5
        // shifts it 3 to the left.
        Background.Position = backgroundStart - (followed.Transform.LocalPosition - followedStart) * Background.LocalScale.X;
    }

    public void ZoomStage(float zoom, float seconds)
    {
        // A positive factor multiplies and a negative one divides: zoom 0.5 gives 1.5 times the
        // fitted scale, zoom −3 gives half of it. Zoom −1 would divide by zero, and returns before
        // it stops a running zoom.
        var factor = zoom + 1;
        if (factor == 0)
            return;
        var stage = Stage.Transform;
        play.World.Tweens.Kill(this);
        stage.ScaleTo(factor > 0 ? factor * fittedScale : -fittedScale / factor, seconds).SetId(this);
    }

    public void ZoomCamera(float zoom, float seconds)
    {
        play.World.Tweens.Kill(play.mainCamera);
        // A larger zoom means a smaller size, and 0 leads back to the fitted one. At −1 or below
        // the running zoom is still stopped, and the camera stays at the size it had reached.
        if (zoom > -1)
            play.mainCamera.SizeTo(fittedSize / (zoom + 1), seconds);
    }

    /// <param name="arguments">Seconds and strength, separated by a comma; anything else does nothing.</param>
    public void Shake(Transform target, string arguments, bool position, bool rotation, bool scale)
    {
        var parts = arguments.Split(',');
        var seconds = Number(parts, 0);
        var strength = Number(parts, 1);
        // A missing or unreadable number arrives as 0 and ends here. "0.5, 2" shakes for half a
        // second, with 180 as the strength of the rotation.
        if (seconds <= 0 || strength == 0)
            return;
        if (position)
            target.ShakePosition(seconds, strength);
        if (rotation)
            target.ShakeRotation(seconds, strength * 90);
        if (scale)
            target.ShakeScale(seconds, strength);
    }

    public IEnumerator OpeningZoom(int bpm)
    {
        // A tempo of 0 or less doesn't use up the one opening, so a later call can still play it.
        if (hasOpened || bpm <= 0)
            yield break;
        hasOpened = true;
        // Keeps Focus in the middle during the zoom. It is released only after the last wait, so
        // the routine has to run to its end.
        IsLocked = true;
        ZoomCamera(OpeningZoomFactor, 0);
        yield return Wait.EndOfFrame;
        // At 120 beats a minute, 2.5 beats last 1.25 seconds.
        var seconds = OpeningZoomBeats * 60 / bpm;
        ZoomCamera(0, seconds);
        yield return Wait.Seconds(seconds);
        IsLocked = false;
    }

    /// <summary>
    /// Two notes on the same side still belong to different singers when their tags differ.
    /// </summary>
    private static bool IsOtherSingers(BoxBase next, BoxBase note) => next.isOpponent != note.isOpponent || next.noteTag != note.noteTag;

    /// <summary>
    /// Reads a point as the decimal sign whatever the system's language, since the comma separates
    /// the arguments.
    /// </summary>
    private static float Number(string[] parts, int index) =>
        index < parts.Length && float.TryParse(parts[index].Trim(), CultureInfo.InvariantCulture, out var number) && float.IsFinite(number)
            ? number
            : 0;

    private Character? Change(BoxBase note, float now) =>
        Change(note.isOpponent ? Stage.GetOpPlayer(note.noteTag) : Stage.GetMyPlayer(note.noteTag), note.isOpponent, now);

    /// <summary>
    /// The list needs at least one entry. The time is stamped even when that entry is null or
    /// already in view.
    /// </summary>
    private Character? Change(List<Character?> singers, bool isOpponents, float now)
    {
        isOnOpponent = isOpponents;
        lastChange = now;
        return singers[0];
    }
}
