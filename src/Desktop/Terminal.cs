using System.Threading.Channels;

namespace Quadrille.Desktop;

/// <summary>The terminal or file that the game writes to. A thread of its own writes there, since that may fail or wait for ever, which is no reason to stop a song.</summary>
internal static class Terminal
{
    private const int LongestQueue = 10_000;
    private static readonly TimeSpan LongestFarewell = TimeSpan.FromSeconds(1);

    private static readonly Channel<(TextWriter Writer, string Text)> lines =
        Channel.CreateBounded<(TextWriter, string)>(new BoundedChannelOptions(LongestQueue) { FullMode = BoundedChannelFullMode.DropWrite });

    private static readonly Thread writing = Begin();

    public static void Write(string text, bool isProblem) => lines.Writer.TryWrite((isProblem ? Console.Error : Console.Out, text));

    private static Thread Begin()
    {
        var thread = new Thread(WriteLines) { IsBackground = true, Name = "terminal" };
        thread.Start();
        AppDomain.CurrentDomain.ProcessExit += static (_, _) => Finish();
        AppDomain.CurrentDomain.UnhandledException += static (_, _) => Finish();
        return thread;
    }

    /// <summary>Lets the last lines out.</summary>
    private static void Finish()
    {
        lines.Writer.TryComplete();
        writing.Join(LongestFarewell);
    }

    private static void WriteLines()
    {
        foreach (var (writer, text) in lines.Reader.ReadAllAsync().ToBlockingEnumerable())
            TryWrite(writer, text);
    }

    private static void TryWrite(TextWriter writer, string text)
    {
        try
        {
            writer.WriteLine(text);
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            // The terminal is closed or the disk full: nobody reads it.
        }
    }
}
