/*
 * Runs a small HTTP server on the loopback address, which answers a game from Services and can
 * spoil those answers on purpose. The constructor opens the port and starts Listen in the
 * background; Listen hands each connection to Serve, which reads one question, records it, gets
 * the answer and closes the connection. Fault and Spoils are looked up while a question is served,
 * so they can be changed between questions. Dispose cancels the token on which accepting, reading,
 * hanging and writing all wait.
 */
using System.Collections.Concurrent;
using System.Net;
using System.Net.Sockets;
using System.Text;

namespace Quadrille.Fairground;

/// <summary>Stands in for everything that the game asks outside. Only this machine reaches it.</summary>
public sealed class FairServer : IDisposable
{
    private readonly TcpListener listener;
    private readonly CancellationTokenSource ending = new();
    private readonly Services services = new();

    /// <param name="port">0 takes any free one.</param>
    public FairServer(int port = 0)
    {
        listener = new TcpListener(IPAddress.Loopback, port);
        listener.Start();
        // Start comes first: only then does the endpoint know the port that was given out for 0.
        Address = $"http://127.0.0.1:{((IPEndPoint)listener.LocalEndpoint).Port}";
        _ = Task.Run(Listen);
    }

    public string Address { get; }

    /// <summary>From now on.</summary>
    public Fault Fault { get; set; }

    /// <summary>Changes what is answered, on its way.</summary>
    public Func<byte[], byte[]>? Spoils { get; set; }

    /// <summary>Everything that was asked, in its order.</summary>
    public ConcurrentQueue<Question> Questions { get; } = new();

    public void Dispose()
    {
        ending.Cancel();
        listener.Stop();
    }

    private async Task Listen()
    {
        while (!ending.IsCancellationRequested)
        {
            try
            {
                // Not awaited, so that a connection left hanging does not hold up the next one.
                _ = Serve(await listener.AcceptTcpClientAsync(ending.Token));
            }
            catch (Exception fault) when (fault is OperationCanceledException or SocketException or ObjectDisposedException)
            {
                return;
            }
        }
    }

    private async Task Serve(TcpClient client)
    {
        using var _ = client;
        try
        {
            await using var stream = client.GetStream();
            if (await Question.Read(stream, ending.Token) is not { } question)
                return;
            Questions.Enqueue(question);
            if (Fault == Fault.Hang)
                await Task.Delay(Timeout.Infinite, ending.Token);
            // Services answers before the answer is spoiled, so a posted score counts even when
            // the game is then told 403.
            await Write(stream, Spoil(services.Answer(question, Address)));
        }
        catch (Exception fault) when (fault is IOException or OperationCanceledException or SocketException)
        {
            // The game has gone, or this server goes.
        }
    }

    /// <summary>
    /// Spoils has a say only where no other arm replaces the answer, thus with None and Half.
    /// </summary>
    private Answer Spoil(Answer right) => Fault switch
    {
        Fault.Refuse => new Answer(403, "{\"success\":false}"u8.ToArray()),
        Fault.Broken => new Answer(500, "<html>Something is broken</html>"u8.ToArray(), "text/html"),
        Fault.Nonsense => Answer.Json("[\"a moth\", 12, null"),
        Fault.Away => new Answer(302, []),
        _ => Spoils == null ? right : right with { Data = Spoils(right.Data) },
    };

    private async Task Write(NetworkStream stream, Answer answer)
    {
        var head = $"HTTP/1.1 {answer.Status} -\r\nContent-Type: {answer.Kind}\r\nContent-Length: {answer.Data.Length}\r\n{(Fault == Fault.Away ? "Location: portal://login\r\n" : "")}Connection: close\r\n\r\n";
        await stream.WriteAsync(Encoding.ASCII.GetBytes(head), ending.Token);
        // Half promises the full Content-Length and sends less: of 101 bytes, 50 go out before the
        // connection closes.
        await stream.WriteAsync(Fault == Fault.Half ? answer.Data.AsMemory(0, answer.Data.Length / 2) : answer.Data, ending.Token);
    }
}
