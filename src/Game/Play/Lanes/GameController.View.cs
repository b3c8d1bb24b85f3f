using System.Collections;
using Quadrille.Engine;

namespace Quadrille.Game.Play.Lanes;

/// <summary>The view of the stage: it goes to whoever sings next, and stage events zoom and shake it.</summary>
public partial class GameController
{
    private readonly StageView view;

    /// <summary>Seconds without a hit after which the view goes to the other singer.</summary>
    public float timeChangeFocus;

    /// <summary>Whoever sings stands in the middle; otherwise a little of the other one is seen too.</summary>
    public bool centersSingers;

    public Character? focusCharacter => view.FocusedSinger;

    public bool isLockFocusCharacter
    {
        get => view.IsLocked;
        set => view.IsLocked = value;
    }

    public virtual void FocusCharacter(Character? singer)
    {
        timeSinceTruePress = 0;
        view.Focus(singer);
    }

    /// <summary>Keeps an object in view, for as long as <see cref="SetTimeCameraFocusObject"/> says.</summary>
    public virtual void FocusObject(SceneObject target) => view.FocusObject(target);

    /// <summary>Looks ahead when a note reaches the line: the next singer should be seen before the next note.</summary>
    public virtual void CheckFocusCharacterChange(BoxBase note)
    {
        if (view.ChooseSinger(note) is { } singer)
            FocusCharacter(singer);
    }

    public void LockFocusCharacter()
    {
        isLockFocusCharacter = true;
        FocusCharacter(null);
    }

    public void UnlockFocusCharacter() => isLockFocusCharacter = false;

    public void SetTimeCameraFocusObject(float seconds) => view.ObjectFocusSeconds = seconds;

    public void FollowFocusObject()
    {
        if (gameState is GameState.PLAYING or GameState.PAUSE_TUTORIAL)
            view.FollowObject();
    }

    /// <param name="zoom">0 is the usual size, above 0 is nearer.</param>
    public virtual void SetMapZoom(float zoom, float seconds) => view.ZoomStage(zoom, seconds);

    public virtual void SetCameraZoom(float zoom, float seconds) => view.ZoomCamera(zoom, seconds);

    /// <param name="stageArgs">Seconds and strength for the stage, separated by a comma.</param>
    /// <param name="cameraArgs">The same for the camera.</param>
    public virtual void ScreenShake(string stageArgs, string cameraArgs, bool position, bool rotation, bool scale)
    {
        view.Shake(mapData!.Transform, stageArgs, position, rotation, scale);
        view.Shake(mainCamera.Transform, cameraArgs, position, rotation, scale);
    }

    public void ScreenShakePosition(string stageArgs, string cameraArgs) => ScreenShake(stageArgs, cameraArgs, true, false, false);

    public void ScreenShakeRotation(string stageArgs, string cameraArgs) => ScreenShake(stageArgs, cameraArgs, false, true, false);

    public void ScreenShakeScale(string stageArgs, string cameraArgs) => ScreenShake(stageArgs, cameraArgs, false, false, true);

    /// <summary>Sizes the view for the screen's shape when a stage has been loaded.</summary>
    public virtual void FitCameraToScreen()
    {
        FitView();
        ResetPlay();
    }

    protected void FitView()
    {
        var old = mainCamera.OrthographicSize;
        view.Fit();
        OnTapAreaSizeChange(old, mainCamera.OrthographicSize);
    }

    private void FollowScreen()
    {
        if (isOnScreen)
            RefitCamera();
    }

    /// <summary>The lanes stay whole when the window changes its shape, and the notes go to their new places.</summary>
    protected virtual void RefitCamera()
    {
        var old = view.FittedSize;
        if (!view.TryRefit())
            return;
        OnTapAreaSizeChange(old, view.FittedSize);
        UpdateDistanceMoving();
        ChangeSpeed(boxSpeed);
    }

    /// <summary>The countdown begins close to the singers, once a scene.</summary>
    protected virtual IEnumerator PlayStartZoom() => view.OpeningZoom(musicController.levelData.bpm);

    private void AlternateFocus()
    {
        if (timeSinceTruePress > timeChangeFocus)
            FocusCharacter(focusCharacter == mapData!.myPlayer ? mapData.opPlayer : mapData.myPlayer);
    }
}
