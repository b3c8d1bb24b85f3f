using System.Collections.Concurrent;
using System.Globalization;

namespace Quadrille.Tests.Game.Evenings;

/// <summary>EVENINGS=100 in the environment has that many played, each with a player of its own; EVENINGS=16-16 plays the sixteenth alone.</summary>
public sealed class EveningTests
{
    [Fact]
    public void NothingSpoilsAnEvening()
    {
        var range = (Environment.GetEnvironmentVariable("EVENINGS") ?? "1").Split('-').Select(static number => int.Parse(number, CultureInfo.InvariantCulture)).ToArray();
        var faults = new ConcurrentBag<string>();
        Parallel.For(range.Length == 1 ? 1 : range[0], range[^1] + 1, new ParallelOptions { MaxDegreeOfParallelism = Math.Max(1, Environment.ProcessorCount / 2) }, seed =>
        {
            using var evening = new Evening(seed);
            evening.Play(minutes: 30);
            foreach (var fault in evening.Faults)
                faults.Add(fault);
        });
        // The same fault comes back evening after evening: one of each kind tells enough.
        var kinds = faults.GroupBy(static fault => fault.Split('\n')[0]).OrderByDescending(static kind => kind.Count());
        Assert.True(faults.IsEmpty, string.Join("\n\n", kinds.Select(static kind => $"{kind.Count()} times: {kind.First()}")));
    }
}
