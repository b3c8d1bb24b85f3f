/*
 * Counts upwards in a store without end, starting one past the count it finds there, and writes
 * the number under several keys, two of them within one Together call.
 */
using Quadrille.Engine;

namespace Quadrille.Tests.Engine.Storage;

/// <summary>A game that changes its store without pause until somebody kills it.</summary>
internal static class StoreWriter
{
    public static void WriteWithoutPause(string folder)
    {
        var store = new KeyValueStore(folder, new Log());
        for (var i = store.GetInt("count") + 1; ; i++)
        {
            store.SetInt("count", i);
            store.SetString("copy", i.ToString());
            store.SetString("time", DateTime.UtcNow.Ticks.ToString());
            store.SetFloat($"other{i % 500}", i);
            // A for loop has a single i, so the lambda captures a copy of its own.
            var mark = i;
            store.Together(() =>
            {
                store.SetInt("mark", mark);
                store.SetInt("reward", mark);
            });
            if (i % 1000 == 0)
                Console.WriteLine(i);
        }
    }
}
