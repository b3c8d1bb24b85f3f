using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Game.Shell.Animations;

/// <summary>Brings its object into view each time it comes on; off, the object waits where that begins.</summary>
public abstract class EntranceAnimation : Component
{
    public ShowAnimType showAnimType = ShowAnimType.ZOOM_OUT;

    /// <summary>Seconds.</summary>
    public float timeAnim = 0.5f;

    /// <summary>Scale from which an object shrinks to its own.</summary>
    public float maxZoom = 5;

    /// <summary>Scale from which an object grows to its own.</summary>
    public float minZoom;

    /// <summary>How far away an object that comes from a side begins.</summary>
    public float maxWidth = 3000;
    public float maxHeight = 3000;

    private Vector3 defaultScale;
    private Vector2? defaultPosition;
    private Tween running;

    /// <summary>Where the object is when it is shown.</summary>
    protected Vector2 ShownPlace
    {
        get => defaultPosition ?? PresentPlace;
        set => defaultPosition = value;
    }

    protected abstract Vector2 PresentPlace { get; }

    /// <summary>Seconds before the object begins to show.</summary>
    protected virtual float ShowDelay => 0;

    /// <summary>Whether it moves on while the game is slowed or stands still.</summary>
    protected virtual bool IsRealTime => false;

    protected override void OnCreate()
    {
        defaultScale = Transform.LocalScale;
        // Whoever replaces an object may have set the place of the new one already.
        defaultPosition ??= PresentPlace;
        GoToStart();
    }

    protected override void OnEnable() => Run(showAnimType == ShowAnimType.SHAKE ? Shake() : Go(isShown: true, timeAnim), ShowDelay);

    protected override void OnDisable() => GoToStart();

    protected void Hide() => Run(Go(isShown: false, timeAnim), 0);

    protected abstract Tween MoveXTo(float x, float seconds);

    protected abstract Tween MoveYTo(float y, float seconds);

    protected abstract Tween FadeTo(float alpha, float seconds);

    private void Run(Tween tween, float delay)
    {
        running.Kill();
        running = tween.SetDelay(delay);
        if (IsRealTime)
            running.SetRealTime();
    }

    private void GoToStart()
    {
        running.Kill();
        Go(isShown: showAnimType == ShowAnimType.FADE, 0).Kill(complete: true);
    }

    private Tween Shake() => Transform.ShakeRotation(timeAnim, new Vector3(10), randomness: 45);

    private Tween Go(bool isShown, float seconds)
    {
        var place = ShownPlace;
        return showAnimType switch
        {
            ShowAnimType.ZOOM_IN => Transform.ScaleTo(defaultScale * (isShown ? 1 : maxZoom), seconds),
            ShowAnimType.ZOOM_OUT => Transform.ScaleTo(defaultScale * (isShown ? 1 : minZoom), seconds),
            ShowAnimType.MOVE_FROM_BOTTOM => MoveYTo(place.Y - (isShown ? 0 : maxHeight), seconds),
            ShowAnimType.MOVE_FROM_TOP => MoveYTo(place.Y + (isShown ? 0 : maxHeight), seconds),
            ShowAnimType.MOVE_FROM_LEFT => MoveXTo(place.X - (isShown ? 0 : maxWidth), seconds),
            ShowAnimType.MOVE_FROM_RIGHT => MoveXTo(place.X + (isShown ? 0 : maxWidth), seconds),
            ShowAnimType.FADE => FadeTo(isShown ? 1 : 0, seconds),
            _ => default,
        };
    }
}
