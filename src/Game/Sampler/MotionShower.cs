/*
 * Carries out what the buttons of the motion screen ask for. Quick effects act at once on the
 * text, the first child or the clock; messages go to the shared popup, the toasts or the warning;
 * the loading overlays run as routines that start, wait and end them. Text and Warning must be set
 * before a button is pressed.
 */
using System.Collections;
using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Game.Sampler;

/// <summary>Shows what a button of <see cref="MotionScene"/> names.</summary>
internal sealed class MotionShower : Component
{
    public Text Text { get; set; } = null!;

    public SomethingWentWrong Warning { get; set; } = null!;

    /// <summary>
    /// Looked up at each use and not kept; a popup must exist by then, since the ! checks nothing.
    /// </summary>
    private static CommonPopup Popup => CommonPopup.ins!;

    public void Type() => Text.TypeTo("Typed, with <color=#FFB726>a colour tag</color> that is never seen.", 2);

    /// <summary>
    /// The first child is the title, because MotionScene adds it before the rest.
    /// </summary>
    public void Shake() => Object.Children[0].Transform.ShakePosition(0.6f, 40);

    public void Punch() => Object.Children[0].Transform.PunchRotation(0.6f, new Vector3(0, 0, 20));

    public void Toast() => ToastManager.Instance?.showToast("“Quillop” is yours.");

    public void LongToast() => ToastManager.Instance?.showToast("The break wasn't over, so nothing has changed.");

    /// <summary>
    /// Flips 1 to 0 and 0 to 1; a scale of 0.25 would become 0.75.
    /// </summary>
    public void Pause() => Clock.Scale = 1 - Clock.Scale;

    public void ShowOne() => Popup.Show(
        "ERROR", "Load assets fail, please back to home and try again!", "Home", Popup.Hide, closeWhenTouchOut: false);

    public void ShowTwo() => Popup.Show("LEAVE?", "The song is not over yet.", "Leave", Popup.Hide, "Stay", Popup.Hide);

    public void ShowFour() => Popup.Show(
        "FOUR", "Each of these closes the box, and so does a touch beside it.",
        "One", Popup.Hide, "Two", Popup.Hide, "Three", Popup.Hide, "Four", Popup.Hide);

    public void ShowWarning() => Warning.ShowWarning("Clear week <color=#FF4F79>The Night Fair</color>\nto open this mode!");

    public void ShowLoading() => StartRoutine(LoadingRoutine());

    public void ShowAlphaLoading() => StartRoutine(AlphaLoadingRoutine());

    private static IEnumerator LoadingRoutine()
    {
        // The wait below counts real seconds, so a clock stopped by Pause does not keep the
        // overlay up.
        SceneLoading.Instance.StartLoading();
        yield return Wait.RealSeconds(2.5f);
        SceneLoading.Instance.EndLoading();
    }

    private static IEnumerator AlphaLoadingRoutine()
    {
        AlphaLoading.Instance.StartLoading(0.5f);
        yield return Wait.RealSeconds(2);
        AlphaLoading.Instance.EndLoading(0.5f);
    }
}
