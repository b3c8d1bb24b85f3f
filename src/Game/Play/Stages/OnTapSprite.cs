using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Game.Play.Stages;

/// <summary>A picture on the stage that answers taps and keeps them from the lanes below it.</summary>
/// <remarks>Needs a <see cref="BoxCollider"/> beside it.</remarks>
public sealed class OnTapSprite : Component
{
    public SceneEvent onTap = new();
    public SceneEvent onTapUp = new();

    /// <summary>Told of every tap by name: <c>OnTapSpriteDown</c>, then <c>OnTapSpriteUp</c>.</summary>
    public SceneObject? messageObject;
    public bool isPreventTouchNoteBehide = true;

    private bool isDown;

    /// <summary>Before the play reads the touches: the press that hits the sprite must not reach a lane.</summary>
    public override int StepOrder => -10;

    protected override void OnStep()
    {
        // Behind a menu the stage is only a picture, and while the game stands still, presses belong to the panel above.
        if (GameController.THIS == null || Clock.Scale <= 0 || HasRestingFinger() || !isDown)
            return;
        isDown = false;
        TapUp();
    }

    /// <summary>Answers a finger that comes down here. True while another one, that came from elsewhere, rests here.</summary>
    private bool HasRestingFinger()
    {
        var isResting = false;
        foreach (var finger in World.Input.Fingers)
        {
            if (isDown || !finger.IsDown || World.Touches.Takes(finger) || !IsHit(finger.Position))
                continue;
            if (finger.Phase != FingerPhase.Began)
            {
                isResting = true;
                continue;
            }
            TapDown();
            isDown = true;
        }
        return isResting;
    }

    private bool IsHit(Vector2 pixels) =>
        Camera.Main is { } camera && World.Collisions.PointCast(camera.ScreenToWorld(pixels))?.Object == Object;

    private void TapDown()
    {
        onTap.Invoke();
        messageObject.OrNone()?.Send("OnTapSpriteDown", this);
        if (isPreventTouchNoteBehide)
            GameController.THIS?.PushObjectPreventTouchDown(Object);
        if (SettingController.isVibration)
            World.Services.Haptics.Play(HapticPulse.Medium);
    }

    private void TapUp()
    {
        onTapUp.Invoke();
        messageObject.OrNone()?.Send("OnTapSpriteUp", this, needsAnswer: false);
    }
}
