namespace Quadrille.Engine;

public enum LogLevel
{
    Info,
    Warning,
    Error,
}

/// <summary>The log of one game: lines go to whoever listens (the console, a file, a test).</summary>
public sealed class Log
{
    private readonly Lock gate = new();
    private readonly HashSet<string> saidOnce = [];

    /// <summary>May be raised on any thread.</summary>
    public event Action<LogLevel, string>? Written;

    public void Info(string text) => Write(LogLevel.Info, text);

    public void Warning(string text) => Write(LogLevel.Warning, text);

    public void Error(string text) => Write(LogLevel.Error, text);

    /// <summary>Writes a line that would otherwise come back every frame or at every look-up.</summary>
    public void Once(LogLevel level, string text)
    {
        lock (gate)
        {
            if (!saidOnce.Add(text))
                return;
        }
        Write(level, text);
    }

    private void Write(LogLevel level, string text)
    {
        lock (gate)
            Written?.Invoke(level, text);
    }
}
