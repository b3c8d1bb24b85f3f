namespace Quadrille.Engine;

/// <summary>Values that the makers of the game can change after it was installed.</summary>
public interface IRemoteValues
{
    /// <summary>True once the values have arrived, some frames after the start or never.</summary>
    bool IsReady { get; }

    string GetText(string key, string fallback = "");
}

/// <summary>Reads the remote values from files, each one JSON object, key → value: one that comes with the game, and an optional one in the data folder, which has the last word.</summary>
public sealed class LocalRemoteValues(Content content, Files files, Clock clock, Log log) : IRemoteValues
{
    public const string FileName = "remote.json";

    /// <summary>A real service answers some time after the start, and callers must be ready for that.</summary>
    private const int FramesToAnswer = 10;

    /// <summary>The last word first.</summary>
    private JsonNode[] answers = [];
    private bool isRead;

    public bool IsReady
    {
        get
        {
            if (!isRead && clock.Frame >= FramesToAnswer)
                Read();
            return answers.Length > 0;
        }
    }

    public string GetText(string key, string fallback = "")
    {
        if (!IsReady)
            return fallback;
        foreach (var answer in answers)
        {
            if (answer[key] is { Exists: true } value)
                return value.Kind is JsonKind.Object or JsonKind.Array ? value.ToString() : value.AsString;
        }
        return fallback;
    }

    /// <summary>Answers from now on, without the wait.</summary>
    public void Read()
    {
        isRead = true;
        answers = [.. new[] { Parse(files.ReadText(FileName)), Parse(content.GetText(FileName)) }.Where(static answer => answer.Exists)];
    }

    private JsonNode Parse(string? text)
    {
        if (text == null)
            return default;
        try
        {
            return JsonNode.Parse(text).AsObject;
        }
        catch (FormatException fault)
        {
            log.Error($"{FileName} is left out: {fault.Message}");
            return default;
        }
    }
}
