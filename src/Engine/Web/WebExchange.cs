using System.Text;

namespace Quadrille.Engine;

/// <summary>A question under way and, once <see cref="IsDone"/> holds, its answer. Disposing it breaks it off.</summary>
public sealed class WebExchange : IDisposable
{
    private readonly CancellationTokenSource ending = new();
    private volatile bool isDone;

    /// <summary>Looked at in each frame by whoever waits; all else counts only from then on.</summary>
    public bool IsDone => isDone;

    /// <summary>Why no server answered; none when one did, whatever its status.</summary>
    public string? Fault { get; private set; }

    /// <summary>The server did what it was asked for.</summary>
    public bool IsSuccess => Fault == null && Status is >= 200 and < 300;

    public int Status { get; private set; }

    public byte[] Data { get; private set; } = [];

    public string Text => Encoding.UTF8.GetString(Data);

    public void Dispose() => ending.Cancel();

    internal void Start(HttpClient client, WebRequest request) => _ = Task.Run(() => Run(client, request));

    internal void Refuse(string reason)
    {
        Fault = reason;
        isDone = true;
    }

    private async Task Run(HttpClient client, WebRequest request)
    {
        try
        {
            ending.CancelAfter(TimeSpan.FromSeconds(request.LimitSeconds));
            using var message = MakeMessage(request);
            using var answer = await client.SendAsync(message, HttpCompletionOption.ResponseHeadersRead, ending.Token);
            await using var stream = await answer.Content.ReadAsStreamAsync(ending.Token);
            (Data, Status) = (await ReadWhole(stream, request.LimitBytes), (int)answer.StatusCode);
        }
        catch (OperationCanceledException)
        {
            Fault = "there was no answer in time";
        }
        catch (Exception fault)
        {
            // Odd host names and redirects to what is no web page give faults of many kinds.
            Fault = fault is HttpRequestException { HttpRequestError: not HttpRequestError.Unknown } http ? http.HttpRequestError.ToString() : fault.GetType().Name;
        }
        finally
        {
            isDone = true;
        }
    }

    private static HttpRequestMessage MakeMessage(WebRequest request)
    {
        var message = new HttpRequestMessage(request.Body == null ? HttpMethod.Get : HttpMethod.Post, request.Address);
        if (request.Body != null)
            message.Content = new ByteArrayContent(request.Body);
        foreach (var (name, value) in request.Headers)
        {
            if (!message.Headers.TryAddWithoutValidation(name, value))
                (message.Content ??= new ByteArrayContent([])).Headers.TryAddWithoutValidation(name, value);
        }
        return message;
    }

    private async Task<byte[]> ReadWhole(Stream stream, int limit)
    {
        using var whole = new MemoryStream();
        var part = new byte[64 << 10];
        for (int count; (count = await stream.ReadAsync(part, ending.Token)) > 0;)
        {
            if (whole.Length + count > limit)
                throw new InvalidDataException();
            whole.Write(part, 0, count);
        }
        return whole.ToArray();
    }
}
