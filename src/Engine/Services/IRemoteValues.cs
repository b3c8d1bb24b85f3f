namespace Quadrille.Engine;

/// <summary>Values that the makers of the game can change after it was installed.</summary>
public interface IRemoteValues
{
    /// <summary>True once the values have arrived, some frames after the start or never.</summary>
    bool IsReady { get; }

    string GetText(string key, string fallback = "");
}

/// <summary>Reads the remote values from an optional file of the data folder: one JSON object, key → value.</summary>
public sealed class LocalRemoteValues(Files files, Clock clock, Log log) : IRemoteValues
{
    public const string FileName = "remote.json";

    /// <summary>A real service answers some time after the start, and callers must be ready for that.</summary>
    private const int FramesToAnswer = 10;

    private JsonNode values;
    private bool isRead;

    public bool IsReady
    {
        get
        {
            if (!isRead && clock.Frame >= FramesToAnswer)
                Read();
            return values.Exists;
        }
    }

    public string GetText(string key, string fallback = "") =>
        IsReady && values[key] is { Exists: true } value ? value.AsString : fallback;

    private void Read()
    {
        isRead = true;
        if (files.ReadText(FileName) is not { } text)
            return;
        try
        {
            values = JsonNode.Parse(text).AsObject;
        }
        catch (FormatException fault)
        {
            log.Error($"{FileName} is left out: {fault.Message}");
        }
    }
}
