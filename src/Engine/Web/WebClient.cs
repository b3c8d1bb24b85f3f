namespace Quadrille.Engine;

/// <summary>Asks servers. Nothing here writes an address or an answer to the log: they may hold what is nobody's business.</summary>
public sealed class WebClient : IDisposable
{
    private readonly Lazy<HttpClient> open = new(static () => Make(followsRedirects: true));
    private readonly Lazy<HttpClient> strict = new(static () => Make(followsRedirects: false));

    /// <summary>Sends a request at once. It never throws: what is wrong with it stands in the exchange.</summary>
    public WebExchange Send(WebRequest request)
    {
        var exchange = new WebExchange();
        if (!Uri.TryCreate(request.Address, UriKind.Absolute, out var address) || (address.Scheme != Uri.UriSchemeHttp && address.Scheme != Uri.UriSchemeHttps))
            exchange.Refuse("the address is none of a server");
        else if (request.IsPrivate && address.Scheme != Uri.UriSchemeHttps && !address.IsLoopback)
            exchange.Refuse("private things go over https only");
        else
            exchange.Start((request.IsPrivate ? strict : open).Value, request);
        return exchange;
    }

    public void Dispose()
    {
        if (open.IsValueCreated)
            open.Value.Dispose();
        if (strict.IsValueCreated)
            strict.Value.Dispose();
    }

    /// <summary>Each request has limits of its own.</summary>
    private static HttpClient Make(bool followsRedirects) =>
        new(new SocketsHttpHandler { AllowAutoRedirect = followsRedirects, UseCookies = false }) { Timeout = Timeout.InfiniteTimeSpan };
}
