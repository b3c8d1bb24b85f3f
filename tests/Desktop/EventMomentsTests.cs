using Quadrille.Desktop;

namespace Quadrille.Tests.Desktop;

public class EventMomentsTests
{
    [Fact]
    public void EventsThatWaitedForALongFrameKeepTheirMoments()
    {
        var moments = new EventMoments();
        // The other clock stands 500 s behind ours, and the first event took 1 ms.
        Assert.Equal(1000.001, moments.Find(1000.001, 500_000), 6);
        moments.NothingBefore(1000.001);
        Assert.Equal(1000.051, moments.Find(1000.200, 500_050), 6);
        Assert.Equal(1000.101, moments.Find(1000.200, 500_100), 6);
        // A faster way than any before moves the estimate, but never ahead of what was handed over already.
        moments.NothingBefore(1000.200);
        Assert.Equal(1000.3, moments.Find(1000.3, 500_300), 6);
        Assert.Equal(1000.2, moments.Find(1000.301, 500_100), 6);
    }

    [Fact]
    public void WithoutAStampOrAfterTheOtherClockWasSetAnewTheMomentIsNow()
    {
        var moments = new EventMoments();
        Assert.Equal(5, moments.Find(5, null));
        Assert.Equal(6, moments.Find(6, 4_000_000_000));
        Assert.Equal(7, moments.Find(7, 0));
        Assert.Equal(8, moments.Find(8, 1000), 6);
    }
}
