using System.Collections;
using Quadrille.Engine;

namespace Quadrille.Game.Shell.Backend;

public interface ICloudFunctionClient;

/// <summary>What the clients of the game's three cloud functions have in common: an address, a token, and the way from a request to its callbacks.</summary>
/// <param name="owner">Lives as long as the game; requests run on it.</param>
/// <param name="path">Of the function, below the common origin.</param>
public abstract class CloudFunctionClient(Component owner, string path) : ICloudFunctionClient
{
    protected IHttpRequestRunner Runner { get; } = new HttpRequestRunner();

    protected abstract string AccessToken { get; }

    protected string BaseUrl => ServiceSettings.Current.cloudOrigin + path;

    protected IReadOnlyDictionary<string, string> Headers => new Dictionary<string, string> { ["cloudToken"] = AccessToken };

    /// <summary>Runs a request. One of the callbacks runs once, in a later frame; none while the services are off.</summary>
    protected void SendRequest<TResponse>(Func<IEnumerator> request, Action<TResponse>? onSuccess = null, Action? onFailed = null)
        where TResponse : class, IWireRecord
    {
        if (ServiceSettings.IsCloudOn)
            owner.StartRoutine(Run(request(), onSuccess, onFailed));
    }

    private static IEnumerator Run<TResponse>(IEnumerator request, Action<TResponse>? onSuccess, Action? onFailed)
        where TResponse : class, IWireRecord
    {
        while (request.MoveNext())
        {
            if (request.Current is IHttpResult result)
                Answer(result, onSuccess, onFailed);
            yield return request.Current;
        }
    }

    private static void Answer<TResponse>(IHttpResult result, Action<TResponse>? onSuccess, Action? onFailed) where TResponse : class, IWireRecord
    {
        var problem = (result as HttpErrorResult)?.Message;
        if (result is HttpRawResponse raw && onSuccess != null)
        {
            if (GeneralUtils.FromJson<TResponse>(raw.Text) is { IsWhole: true } response)
            {
                onSuccess(response);
                return;
            }
            problem = "The answer can't be read.";
        }
        if (problem == null)
            return;
        World.Current.Log.Warning(problem);
        onFailed?.Invoke();
    }
}

/// <summary>Says which game asks, on which device.</summary>
public abstract class ExtendedRequest : IWireRecord
{
    public string deviceId = Device.Id;
    public string gamePackageId = Device.PackageId;
    public string os = "android";

    public virtual List<KeyValuePair<string, string>> ToQueries() => [new("os", os), new("deviceId", deviceId), new("gamePackageId", gamePackageId)];
}

public class GeneralResponse : IWireRecord
{
    public bool success;
}
