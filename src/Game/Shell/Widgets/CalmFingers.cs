using System.Collections;
using Quadrille.Engine;

namespace Quadrille.Game.Shell.Widgets;

/// <summary>Buttons that come up where somebody has just played wait for the fingers, which would press one unread.</summary>
public static class CalmFingers
{
    /// <summary>Whoever presses nothing for so long has seen that the song is over.</summary>
    public const float RestSeconds = 0.5f;

    /// <summary>By then nobody sings any more: who still presses is impatient.</summary>
    private const float LongestWait = 4;

    public static IEnumerator Await()
    {
        var (clock, fingers) = (World.Current.Clock, World.Current.Input.Fingers);
        var end = clock.Now + LongestWait;
        for (var rest = 0f; rest < RestSeconds && clock.Now < end; rest = HasNew(fingers) ? 0 : rest + clock.Delta)
            yield return null;
    }

    private static bool HasNew(FingerList fingers)
    {
        foreach (var finger in fingers)
        {
            if (finger is { Phase: FingerPhase.Began, IsKey: false })
                return true;
        }
        return false;
    }
}
