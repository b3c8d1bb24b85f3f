/*
 * Tests the store of numbers and texts that a game keeps in store.json, guarded by store.lock and
 * written by way of store.json.new. Most tests close one store, or damage its files, and then open
 * another on the same folder to see what is left. Disposing a store writes what is pending and
 * frees the folder, so the order of the using blocks matters. A store opened while another holds
 * the folder can read but not write. Log lines are gathered in one list, where repairs and faults
 * show up.
 */
using System.Collections.Concurrent;
using System.Diagnostics;
using Quadrille.Engine;

namespace Quadrille.Tests.Engine.Storage;

public sealed class KeyValueStoreTests : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("quadrille-test-").FullName;
    private readonly List<string> said = [];
    private readonly Log log = new();

    /// <summary>
    /// The level goes in front of the text, which lets a test tell an error from a mere note.
    /// </summary>
    public KeyValueStoreTests() => log.Written += (level, text) => said.Add($"{level}: {text}");

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Fact]
    public void TheNextRunReadsWhatThisOneStored()
    {
        using (var store = new KeyValueStore(folder, log))
        {
            store.SetInt("coins", int.MinValue);
            store.SetFloat("volume", 0.1f);
            store.SetFloat("endless", float.NegativeInfinity);
            // Ends in half a surrogate pair, which UTF-8 can't hold, so it comes back as the
            // replacement character.
            store.SetString("name", "Đỗ \"x\" \n\uD83D");
            store.SetInt("gone", 1);
            store.Delete("gone");
        }
        using var next = new KeyValueStore(folder, log);
        Assert.Equal(int.MinValue, next.GetInt("coins"));
        Assert.Equal(0.1f, next.GetFloat("volume"));
        Assert.Equal(float.NegativeInfinity, next.GetFloat("endless"));
        Assert.Equal("Đỗ \"x\" \n\uFFFD", next.GetString("name"));
        Assert.False(next.Has("gone"));
        Faults.None(said);
    }

    [Fact]
    public void AKeyHoldsOneKindAndOthersReadTheFallback()
    {
        using var store = new KeyValueStore(null, log);
        store.SetInt("key", 3);
        Assert.Equal((3, 0.5f, "none"), (store.GetInt("key"), store.GetFloat("key", 0.5f), store.GetString("key", "none")));
        // The text takes the place of the number under the same key, so the number is gone
        // afterwards.
        store.SetString("key", "text");
        Assert.Equal((7, "text"), (store.GetInt("key", 7), store.GetString("key")));
    }

    /// <summary>
    /// Nothing can be read from the first four. In the fifth, coins and name are left, since weeks
    /// and floats have the wrong shape. In the last, coins stands before a doubled comma and loud
    /// on a whole line, while weeks has two numbers and name is cut off.
    /// </summary>
    [Theory]
    [InlineData("", 0)]
    [InlineData("{}", 0)]
    [InlineData("[]", 0)]
    [InlineData("\0\0\0\0", 0)]
    [InlineData("{ \"ints\": { \"coins\": 12, \"weeks\": [] }, \"floats\": [], \"texts\": { \"name\": \"Mo\" } }", 2)]
    [InlineData("{\n\"ints\": {\n\"coins\": 12,,\n\"weeks\": 1 2\n},\n\"floats\": {\n\"loud\": 0.5\n},\n\"texts\": {\n\"name\": \"M", 2)]
    public void OfADamagedStoreAllIsKeptThatCanBeReadAndTheOldFileToo(string content, int entriesLeft)
    {
        File.WriteAllText(Path.Combine(folder, "store.json"), content);
        using (var store = new KeyValueStore(folder, log))
        {
            Assert.Equal(entriesLeft > 0 ? 12 : 0, store.GetInt("coins"));
            Assert.Equal(entriesLeft, new[] { "coins", "weeks", "loud", "name" }.Count(store.Has));
            Assert.Equal("Error: " + store.RepairNote, Assert.Single(said));
        }
        var aside = Directory.GetFiles(folder, "*.damaged-*").Single();
        Assert.Contains(aside, said[0]);
        Assert.Equal(content, File.ReadAllText(aside));
        using var next = new KeyValueStore(folder, log);
        // The mended store was saved without any new entry, so the next run finds nothing to
        // repair.
        Assert.Equal((null, entriesLeft > 0 ? 12 : 0), (next.RepairNote, next.GetInt("coins")));
    }

    /// <summary>The groups of numbers and texts stand whole in the file, also where the bit has hit the name of one.</summary>
    [Fact]
    public void AFlippedBitCostsTwoLinesAtMost()
    {
        string[] keys = ["a", "b", "c"];
        using (var store = new KeyValueStore(folder, log))
        {
            foreach (var key in keys)
            {
                store.SetInt("int " + key, 7);
                store.SetFloat("float " + key, 0.5f);
                // The text looks like a heading of the file itself, so a repair that searches for
                // headings could be led astray.
                store.SetString("text " + key, "{ \"ints\": {},");
            }
        }
        var file = Path.Combine(folder, "store.json");
        var whole = File.ReadAllBytes(file);
        // While another game holds the store, nobody writes a mended one.
        using var holder = new KeyValueStore(folder, log);
        // Steps of three bits touch each byte, and each place within a byte in turn: bit 10, for
        // example, is bit 2 of byte 1.
        for (var bit = 0; bit < whole.Length * 8; bit += 3)
        {
            whole[bit / 8] ^= (byte)(1 << bit % 8);
            File.WriteAllBytes(file, whole);
            // Flips the bit back, so that each round starts from the whole file with one error
            // only.
            whole[bit / 8] ^= (byte)(1 << bit % 8);
            using var store = new KeyValueStore(folder, log);
            // Numbers must be exact, but a text counts as left if it isn't empty, since the
            // flipped bit may lie inside it.
            var left = keys.Sum(key => (store.GetInt("int " + key) == 7 ? 1 : 0) + (store.GetFloat("float " + key) == 0.5f ? 1 : 0) + (store.GetString("text " + key)!.Length > 0 ? 1 : 0));
            Assert.True(left >= 7, $"{left} of 9 are left after bit {bit % 8} of byte {bit / 8}.");
        }
    }

    /// <summary>A disk loses whole blocks, headings and all.</summary>
    [Fact]
    public void ADamagedBlockCostsOnlyTheLinesThatItHits()
    {
        (string Key, object Value)[] entries = [("coins", 12), ("weeks", -3), ("loud", 0.5f), ("endless", float.NegativeInfinity), ("name", "Mo"), ("born", "0124")];
        using (var store = new KeyValueStore(folder, log))
        {
            foreach (var (key, value) in entries)
            {
                if (value is int number)
                    store.SetInt(key, number);
                else if (value is float size)
                    store.SetFloat(key, size);
                else
                    store.SetString(key, (string)value);
            }
        }
        var file = Path.Combine(folder, "store.json");
        var whole = File.ReadAllText(file);
        using var holder = new KeyValueStore(folder, log);
        for (var start = 0; start < whole.Length; start++)
        {
            var end = Math.Min(start + 40, whole.Length);
            // Blanks up to 40 characters with zeros and keeps the file's length; near the end the
            // block is shorter.
            File.WriteAllText(file, string.Concat(whole.AsSpan(0, start), new string('\0', end - start), whole.AsSpan(end)));
            using var store = new KeyValueStore(folder, log);
            foreach (var (key, value) in entries)
            {
                var place = whole.IndexOf($"\"{key}\"", StringComparison.Ordinal);
                // Passes over entries whose line, with the line breaks on both sides, touches the
                // block. With breaks at 20 and 35, the entry is skipped for starts from 0 to 35
                // and must be whole from 36 on.
                if (whole.LastIndexOf('\n', place) < end && whole.IndexOf('\n', place) >= start)
                    continue;
                object? left = value is int ? store.GetInt(key) : value is float ? store.GetFloat(key) : store.GetString(key);
                Assert.True(value.Equals(left), $"\"{key}\" is {left} after damage at {start}.");
            }
        }
    }

    [Fact]
    public void WhatAnEditorLeavesBehindIsNoDamage()
    {
        // Has a byte order mark, a whole number written as 12.0 and a float without a point, all
        // of which must load without a complaint.
        File.WriteAllText(Path.Combine(folder, "store.json"), "\uFEFF{ \"ints\": { \"coins\": 12.0 }, \"floats\": { \"loud\": 1 }, \"texts\": {} }");
        using var store = new KeyValueStore(folder, log);
        Assert.Equal((12, 1f), (store.GetInt("coins"), store.GetFloat("loud")));
        Faults.None(said);
    }

    [Fact]
    public void ASecondCopyReadsButLeavesTheStoreAlone()
    {
        using (var first = new KeyValueStore(folder, log))
            first.SetInt("coins", 1);
        using (var first = new KeyValueStore(folder, log))
        {
            using var second = new OtherGame(folder);
            Assert.Contains("already open", second.ReadOnlyReason);
            // The second game reads what was saved before, and its coming doesn't cost the first
            // one the right to write.
            Assert.Equal((false, 1), (first.IsReadOnly, second.Coins));
            first.SetInt("coins", 2);
        }
        using var next = new KeyValueStore(folder, log);
        Assert.Equal((false, 2), (next.IsReadOnly, next.GetInt("coins")));
    }

    /// <summary>On Linux a message window is a copy of the game's process: it outlives a killed game, with the same files open.</summary>
    [Fact]
    public void AMessageThatAKilledGameLeftBehindDoesNotKeepTheStore()
    {
        if (!OperatingSystem.IsLinux())
            return;
        // Sharing for reading and writing keeps the file open without shutting others out, so its
        // mere presence must not count as a running game.
        using var left = new FileStream(Path.Combine(folder, "store.lock"), FileMode.Create, FileAccess.ReadWrite, FileShare.ReadWrite);
        using var store = new KeyValueStore(folder, log);
        Assert.Null(store.ReadOnlyReason);
    }

    [Fact]
    public void AFolderWithoutLocksKeepsTheGameToo()
    {
        if (!OperatingSystem.IsLinux())
            return;
        using (var game = new OtherGame(folder, hasLocks: false))
            Assert.Equal("", game.ReadOnlyReason);
        using var next = new KeyValueStore(folder, log);
        // This test stores no coins itself, so the 1 comes from the other game and proves that it
        // could write.
        Assert.Equal(1, next.GetInt("coins"));
    }

    /// <summary>A folder in the way of the written file stands for a full disk, one in the way of the old file for a program that holds it.</summary>
    [Theory]
    [InlineData("store.json.new")]
    [InlineData("store.json")]
    public void WhatTheDiskRefusesIsToldAndTriedAgainUntilTheEnd(string refused)
    {
        // The inner folder keeps the obstacle from being empty, so it can't simply be replaced or
        // removed.
        var obstacle = Directory.CreateDirectory(Path.Combine(folder, refused, "full")).Parent!;
        var store = new KeyValueStore(folder, log);
        store.SetInt("coins", 5);
        WaitFor(() => store.Trouble != null);
        obstacle.Delete(recursive: true);
        // No entry is set in between: the store tries again by itself and clears Trouble once it
        // succeeds.
        WaitFor(() => store.Trouble == null);
        Assert.Contains("\"coins\": 5", File.ReadAllText(Path.Combine(folder, "store.json")));

        // The file has to go first, because in one of the cases the obstacle needs its name.
        File.Delete(Path.Combine(folder, "store.json"));
        Directory.CreateDirectory(Path.Combine(obstacle.FullName, "full"));
        store.SetInt("coins", 6);
        var questions = 0;
        // Dispose asks this after a failed write, and true means another try. The way is cleared
        // during the second question, so the try after it succeeds and there is no third.
        store.WantsAnotherTry = () =>
        {
            if (++questions == 2)
                obstacle.Delete(recursive: true);
            return true;
        };
        store.Dispose();
        using var next = new KeyValueStore(folder, log);
        Assert.Equal((2, 6), (questions, next.GetInt("coins")));
    }

    /// <param name="hours">How much newer it is than the old file.</param>
    [Theory]
    [InlineData("{ \"ints\": { \"coins\": 2 }, \"floats\": {}, \"texts\": {} }", 1, 2)]
    [InlineData("{ \"ints\": { \"coins\": 2 }, \"floats\": {}, \"texts\": {} }", -1, 1)]
    [InlineData("{ \"ints\": { \"coins\": 2 }, \"floats\": {}, \"te", 1, 1)]
    public void AWholeAndNewerFileThatWasNotPutInPlaceIsTakenOver(string unfinished, int hours, int expected)
    {
        var (old, waiting) = (Path.Combine(folder, "store.json"), Path.Combine(folder, "store.json.new"));
        File.WriteAllText(old, "{ \"ints\": { \"coins\": 1 }, \"floats\": {}, \"texts\": {} }");
        File.WriteAllText(waiting, unfinished);
        File.SetLastWriteTimeUtc(waiting, File.GetLastWriteTimeUtc(old).AddHours(hours));
        // While the lock is held elsewhere, the store may only read, so it must leave the waiting
        // file alone and show the old state.
        using (var holder = new FileStream(Path.Combine(folder, "store.lock"), FileMode.Create, FileAccess.ReadWrite, FileShare.None))
        using (var second = new KeyValueStore(folder, log))
            Assert.Equal(1, second.GetInt("coins"));
        using var next = new KeyValueStore(folder, log);
        // A waiting file that is turned down isn't damage to the store, so there is no repair note
        // in any case.
        Assert.Equal((expected, null), (next.GetInt("coins"), next.RepairNote));
    }

    [Fact]
    public void ADeletedFolderComesBackWithItsLock()
    {
        // Windows deletes no folder that a game holds open.
        if (OperatingSystem.IsWindows())
            return;
        var own = Path.Combine(folder, "own");
        using var store = new KeyValueStore(own, log);
        store.SetInt("coins", 5);
        WaitFor(() => File.Exists(Path.Combine(own, "store.json")));
        // This takes the lock file away too. The next write must bring back both, or the second
        // game below could write beside this one.
        Directory.Delete(own, recursive: true);
        store.SetInt("coins", 6);
        WaitFor(() => File.Exists(Path.Combine(own, "store.json")));
        using (var second = new OtherGame(own))
            Assert.Equal((false, 6), (second.ReadOnlyReason == "", second.Coins));

        Directory.Delete(own, recursive: true);
        using (var newcomer = new OtherGame(own))
        {
            Assert.Equal(("", 0), (newcomer.ReadOnlyReason, newcomer.Coins));
            // The newcomer now owns the folder, so the older store must report trouble instead of
            // writing over it.
            store.SetInt("coins", 7);
            WaitFor(() => store.Trouble != null);
        }
        using var next = new KeyValueStore(own, log);
        // The 1 was left by the newcomer; the 7 never reached the file.
        Assert.Equal(1, next.GetInt("coins"));
    }

    /// <summary>Ten games side by side are each killed five times; all their stores must stay whole and fresh.</summary>
    [Fact, Trait("Category", "Slow")]
    public void AKillAtAnyMomentLeavesAWholeStateOfTheLastSecond()
    {
        var ages = new ConcurrentBag<TimeSpan>();
        Parallel.For(0, 10, new ParallelOptions { MaxDegreeOfParallelism = 5 }, number => KillFiveTimes(number, ages));
        // A busy machine holds up some writes. A store that is late by itself is late every time.
        Assert.InRange(ages.Order().ElementAt(ages.Count / 2), TimeSpan.Zero, TimeSpan.FromSeconds(1));
    }

    private static void WaitFor(Func<bool> condition) => Assert.True(SpinWait.SpinUntil(condition, TimeSpan.FromSeconds(20)));

    /// <param name="ages">Takes how old the states were that the longer runs left.</param>
    private void KillFiveTimes(int number, ConcurrentBag<TimeSpan> ages)
    {
        var random = new Random(number);
        var own = Path.Combine(folder, number.ToString());
        var last = 0;
        for (var round = 0; round < 5; round++)
        {
            // Only the last run is sure to last over a second. A shorter one may be killed before
            // its first save, so its age would say nothing.
            var isLong = round == 4;
            var killed = WriteAndKill(own, isLong ? random.Next(1100, 1500) : random.Next(600));
            using var store = new KeyValueStore(own, log);
            Faults.None(said);
            var count = store.GetInt("count");
            // The kill may leave a state from between the two entries, so count may be ahead of
            // its copy by one, but no more.
            Assert.InRange(count - int.Parse(store.GetString("copy", "0")), 0, 1);
            Assert.Equal(store.GetInt("mark"), store.GetInt("reward"));
            // A kill may cost the newest entries, but never throws the store back behind what an
            // earlier round has read.
            Assert.True(count >= last);
            last = count;
            if (isLong)
                ages.Add(killed - new DateTime(long.Parse(store.GetString("time", "0"))));
        }
    }

    /// <returns>When it was killed.</returns>
    private static DateTime WriteAndKill(string folder, int milliseconds)
    {
        // Runs this test assembly as a program of its own, since a thread can't be killed the way
        // a process can.
        using var game = Process.Start(new ProcessStartInfo("dotnet", [typeof(StoreWriter).Assembly.Location, "write-store", folder])
        {
            RedirectStandardOutput = true,
        })!;
        // The first line shows that the writer is up, so the time until the kill doesn't include
        // the start of the runtime.
        Assert.NotNull(game.StandardOutput.ReadLine());
        Thread.Sleep(milliseconds);
        game.Kill();
        var killed = DateTime.UtcNow;
        // The files are only let go when the process has ended, and the caller opens the same
        // folder next.
        game.WaitForExit();
        return killed;
    }
}
