using System.Collections;
using System.Text;
using Quadrille.Engine;

namespace Quadrille.Game.Shell.Backend;

/// <summary>Turns one exchange with a server into steps of a routine: a wait, then one <see cref="IHttpResult"/>.</summary>
public interface IHttpRequestRunner
{
    IEnumerator Get(string url, IReadOnlyDictionary<string, string>? headers, IReadOnlyList<KeyValuePair<string, string>>? queries);

    IEnumerator Post<TData>(string url, TData data, IReadOnlyDictionary<string, string>? headers) where TData : IWireRecord;
}

public interface IHttpResult;

/// <summary>What a server that did as asked has sent.</summary>
public sealed record HttpRawResponse(string Text) : IHttpResult;

/// <summary>No server was reached, or it refused.</summary>
public sealed record HttpErrorResult(string Message) : IHttpResult;

/// <inheritdoc cref="IHttpRequestRunner"/>
public sealed class HttpRequestRunner : IHttpRequestRunner
{
    /// <summary>The largest answer is a board of some thousand players; more would end in the store.</summary>
    private const int LargestAnswer = 1 << 20;

    public IEnumerator Get(string url, IReadOnlyDictionary<string, string>? headers, IReadOnlyList<KeyValuePair<string, string>>? queries)
    {
        var query = queries == null ? "" : "?" + string.Join('&', queries.Select(static pair => $"{pair.Key}={Uri.EscapeDataString(pair.Value)}"));
        return Run("GET " + url, new WebRequest(url + query) { Headers = [.. headers ?? EmptyHeaders], IsPrivate = true, LimitBytes = LargestAnswer });
    }

    public IEnumerator Post<TData>(string url, TData data, IReadOnlyDictionary<string, string>? headers) where TData : IWireRecord =>
        Run("POST " + url, new WebRequest(url)
        {
            Body = Encoding.ASCII.GetBytes(EscapeForeign(GeneralUtils.ToJson(data))),
            Headers = [.. (headers ?? EmptyHeaders).Where(static header => header.Key != "Content-Type"), new("Content-Type", "application/json")],
            IsPrivate = true,
            LimitBytes = LargestAnswer,
        });

    private static IReadOnlyDictionary<string, string> EmptyHeaders => System.Collections.Immutable.ImmutableDictionary<string, string>.Empty;

    private static IEnumerator Run(string what, WebRequest request)
    {
        var world = World.Current;
        using var exchange = world.Services.Web.Send(request);
        yield return Wait.Until(() => exchange.IsDone);
        world.Log.Info($"{what}: {exchange.Fault ?? $"{exchange.Status}, {exchange.Data.Length} bytes"}");
        if (exchange.Fault != null)
            yield return new HttpErrorResult("Connection error!!!");
        else if (!exchange.IsSuccess)
            yield return new HttpErrorResult($"The server refused: {exchange.Status}");
        else
            yield return new HttpRawResponse(exchange.Text);
    }

    /// <summary>The services read plain ASCII; what players write in their own language goes through it as escapes.</summary>
    private static string EscapeForeign(string json)
    {
        var escaped = new StringBuilder(json.Length);
        foreach (var sign in json)
            _ = sign < 128 ? escaped.Append(sign) : escaped.Append($"\\u{(int)sign:x4}");
        return escaped.ToString();
    }
}
