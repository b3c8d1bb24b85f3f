using System.Runtime;
using Quadrille.Engine;

namespace Quadrille.Desktop;

/// <summary>Asks the runtime for a stretch without collections. It ends by itself should a song ever need more than the room set aside.</summary>
internal sealed class CollectorCalm : ICalm
{
    /// <summary>A song's texts and small lists take a tenth of it.</summary>
    private const long RoomInBytes = 32 << 20;

    private static bool IsCalm => GCSettings.LatencyMode == GCLatencyMode.NoGCRegion;

    public void Begin()
    {
        if (!IsCalm)
            GC.TryStartNoGCRegion(RoomInBytes);
    }

    public void End()
    {
        if (!IsCalm)
            return;
        try
        {
            GC.EndNoGCRegion();
        }
        catch (InvalidOperationException)
        {
            // Another thread has used up the room in this very moment, so the calm has ended by itself.
        }
    }
}
