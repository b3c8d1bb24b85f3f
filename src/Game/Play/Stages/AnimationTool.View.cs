using Quadrille.Engine;

namespace Quadrille.Game.Play.Stages;

/// <summary>What the player sees of the stage.</summary>
public partial class AnimationTool
{
    /// <param name="pair">Zoom (0 is the usual size) and seconds: "0.1:0.5".</param>
    [HookCall]
    public void SetMapZoom(string pair)
    {
        if (TryReadNumbers(pair, out var zoom, out var seconds))
            Play?.SetMapZoom(zoom, seconds);
    }

    /// <summary>Notes and lanes grow with the stage.</summary>
    [HookCall]
    public void SetCameraZoom(string pair)
    {
        if (TryReadNumbers(pair, out var zoom, out var seconds))
            Play?.SetCameraZoom(zoom, seconds);
    }

    /// <param name="pair">Seconds and strength for the stage, then for the camera: "0.4,0.1:0,0".</param>
    [HookCall]
    public void ScreenShakePosition(string pair)
    {
        if (TryReadShakes(pair, out var stage, out var camera))
            Play?.ScreenShakePosition(stage, camera);
    }

    /// <inheritdoc cref="ScreenShakePosition"/>
    [HookCall]
    public void ScreenShakeRotation(string pair)
    {
        if (TryReadShakes(pair, out var stage, out var camera))
            Play?.ScreenShakeRotation(stage, camera);
    }

    /// <inheritdoc cref="ScreenShakePosition"/>
    [HookCall]
    public void ScreenShakeScale(string pair)
    {
        if (TryReadShakes(pair, out var stage, out var camera))
            Play?.ScreenShakeScale(stage, camera);
    }

    /// <param name="who">0 the companion, 1 the player's singer, anything else the opponent.</param>
    [HookCall]
    public void FocusCharacter(int who) => Play?.FocusCharacter(who switch
    {
        0 => Stage!.girlFriendPlayer.OrNone(),
        1 => Player,
        _ => Opponent,
    });

    [HookCall]
    public void LockFocusCharacter() => Play?.LockFocusCharacter();

    [HookCall]
    public void UnlockFocusCharacter() => Play?.UnlockFocusCharacter();

    [HookCall]
    public void FocusStageObject(SceneObject target) => Play?.FocusObject(target);

    /// <param name="seconds">Counted from when the view has come to the object; −1 for good.</param>
    [HookCall]
    public void UnFocusStageObjectIn(float seconds) => Play?.SetTimeCameraFocusObject(seconds);

    /// <summary>Both parts go on as they are; here they are only tested for numbers.</summary>
    private bool TryReadShakes(string pair, out string stage, out string camera)
    {
        if (!TrySplit(pair, out stage, out camera))
            return false;
        foreach (var number in $"{stage},{camera}".Split(','))
        {
            if (!string.IsNullOrWhiteSpace(number) && !TryReadNumber(number, out _))
                Complain($"\"{pair}\" isn't made of seconds and strengths.");
        }
        return true;
    }
}
