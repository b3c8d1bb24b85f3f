using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Tests.Game.Evenings;

/// <summary>Two hands at the window: what they begin, they end by themselves a moment later.</summary>
internal sealed class Hands(World world)
{
    private const int Steps = 6;

    private readonly PriorityQueue<Action, (double Time, int Order)> coming = new();
    private double frameStart;
    private int lastFinger;
    private int lastOrder;

    /// <summary>Seconds, from 0.</summary>
    public double Now { get; private set; }

    /// <summary>Does what is due in the coming frame, each thing at its own moment.</summary>
    public void Step(double seconds)
    {
        var end = frameStart + seconds;
        while (coming.TryPeek(out _, out var due) && due.Time < end)
        {
            Now = Math.Max(Now, due.Time);
            coming.Dequeue()();
        }
        Now = frameStart = end;
    }

    public void After(double seconds, Action action) => coming.Enqueue(action, (Now + seconds, ++lastOrder));

    /// <summary>Puts a finger down, moves it if there is another place to go to, and lifts it.</summary>
    public void Touch(Vector2 from, Vector2 to, double seconds)
    {
        var finger = ++lastFinger % 10;
        Feed(finger, FingerPhase.Began, from);
        if (from != to)
            Move(finger, from, to, 0, seconds * Steps / (Steps + 1));
        After(seconds, () => Feed(finger, FingerPhase.Ended, to));
    }

    /// <param name="wait">Seconds until it begins.</param>
    public void Move(int finger, Vector2 from, Vector2 to, double wait, double seconds)
    {
        for (var i = 1; i <= Steps; i++)
        {
            var place = Vector2.Lerp(from, to, i / (float)Steps);
            After(wait + seconds * i / Steps, () => Feed(finger, FingerPhase.Moved, place));
        }
    }

    public void Press(Key key, double seconds = 0.05)
    {
        Set(key, isDown: true);
        After(seconds, () => Set(key, isDown: false));
    }

    public void Set(Key key, bool isDown) => world.Input.FeedKey(key, isDown, SoundTime);

    public void Feed(int finger, FingerPhase phase, Vector2 place)
    {
        if (finger == 0)
            world.Input.FeedPointer(place);
        world.Input.Feed(new Finger(finger, phase, place, SoundTime));
    }

    private double SoundTime => world.Audio.Now + Now - frameStart;
}
