namespace Quadrille.Desktop;

/// <summary>Begins each frame at a good moment of the screen's cycle, and takes in events while it waits for it.</summary>
/// <remarks>
/// A frame that begins late shows fresher fingers, and events that come during the wait get exact moments. The card
/// holds a finished frame back until the screen is ready; where it doesn't, the wait keeps the pace alone.
/// </remarks>
internal sealed class FramePacer(EventTap events)
{
    /// <summary>A little less than a cycle, so that the wait never slows down a card that keeps the pace.</summary>
    private const double ShortestFrame = 0.97;

    /// <summary>Part of the cycle that is left to pass before a frame begins; falls when frames come late because of it.</summary>
    private double waitPart = 0.5;
    private double frameStart;
    private double shownAt;

    /// <param name="refreshRate">Pictures a second that the screen shows.</param>
    public void WaitForFrame(int refreshRate)
    {
        var cycle = 1.0 / refreshRate;
        var due = Math.Max(shownAt + cycle * waitPart, frameStart + cycle * ShortestFrame);
        events.Pump();
        while (EventTap.Now < due)
        {
            Thread.Sleep(1);
            events.Pump();
        }
        frameStart = EventTap.Now;
    }

    /// <param name="workDone">When the frame was handed to the card.</param>
    public void NoteShown(double workDone, int refreshRate)
    {
        var cycle = 1.0 / refreshRate;
        var now = EventTap.Now;
        var missedTheScreen = now - shownAt > 1.5 * cycle && workDone - frameStart < cycle;
        if (missedTheScreen)
            waitPart /= 2;
        shownAt = now;
    }
}
