namespace Quadrille.Engine;

/// <summary>Keeps a table of values in one file, written by a thread of its own soon after a change.</summary>
internal sealed class StoreFile : IDisposable
{
    /// <summary>Changes that come close together are written together. A write must end within a second of its change.</summary>
    private const int GatherMilliseconds = 250;

    // The system's numbers for "another process holds this file".
    private const int HeldOnWindows = 32;
    private const int HeldOnLinux = 11;
    private const int HeldOnMac = 35;

    private readonly string path;
    private readonly Log log;
    private readonly FileStream? lockFile;
    private readonly object gate = new();
    private Dictionary<string, StoredValue> values = [];
    private Thread? writer;
    private bool hasChanges;
    private bool isUrgent;
    private bool isEnding;

    public StoreFile(string folder, Log log)
    {
        this.log = log;
        path = Path.Combine(folder, "store.json");
        try
        {
            Directory.CreateDirectory(folder);
            lockFile = TakeLock(Path.Combine(folder, "store.lock"));
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            GiveUpWriting("The folder of the saved game can't be written.", fault);
        }
    }

    public string? ReadOnlyReason { get; private set; }

    public string? RepairNote { get; private set; }

    /// <summary>Reads the file. Of a damaged one a copy is set aside, and the game goes on with what can be read.</summary>
    public Dictionary<string, StoredValue> Load()
    {
        byte[] content;
        try
        {
            if (!File.Exists(path))
                return [];
            content = File.ReadAllBytes(path);
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            // What can't be read now may be whole: it must not be written over.
            GiveUpWriting("The saved game can't be read.", fault);
            return [];
        }
        var read = new Dictionary<string, StoredValue>();
        if (!StoreText.TryRead(content, read))
            SetAside(content, read.Count);
        return read;
    }

    public void StartWriting(Dictionary<string, StoredValue> table)
    {
        values = table;
        if (ReadOnlyReason != null)
            return;
        hasChanges = RepairNote != null;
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

    public void Dispose()
    {
        lock (gate)
        {
            isEnding = true;
            Monitor.Pulse(gate);
        }
        writer?.Join();
        lockFile?.Dispose();
    }

    private void WriteChanges()
    {
        var text = new StoreText();
        while (WaitForChanges())
            Write(text);
    }

    /// <returns>False when the game ends and nothing is left to write.</returns>
    private bool WaitForChanges()
    {
        lock (gate)
        {
            while (!hasChanges && !isEnding)
                Monitor.Wait(gate);
            if (!isUrgent && !isEnding)
                Monitor.Wait(gate, GatherMilliseconds);
            (var isNeeded, hasChanges, isUrgent) = (hasChanges, false, false);
            return isNeeded;
        }
    }

    private void Write(StoreText text)
    {
        ReadOnlySpan<byte> content;
        lock (values)
            content = text.Write(values);
        try
        {
            Files.ReplaceWhole(path, content);
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            log.Once(LogLevel.Error, $"The saved game can't be written; the game tries on: {fault.Message}");
            TryAgain();
        }
    }

    private void TryAgain()
    {
        lock (gate)
            hasChanges = !isEnding;
    }

    /// <summary>Nobody else can open the lock file while this game holds it, and the system lets go of it when the game dies.</summary>
    private FileStream? TakeLock(string lockPath)
    {
        try
        {
            return new FileStream(lockPath, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
        }
        catch (IOException fault) when ((fault.HResult & 0xFFFF) is HeldOnWindows or HeldOnLinux or HeldOnMac)
        {
            GiveUpWriting("The game is already open in another window.", fault);
            return null;
        }
    }

    private void GiveUpWriting(string reason, Exception fault)
    {
        ReadOnlyReason = reason;
        log.Warning($"{reason} Nothing of this run will be kept. ({fault.Message})");
    }

    private void SetAside(byte[] damaged, int entriesRead)
    {
        if (ReadOnlyReason != null)
            return;
        var aside = $"{path}.damaged-{DateTime.UtcNow:yyyyMMdd-HHmmss}";
        try
        {
            File.WriteAllBytes(aside, damaged);
            RepairNote = $"The saved game is damaged. {(entriesRead > 0 ? "What could be read of it is kept." : "Nothing of it could be read, so the game starts fresh.")} The old file is \"{aside}\".";
            log.Error(RepairNote);
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            GiveUpWriting("The damaged saved game can't be set aside.", fault);
        }
    }
}
