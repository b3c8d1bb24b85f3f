namespace Quadrille.Game.Play.Lanes;

/// <summary>How a key that is held goes on from lane to lane. Its press has gone to the first one.</summary>
public sealed class LaneRepeat
{
    /// <summary>Whoever means a single lane has let go by then.</summary>
    private const float SecondsToSecondLane = 0.25f;
    private const float SecondsToNextLane = 0.14f;

    private float secondsLeft;

    public void Begin() => secondsLeft = SecondsToSecondLane;

    /// <summary>Lets a moment pass for which the key is held.</summary>
    /// <returns>True when it goes on to another lane.</returns>
    public bool Advance(float seconds)
    {
        secondsLeft -= seconds;
        if (secondsLeft > 0)
            return false;
        secondsLeft += SecondsToNextLane;
        return true;
    }
}
