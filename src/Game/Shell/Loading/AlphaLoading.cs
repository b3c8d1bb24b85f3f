using System.Collections;
using Quadrille.Engine;

namespace Quadrille.Game.Shell.Loading;

/// <summary>The light overlay over short waits. It lives from its first use to its end; the next use makes another.</summary>
/// <remarks>It belongs to the scene in which somebody waits behind it: whoever leaves that scene takes both along.</remarks>
public sealed class AlphaLoading : LoadingOverlay
{
    /// <summary>Seconds after which it closes by itself.</summary>
    public int maxTimeDestroy = 999999;

    /// <summary>The background, which carries the text.</summary>
    public WidgetGroup bg = null!;

    private float shownTime;
    private Tween fade;
    private Routine? ending;

    public static AlphaLoading Instance => Latest<AlphaLoading>.Value ?? AlphaLoadingCanvas.Make();

    public void StartLoading(float fadeTime)
    {
        ending?.Stop();
        ResetOverlay();
        FadeTo(1, fadeTime);
    }

    /// <summary>Fades out and destroys the overlay.</summary>
    public void EndLoading(float fadeTime) => FadeOutOverlay(fadeTime);

    public void ResetOverlay()
    {
        isCustomText = false;
        WriteText();
        shownTime = 0;
        fade.Kill();
        bg.Alpha = 0;
    }

    public void FadeOutOverlay(float fadeTime)
    {
        FadeTo(0, fadeTime);
        percent = 100;
        ending?.Stop();
        ending = StartRoutine(DestroyRoutine(fadeTime));
    }

    protected override void OnCreate()
    {
        if (Latest<AlphaLoading>.Value != null)
            Object.Destroy();
        else
            Latest<AlphaLoading>.Value = this;
    }

    protected override void OnStep()
    {
        base.OnStep();
        shownTime += Clock.Delta;
        if (shownTime > maxTimeDestroy && ending is not { IsRunning: true })
            EndLoading(0.5f);
    }

    private void FadeTo(float alpha, float seconds)
    {
        fade.Kill();
        fade = bg.FadeTo(alpha, seconds).SetRealTime();
    }

    private IEnumerator DestroyRoutine(float fadeTime)
    {
        yield return Wait.RealSeconds(fadeTime);
        // At once, so that a use later in this frame gets an overlay that stays.
        Object.DestroyNow();
    }
}
