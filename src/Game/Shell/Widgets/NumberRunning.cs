/*
 * A call to startRun turns the duration into a whole step per frame, and OnStep adds it and writes
 * the text until the target is reached. A new call replaces the run in progress, whose callback is
 * then dropped.
 */
using System.Globalization;
using Quadrille.Engine;

namespace Quadrille.Game.Shell.Widgets;

/// <summary>Lets a number run to its new value.</summary>
public sealed class NumberRunning : Component
{
    /// <summary>The object's own text unless the scene says otherwise.</summary>
    public Text? text;
    public string prefix = "";
    public string suffix = "";

    /// <summary>Writes thousands apart.</summary>
    public bool isDotFormat;

    private double numFrom;
    private double numTo;
    private int stepPerFrame;
    private bool isRunning;
    private Action? onFinish;

    /// <param name="duration">Seconds at the present frame rate; small differences take less.</param>
    public void startRun(double from, double to, float duration, Action? onFinish)
    {
        (numFrom, numTo, this.onFinish) = (from, to, onFinish);
        // From 0 to 100 in 1 second at 0.25 seconds a frame makes 25 a step. The cast cuts
        // fractions, so a slow run would stand still without the step of 1 below.
        stepPerFrame = (int)((to - from) / (duration / Clock.Delta));
        if (stepPerFrame == 0)
            stepPerFrame = Math.Sign(to - from);
        isRunning = true;
    }

    public void setPrefix(string value) => prefix = value;

    public void setSuffic(string value) => suffix = value;

    public void setText(string value) => text!.Content = value;

    public string FormatValue(double value) =>
        isDotFormat ? CommonUtil.FormatNumber(value) : value.ToString("G15", CultureInfo.InvariantCulture);

    protected override void OnStart() => text ??= Object.Get<Text>();

    protected override void OnStep()
    {
        if (!isRunning)
            return;
        // Stops one step early to land exactly on the target: 0 to 10 by 3 shows 3, 6, 9, 10.
        var isOnTheWay = stepPerFrame >= 1 ? numFrom < numTo - stepPerFrame : numFrom > numTo - stepPerFrame;
        numFrom = isOnTheWay ? numFrom + stepPerFrame : numTo;
        // Cleared before the callback, which may start another run.
        isRunning = isOnTheWay;
        setText(prefix + FormatValue(numFrom) + suffix);
        if (!isOnTheWay)
            onFinish?.Invoke();
    }
}
