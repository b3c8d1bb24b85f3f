using Quadrille.Engine;

namespace Quadrille.Game.Shell.Widgets;

/// <summary>Shows how many frames a second the game draws, if the player wants to know.</summary>
public sealed class FpsCounter : Component
{
    public Text fpsText = null!;

    /// <summary>Real seconds between two looks.</summary>
    public float hudRefreshRate = 1;

    private double nextRefreshTime;

    public static FpsCounter? ins => Latest<FpsCounter>.Value;

    public void ShowFPS(bool show) => fpsText.Object.SetActive(show);

    protected override void OnCreate() => Latest<FpsCounter>.Value = this;

    protected override void OnStart() => ShowFPS(SettingController.IsShowFPSStatus);

    protected override void OnStep()
    {
        if (Clock.RealNow <= nextRefreshTime || Clock.UnscaledDelta <= 0)
            return;
        fpsText.SetText($"FPS: {(int)(1 / Clock.UnscaledDelta)}");
        nextRefreshTime = Clock.RealNow + hudRefreshRate;
    }
}
