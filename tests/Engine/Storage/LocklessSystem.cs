using System.Runtime.InteropServices;

namespace Quadrille.Tests.Engine.Storage;

/// <summary>Lets Linux answer as it does for some network folders: files there have no parts that could be locked.</summary>
internal static class LocklessSystem
{
    private const int ForbidNewRights = 38;
    private const int SetFilter = 22;
    private const int FilterMode = 2;
    private const int SetLock = 6;
    private const uint NoLocksAvailable = 37;

    /// <summary>From now on this thread gets no locks, nor do those that it starts.</summary>
    public static void Begin()
    {
        var control = RuntimeInformation.ProcessArchitecture == Architecture.Arm64 ? 25u : 72u;
        // A small program of the system's own kind looks at each call of this thread.
        ulong[] steps =
        [
            Step(0x20, 0), // what is called
            Step(0x15, control, otherwise: 3),
            Step(0x20, 24), // what it shall do with a file
            Step(0x15, SetLock, otherwise: 1),
            Step(0x06, 0x5_0000 | NoLocksAvailable),
            Step(0x06, 0x7FFF_0000), // goes on as usual
        ];
        var held = GCHandle.Alloc(steps, GCHandleType.Pinned);
        var filter = new Filter { Length = (ushort)steps.Length, Steps = held.AddrOfPinnedObject() };
        if (prctl(ForbidNewRights, 1, 0, 0, 0) != 0 || prctl(SetFilter, FilterMode, ref filter, 0, 0) != 0)
            throw new InvalidOperationException("This system lets nobody filter its calls.");
        held.Free();
    }

    private static ulong Step(ushort code, uint value, byte otherwise = 0) => code | (ulong)otherwise << 24 | (ulong)value << 32;

    [DllImport("libc")]
    private static extern int prctl(int option, nint a, nint b, nint c, nint d);

    [DllImport("libc")]
    private static extern int prctl(int option, nint a, ref Filter filter, nint c, nint d);

    [StructLayout(LayoutKind.Sequential)]
    private struct Filter
    {
        public ushort Length;
        public nint Steps;
    }
}
