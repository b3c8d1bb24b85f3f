using System.Collections.Concurrent;
using Quadrille.Engine;

namespace Quadrille.Game.Menus.Commands;

/// <summary>Shows the log over the running game and runs what is typed below it. F1 opens and closes it.</summary>
public sealed class DebugConsole : Component
{
    private const int ShownLines = 24;
    private const int LongestLine = 300;

    private readonly Dictionary<string, ConsoleCommand> commands = [];
    private readonly Queue<string> lines = [];

    /// <summary>The log may be written by any thread.</summary>
    private readonly ConcurrentQueue<string> written = [];

    public SceneObject panel = null!;
    public Text view = null!;
    public TextField field = null!;

    public void AddCommand(ConsoleCommand command)
    {
        commands.Add(command.Name, command);
        written.Enqueue($"{command.Usage}: {command.Description}");
    }

    /// <summary>Runs a line: the name of a command, and what it is given after a blank.</summary>
    public void Run(string line)
    {
        var (name, argument) = line.Trim().Split(' ', 2) is [var first, var rest] ? (first, rest.Trim()) : (line.Trim(), "");
        written.Enqueue("> " + line);
        if (!commands.TryGetValue(name, out var command))
        {
            written.Enqueue($"There is no command \"{name}\".");
            return;
        }
        try
        {
            command.Run(argument);
        }
        catch (FormatException fault)
        {
            written.Enqueue($"{command.Usage}: {fault.Message}");
        }
    }

    protected override void OnCreate() => World.Log.Written += OnWritten;

    protected override void OnStart() => field.Submitted += Submit;

    protected override void OnStep()
    {
        if (World.Input.WasPressed(Key.F1))
            Toggle();
        if (!panel.ActiveSelf || written.IsEmpty)
            return;
        while (written.TryDequeue(out var line))
            Keep(line);
        view.Content = string.Join('\n', lines);
    }

    protected override void OnDestroy() => World.Log.Written -= OnWritten;

    private void Toggle()
    {
        panel.SetActive(!panel.ActiveSelf);
        if (panel.ActiveSelf)
            field.TakeFocus();
    }

    private void Submit(string line)
    {
        if (line.Length > 0)
            Run(line);
        field.Content = "";
        field.TakeFocus();
    }

    private void OnWritten(LogLevel level, string text)
    {
        written.Enqueue(text);
        // Nobody reads this many while the console is closed.
        while (written.Count > ShownLines)
            written.TryDequeue(out _);
    }

    private void Keep(string text)
    {
        foreach (var line in text.Split('\n'))
            lines.Enqueue(line.Length <= LongestLine ? line : line[..LongestLine]);
        while (lines.Count > ShownLines)
            lines.Dequeue();
    }
}

/// <summary>Something that can be typed.</summary>
/// <param name="Argument">What it wants to be given, in a word; empty for nothing.</param>
/// <param name="Run">Throws a <see cref="FormatException"/> at an argument that it can't use.</param>
public sealed record ConsoleCommand(string Name, string Argument, string Description, Action<string> Run)
{
    public string Usage => Argument.Length == 0 ? Name : $"{Name} {Argument}";
}
