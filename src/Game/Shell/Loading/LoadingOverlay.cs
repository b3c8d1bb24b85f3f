using Quadrille.Engine;

namespace Quadrille.Game.Shell.Loading;

/// <summary>What the loading overlays share: a percentage that creeps up by itself, or a text of the caller's in its place.</summary>
public abstract class LoadingOverlay : Component
{
    private const float StepSeconds = 1 / 60f;

    public Text loadingText = null!;
    public int percent;
    public string percentSuffix = " %";

    /// <summary>One of these, drawn sixty times a second, is added to the percentage.</summary>
    public int[] percentSteps = [0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 1, 2, 3, 4, 5];

    /// <summary>True while a text of the caller's stands in place of the percentage.</summary>
    public bool isCustomText;

    private float restTime;

    public void ShowCustomLoadingText(string text)
    {
        isCustomText = true;
        loadingText.Content = text;
    }

    protected override void OnStep()
    {
        for (restTime += Clock.UnscaledDelta; restTime >= StepSeconds; restTime -= StepSeconds)
            Creep();
        if (!isCustomText)
            WriteText();
    }

    protected void WriteText() => loadingText.SetText($"{percent}{percentSuffix}");

    /// <summary>It stops short of 100, which only the end of the loading brings.</summary>
    private void Creep()
    {
        if (percent <= 98)
            percent = Math.Min(99, percent + ListUtil.PickRandom(percentSteps));
    }
}
