using System.Diagnostics;
using Quadrille.Engine;

namespace Quadrille.Tests.Engine.Storage;

/// <summary>A second copy of the game, in a process of its own, that has a store open until it is disposed.</summary>
internal sealed class OtherGame : IDisposable
{
    private readonly Process process;

    /// <param name="hasLocks">False lets it find a folder that knows no locks.</param>
    public OtherGame(string folder, bool hasLocks = true)
    {
        process = Process.Start(new ProcessStartInfo("dotnet", [typeof(OtherGame).Assembly.Location, "open-store", folder, hasLocks.ToString()])
        {
            RedirectStandardInput = true,
            RedirectStandardOutput = true,
        })!;
        Coins = int.Parse(process.StandardOutput.ReadLine()!);
        ReadOnlyReason = process.StandardOutput.ReadLine()!;
    }

    public int Coins { get; }

    /// <summary>Empty when it may write.</summary>
    public string ReadOnlyReason { get; }

    /// <summary>What the other process does: it finds a coin more, and waits.</summary>
    public static void Open(string folder, bool hasLocks)
    {
        if (!hasLocks)
            LocklessSystem.Begin();
        using var store = new KeyValueStore(folder, new Log());
        var coins = store.GetInt("coins");
        Console.WriteLine(coins);
        Console.WriteLine(store.ReadOnlyReason);
        store.SetInt("coins", coins + 1);
        Console.ReadLine();
    }

    public void Dispose()
    {
        process.StandardInput.Close();
        process.WaitForExit();
        process.Dispose();
    }
}
