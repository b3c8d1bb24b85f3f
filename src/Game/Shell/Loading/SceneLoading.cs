using System.Collections;
using Quadrille.Engine;

namespace Quadrille.Game.Shell.Loading;

/// <summary>The curtain between two scenes: it stays up until the next scene calls <see cref="EndLoading"/>.</summary>
public sealed class SceneLoading : LoadingOverlay
{
    public SceneObject bg = null!;
    public SceneObject content = null!;

    /// <summary>Fades both panels.</summary>
    public WidgetGroup panels = null!;

    /// <summary>Run when the overlay begins to hide.</summary>
    public SceneEvent onHide = new();

    /// <summary>Seconds from the beginning of the hiding until the panels are off.</summary>
    public float animTime = 0.2f;

    public Image? loadingImage;

    /// <summary>One of these shows; the last never does.</summary>
    public Sprite[] loadingSprites = [];

    private Routine? hiding;

    /// <summary>Somebody still has to end the loading.</summary>
    public bool IsAwaited => bg.ActiveSelf && percent < 100;

    public static SceneLoading Instance => Latest<SceneLoading>.Value ?? SceneLoadingCanvas.Make();

    public void StartLoading()
    {
        hiding?.Stop();
        isCustomText = false;
        percent = 0;
        WriteText();
        // A scene that has only just come must not flash up before the overlay.
        panels.Alpha = bg.ActiveSelf || Clock.SinceSceneLoad < animTime ? 1 : 0;
        FadeTo(1);
        bg.SetActive(true);
        content.SetActive(true);
        if (loadingImage != null && loadingSprites.Length > 0)
            loadingImage.Sprite = loadingSprites[World.Random.Next(Math.Max(1, loadingSprites.Length - 1))];
    }

    public void EndLoading()
    {
        percent = 100;
        hiding?.Stop();
        hiding = StartRoutine(HideRoutine());
    }

    protected override void OnCreate() => Latest<SceneLoading>.Value ??= this;

    private IEnumerator HideRoutine()
    {
        if (onHide.Count > 0)
        {
            onHide.Invoke();
            World.Log.Info("On hide sceneloading");
        }
        FadeTo(0);
        yield return Wait.RealSeconds(animTime);
        bg.SetActive(false);
        content.SetActive(false);
    }

    private void FadeTo(float alpha)
    {
        World.Tweens.Kill(panels);
        panels.FadeTo(alpha, animTime).SetRealTime();
    }
}
