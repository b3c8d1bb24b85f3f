using System.Diagnostics;

namespace Quadrille.Engine;

/// <summary>Keeps a table of values in one file, written by a thread of its own soon after a change.</summary>
/// <param name="patience">For how long a disk that refuses is asked again, at the start, while writing and at the end, before it counts as a failure.</param>
internal sealed class StoreFile(string folder, Log log, TimeSpan patience) : IDisposable
{
    /// <summary>Changes that come close together are written together. A write must end within a second of its change.</summary>
    private const int GatherMilliseconds = 250;

    // The system's numbers for "another process holds this file".
    private const int HeldOnWindows = 32;
    private const int HeldOnLinux = 11;
    private const int HeldOnMac = 35;

    private readonly string path = Path.Combine(folder, "store.json");
    private readonly string lockPath = Path.Combine(folder, "store.lock");
    private readonly StoreText text = new();
    private readonly object gate = new();
    private Dictionary<string, StoredValue> values = [];
    private FileStream? lockFile;
    private Thread? writer;
    private Stopwatch? failing;
    private volatile string? trouble;
    private bool hasChanges;
    private bool isUrgent;
    private bool isEnding;

    public string? ReadOnlyReason { get; private set; }

    public string? RepairNote { get; private set; }

    /// <summary>Why changes don't reach the disk since the writing began, in words for the player; none while they do.</summary>
    public string? Trouble => trouble;

    /// <summary>Whoever deletes the folder of a running game takes the lock along, and a file of that name may be another game's.</summary>
    private bool HoldsLock => lockFile != null && File.GetLastWriteTimeUtc(lockPath) == File.GetLastWriteTimeUtc(lockFile.SafeFileHandle);

    /// <summary>Takes the lock and reads the file. Of a damaged one a copy is set aside, and the game goes on with what can be read.</summary>
    public Dictionary<string, StoredValue> Load()
    {
        try
        {
            Patiently(TakeLock);
        }
        catch (Exception fault) when (IsOfDisk(fault))
        {
            GiveUpWriting(IsHeld(fault) ? "The game is already open in another window." : "The folder of the saved game can't be written.", fault);
        }
        var read = new Dictionary<string, StoredValue>();
        try
        {
            Patiently(() => Read(read));
        }
        catch (Exception fault) when (IsOfDisk(fault))
        {
            // What can't be read now may be whole: it must not be written over.
            GiveUpWriting("The saved game can't be read.", fault);
        }
        return read;
    }

    public void StartWriting(Dictionary<string, StoredValue> table)
    {
        values = table;
        if (ReadOnlyReason != null)
            return;
        writer = new Thread(WriteChanges) { Name = "Store", IsBackground = true };
        writer.Start();
    }

    public void NoteChange()
    {
        lock (gate)
        {
            if (hasChanges)
                return;
            hasChanges = true;
            Monitor.Pulse(gate);
        }
    }

    public void WriteSoon()
    {
        lock (gate)
        {
            isUrgent = hasChanges;
            Monitor.Pulse(gate);
        }
    }

    /// <summary>Ends the writing with what is left. Can be called again.</summary>
    /// <returns>False when the disk has refused it.</returns>
    public bool TryFinish()
    {
        lock (gate)
        {
            isEnding = true;
            Monitor.Pulse(gate);
        }
        writer?.Join();
        if (ReadOnlyReason != null || (!hasChanges && HoldsLock))
            return true;
        try
        {
            Patiently(Write);
            return true;
        }
        catch (Exception fault) when (IsOfDisk(fault))
        {
            log.Error($"The last changes of the saved game can't be written: {fault.Message}");
            return false;
        }
    }

    public void Dispose() => lockFile?.Dispose();

    private static bool IsOfDisk(Exception fault) => fault is IOException or UnauthorizedAccessException;

    private static bool IsHeld(Exception fault) => fault is IOException && (fault.HResult & 0xFFFF) is HeldOnWindows or HeldOnLinux or HeldOnMac;

    /// <summary>Scanners and backups hold a file for a moment, and the game that was closed last may still be writing.</summary>
    private void Patiently(Action act)
    {
        for (var watch = Stopwatch.StartNew(); ; Thread.Sleep(GatherMilliseconds))
        {
            try
            {
                act();
                return;
            }
            catch (Exception fault) when (IsOfDisk(fault) && watch.Elapsed < patience)
            {
                // The next try may go better.
            }
        }
    }

    /// <summary>Nobody else can hold the lock file while this game does, and the system lets go of it when the game dies.</summary>
    private void TakeLock()
    {
        lockFile?.Dispose();
        lockFile = null;
        Directory.CreateDirectory(folder);
        // On Linux a message window is a copy of the game's process, and may outlive it. It has the same files open, but no part of one locked.
        var locksPart = OperatingSystem.IsLinux();
        var file = new FileStream(lockPath, FileMode.OpenOrCreate, FileAccess.ReadWrite, locksPart ? FileShare.ReadWrite : FileShare.None);
        try
        {
            if (locksPart)
                file.Lock(0, 1);
            lockFile = file;
        }
        catch (IOException fault) when (locksPart && !IsHeld(fault))
        {
            // Some network folders know no locks: the game is kept there all the same.
            lockFile = file;
        }
        finally
        {
            if (lockFile == null)
                file.Dispose();
        }
    }

    private void Read(Dictionary<string, StoredValue> read)
    {
        if (ReadOnlyReason == null && TryReadUnfinished(read))
            return;
        read.Clear();
        if (!File.Exists(path))
            return;
        var content = File.ReadAllBytes(path);
        if (!StoreText.TryRead(content, read) && ReadOnlyReason == null)
            SetAside(content, read.Count);
    }

    /// <summary>Takes over what the last game has written whole, but could not put in the old file's place because somebody held that.</summary>
    private bool TryReadUnfinished(Dictionary<string, StoredValue> read)
    {
        var unfinished = Files.SecondOf(path);
        if (!File.Exists(unfinished) || File.GetLastWriteTimeUtc(unfinished) < File.GetLastWriteTimeUtc(path)
            || !StoreText.TryRead(File.ReadAllBytes(unfinished), read))
            return false;
        try
        {
            File.Move(unfinished, path, overwrite: true);
        }
        catch (Exception fault) when (IsOfDisk(fault))
        {
            // It is still held, so this game goes on trying.
            hasChanges = true;
        }
        return true;
    }

    private void WriteChanges()
    {
        while (ReadOnlyReason == null && WaitForChanges())
        {
            try
            {
                Write();
                (failing, trouble) = (null, null);
            }
            catch (Exception fault) when (IsOfDisk(fault))
            {
                NoteFailure(fault);
            }
        }
    }

    /// <returns>False when the game ends.</returns>
    private bool WaitForChanges()
    {
        lock (gate)
        {
            while (!hasChanges && !isEnding)
                Monitor.Wait(gate);
            if (!isUrgent && !isEnding)
                Monitor.Wait(gate, GatherMilliseconds);
            return !isEnding;
        }
    }

    private void Write()
    {
        lock (gate)
            (hasChanges, isUrgent) = (false, false);
        ReadOnlySpan<byte> content;
        lock (values)
            content = text.Write(values);
        try
        {
            if (!HoldsLock)
                TakeLock();
            Files.ReplaceWhole(path, content);
        }
        catch
        {
            lock (gate)
                hasChanges = true;
            throw;
        }
    }

    private void NoteFailure(Exception fault)
    {
        log.Once(LogLevel.Error, $"The saved game can't be written; the game tries on: {fault.Message}");
        failing ??= Stopwatch.StartNew();
        if (lockFile == null && IsHeld(fault))
        {
            GiveUpWriting("The folder of the saved game was deleted, and another window has begun a new one.", fault);
            trouble = ReadOnlyReason;
        }
        else if (failing.Elapsed >= patience)
            trouble = $"The saved game can't be written. Is the disk full, or \"{folder}\" locked?";
    }

    private void GiveUpWriting(string reason, Exception fault)
    {
        ReadOnlyReason = reason;
        log.Warning($"{reason} Nothing of this run will be kept. ({fault.Message})");
    }

    private void SetAside(byte[] damaged, int entriesRead)
    {
        var aside = $"{path}.damaged-{DateTime.UtcNow:yyyyMMdd-HHmmss}";
        try
        {
            File.WriteAllBytes(aside, damaged);
        }
        catch (Exception fault) when (IsOfDisk(fault))
        {
            GiveUpWriting("The damaged saved game can't be set aside.", fault);
            return;
        }
        hasChanges = true;
        RepairNote = $"The saved game is damaged. {(entriesRead > 0 ? "What could be read of it is kept." : "Nothing of it could be read, so the game starts fresh.")} The old file is \"{aside}\".";
        log.Error(RepairNote);
    }
}
