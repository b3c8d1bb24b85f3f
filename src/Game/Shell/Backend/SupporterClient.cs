/*
 * Sends what players tell the makers, and their subscriptions, to the cloud functions under
 * "/supporter". Each call wraps a request in a function and hands it to the inherited SendRequest
 * together with the two callbacks, so the outcome comes through these and not as a return value.
 * All but the reading of user information go through one shared Post.
 */
using Quadrille.Engine;

namespace Quadrille.Game.Shell.Backend;

/// <summary>What players tell the makers of the game, and what is kept of them.</summary>
public interface ISupporterClient : ICloudFunctionClient
{
    void SendFeedback(SendFeedbackRequest request, Action<SendFeedbackResponse> onSuccess, Action onFailed);

    void FollowUs(FollowUsRequest request, Action<FollowUsResponse> onSuccess, Action onFailed);

    void Subscribe(Action<GeneralResponse> onSuccess, Action onFailed);

    void Unsubscribe(Action<GeneralResponse> onSuccess, Action onFailed);

    void GetUserInformation(Action<GetUserInformationResponse> onSuccess, Action onFailed);
}

public enum FeedbackType
{
    Others = 0,
    Bug = 1,
    NewFeature = 2,
}

/// <summary>
/// Fills in the device and the package as it is made, so a caller has only the type, the address
/// and the text to set.
/// </summary>
public sealed class Feedback
{
    public string userId = Device.Id;
    /// <summary>
    /// A plain number on the wire: a caller casts a FeedbackType to it. Left alone it is 0, which
    /// is Others.
    /// </summary>
    public int type;
    public string gamePackageId = Device.PackageId;
    public string email = "";
    public string content = "";
}

public sealed class SendFeedbackRequest : IWireRecord
{
    public Feedback feedback = new();
}

public sealed class SendFeedbackResponse : GeneralResponse
{
    public string? id;

    /// <summary>Why it was refused.</summary>
    public string? message;
}

public sealed class FollowUsRequest : ExtendedRequest
{
    public string email = "";
}

public sealed class FollowUsResponse : GeneralResponse
{
    public bool subscribed;
}

public sealed class SubscribeRequest : ExtendedRequest;

public sealed class UnsubscribeRequest : ExtendedRequest;

public sealed class GetUserInformationRequest : ExtendedRequest;

public sealed class GetUserInformationResponse : IWireRecord
{
    public string? email;
    public bool subscribed;
}

/// <inheritdoc cref="ISupporterClient"/>
public sealed class SupporterClient(Component owner) : CloudFunctionClient(owner, "/supporter"), ISupporterClient
{
    /// <summary>
    /// Read from the current settings at each use and not kept, so other settings take effect with
    /// the next read.
    /// </summary>
    protected override string AccessToken => ServiceSettings.Current.supportToken;

    public void SendFeedback(SendFeedbackRequest request, Action<SendFeedbackResponse> onSuccess, Action onFailed) =>
        Post("/feedback", request, onSuccess, onFailed);

    public void FollowUs(FollowUsRequest request, Action<FollowUsResponse> onSuccess, Action onFailed) =>
        Post("/follow-us", request, onSuccess, onFailed);

    public void Subscribe(Action<GeneralResponse> onSuccess, Action onFailed) => Post("/subscribe", new SubscribeRequest(), onSuccess, onFailed);

    public void Unsubscribe(Action<GeneralResponse> onSuccess, Action onFailed) => Post("/unsubscribe", new UnsubscribeRequest(), onSuccess, onFailed);

    /// <summary>
    /// A GET carries its request as queries in place of a body, which is why this one doesn't go
    /// through Post.
    /// </summary>
    public void GetUserInformation(Action<GetUserInformationResponse> onSuccess, Action onFailed) =>
        SendRequest(() => Runner.Get(BaseUrl + "/user-information", Headers, new GetUserInformationRequest().ToQueries()), onSuccess, onFailed);

    /// <summary>
    /// Both types are inferred from the arguments: the callback that a caller passes settles what
    /// the answer is read as. The address and headers are put together only when SendRequest calls
    /// the function.
    /// </summary>
    private void Post<TRequest, TResponse>(string path, TRequest request, Action<TResponse> onSuccess, Action onFailed)
        where TRequest : IWireRecord where TResponse : class, IWireRecord =>
        SendRequest(() => Runner.Post(BaseUrl + path, request, Headers), onSuccess, onFailed);
}
