using Quadrille.Engine;

namespace Quadrille.Game.Shell.Widgets;

/// <summary>Counts whole seconds down on a text, in real time: it goes on while the game stands still.</summary>
public sealed class TimeCountDown : Component
{
    /// <summary>Where the countdown is written; the object's own text unless the scene says otherwise.</summary>
    public Text? text;

    /// <summary>Writes hours, minutes and seconds in place of a plain number.</summary>
    public bool isTimeFormat;
    public string prefixTxt = "";
    public string endTxt = "";

    /// <summary>Seconds that are left. A time that the scene sets starts running by itself.</summary>
    public float time;

    /// <summary>Real seconds between two steps.</summary>
    public float updateInterval = 1;

    /// <summary>Stands while nobody looks: what follows would be missed.</summary>
    public bool needsWatcher;

    private Action<bool>? onFinish;
    private Action<int>? onTick;
    private bool isRunning;
    private bool writesText;
    private int lastWholeSeconds;
    private double lastUpdateRealtime;

    /// <param name="onFinish">Called with true when the time has run out.</param>
    /// <param name="onTick">Called with the seconds left whenever these have dropped.</param>
    public void StartRun(int seconds, Action<bool>? onFinish, Action<int>? onTick)
    {
        this.onFinish = onFinish;
        this.onTick = onTick;
        Run(seconds);
    }

    /// <summary>Ends the countdown without a word to anybody.</summary>
    public void Stop() => isRunning = false;

    /// <summary>Doesn't count this frame. Whoever counts the time of something that can stand calls it for as long as that does.</summary>
    public void Hold() => lastUpdateRealtime += Clock.UnscaledDelta;

    public int GetTime() => (int)time;

    public void setText(string value) => text!.Content = value;

    /// <summary>False leaves the text to others until the next start.</summary>
    public void setUpdateTextFlag(bool value) => writesText = value;

    protected override void OnStart()
    {
        text ??= Object.Get<Text>();
        if (time > 0)
            Run((int)time);
    }

    protected override void OnStep()
    {
        if (needsWatcher && !World.Screen.HasFocus)
            Hold();
        if (isRunning && time < 0)
        {
            isRunning = false;
            onFinish?.Invoke(true);
        }
        if (!isRunning || Clock.RealNow < lastUpdateRealtime + updateInterval)
            return;
        time -= (float)(Clock.RealNow - lastUpdateRealtime);
        lastUpdateRealtime = Clock.RealNow;
        var wholeSeconds = (int)MathF.Ceiling(time);
        if (wholeSeconds < lastWholeSeconds)
        {
            lastWholeSeconds = wholeSeconds;
            onTick?.Invoke(wholeSeconds);
        }
        RefreshText();
    }

    private void Run(int seconds)
    {
        time = lastWholeSeconds = seconds;
        lastUpdateRealtime = Clock.RealNow;
        isRunning = writesText = true;
        RefreshText();
    }

    private void RefreshText()
    {
        var seconds = (int)MathF.Ceiling(time);
        if (!writesText || (text ?? Object.Get<Text>()) is not { } target)
            return;
        if (isTimeFormat)
            target.Content = prefixTxt + CommonUtil.FormatDurationUnits(seconds) + endTxt;
        else
            target.SetText($"{prefixTxt}{seconds}{endTxt}");
    }
}
