using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Tests.Game.Evenings;

/// <summary>Two hands at the window: what they begin, they end by themselves a moment later.</summary>
internal sealed class Hands(World world)
{
    private readonly PriorityQueue<Action, (double Time, int Order)> coming = new();
    private double now;
    private int lastFinger;
    private int lastOrder;

    /// <summary>Does what is due in the coming frame.</summary>
    public void Step(double seconds)
    {
        now += seconds;
        while (coming.TryPeek(out _, out var due) && due.Time <= now)
            coming.Dequeue()();
    }

    public void After(double seconds, Action action) => coming.Enqueue(action, (now + seconds, ++lastOrder));

    /// <summary>Puts a finger down, moves it if there is another place to go to, and lifts it.</summary>
    public void Touch(Vector2 from, Vector2 to, double seconds)
    {
        const int Steps = 6;
        var finger = ++lastFinger % 10;
        Feed(finger, FingerPhase.Began, from);
        for (var i = 1; i <= Steps && from != to; i++)
        {
            var place = Vector2.Lerp(from, to, i / (float)Steps);
            After(seconds * i / (Steps + 1), () => Feed(finger, FingerPhase.Moved, place));
        }
        After(seconds, () => Feed(finger, FingerPhase.Ended, to));
    }

    public void Press(Key key, double seconds = 0.05)
    {
        Set(key, isDown: true);
        After(seconds, () => Set(key, isDown: false));
    }

    public void Set(Key key, bool isDown) => world.Input.FeedKey(key, isDown, world.Audio.Now);

    private void Feed(int finger, FingerPhase phase, Vector2 place)
    {
        if (finger == 0)
            world.Input.FeedPointer(place);
        world.Input.Feed(new Finger(finger, phase, place, world.Audio.Now));
    }
}
