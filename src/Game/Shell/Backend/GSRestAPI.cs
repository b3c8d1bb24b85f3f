using System.Collections;
using System.Text;
using Quadrille.Engine;

namespace Quadrille.Game.Shell.Backend;

/// <summary>Sends questions to the older game service, whose address holds its key and secret: it stands in no log.</summary>
public sealed class GSRestAPI : SingletonComponent<GSRestAPI>
{
    /// <summary>The service's own names.</summary>
    public enum Stage
    {
        LIVE = 0,
        PREVIEW = 1,
    }

    public Stage stage;

    /// <summary>Questions that name a file are answered by that file of the backup server.</summary>
    public bool isUseBackupServer;

    /// <summary>There is a service, or a file that answers for it.</summary>
    public bool CanAsk(string backupObject) =>
        IsBackedUp(backupObject) ? ServiceSettings.Current.backupAddress.Length > 0 : ServiceSettings.Current is { gameServiceDomain.Length: > 0, gameServiceKey.Length: > 0 };

    /// <param name="json">What is asked.</param>
    /// <param name="backupObject">The file that answers the same; empty for none.</param>
    public void GetRequest(string json, Action<string>? successCallback, Action? failCallback, string backupObject) =>
        StartRoutine(SendRequest(json, successCallback, failCallback, backupObject));

    /// <summary>What is sent, and where.</summary>
    public WebRequest MakeRequest(string json, string backupObject)
    {
        var settings = ServiceSettings.Current;
        if (IsBackedUp(backupObject))
            return new WebRequest($"{settings.backupAddress}/{backupObject}") { IsPrivate = true };
        var key = settings.gameServiceKey;
        return new WebRequest($"https://{key}.{stage}.{settings.gameServiceDomain}/callback/{key}/{settings.gameServiceCredential}/{settings.gameServiceSecret}")
        {
            Body = Encoding.UTF8.GetBytes(json),
            Headers = [new("Content-Type", "application/json;charset=utf-8")],
            IsPrivate = true,
        };
    }

    private bool IsBackedUp(string backupObject) => isUseBackupServer && backupObject.Length > 0;

    private IEnumerator SendRequest(string json, Action<string>? successCallback, Action? failCallback, string backupObject)
    {
        using var exchange = World.Services.Web.Send(MakeRequest(json, backupObject));
        yield return Wait.Until(() => exchange.IsDone);
        if (exchange.IsSuccess)
        {
            successCallback?.Invoke(exchange.Text);
            yield break;
        }
        World.Log.Warning("Error While Sending: " + (exchange.Fault ?? exchange.Status.ToString()));
        failCallback?.Invoke();
    }
}
