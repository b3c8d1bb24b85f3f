using System.Collections;
using Quadrille.Engine;

namespace Quadrille.Game.Shell.Backend;

/// <summary>Finds out whether the check address can be reached: now and then while it is active, and whenever somebody asks.</summary>
public sealed class NetworkConnectionStatus : Component
{
    private const float CheckSeconds = 5;

    public bool isConnected = true;

    /// <summary>Seconds between two checks.</summary>
    public float checkNetworkTime = 10;

    /// <summary>So many failures in a row count as no connection.</summary>
    public int checkNetworkCount = 3;
    public bool activeOnEnable;

    private bool isActive;
    private float currentTime;
    private int numberError;

    public static NetworkConnectionStatus? ins => Latest<NetworkConnectionStatus>.Value;

    private static string Address => ServiceSettings.Current.checkAddress;

    /// <summary>Goes on with what needs a network, if the game is to look for one first; without one the player is told.</summary>
    public static void GoOnIfConnected(Action goOn, Action? stay = null)
    {
        if (!GameConstants.CHECK_NETWORK_BEFORE_PLAY || ins is not { } status || Address.Length == 0)
        {
            goOn();
            return;
        }
        var asking = SceneController.ins;
        status.checkNetwork(isThere =>
        {
            // Whoever has gone on meanwhile wants nothing here any more.
            if (SceneController.ins != asking || asking is { isSwitchingScene: true })
                return;
            if (isThere)
            {
                goOn();
                return;
            }
            ToastManager.Instance?.showToast("No connection. Please try again later.");
            stay?.Invoke();
        });
    }

    public void SetActive(bool value) => isActive = value;

    public void checkNetwork(Action<bool> callback) => StartRoutine(PingOnce(callback));

    protected override void OnEnable() => isActive |= activeOnEnable;

    protected override void OnStart() => Latest<NetworkConnectionStatus>.Value = this;

    protected override void OnStep()
    {
        if (!isActive || (currentTime += Clock.Delta) <= checkNetworkTime)
            return;
        currentTime = 0;
        StartRoutine(PingOnce(NoteAnswer));
    }

    private IEnumerator PingOnce(Action<bool> callback)
    {
        using var exchange = World.Services.Web.Send(new WebRequest(Address) { LimitSeconds = CheckSeconds });
        yield return Wait.Until(() => exchange.IsDone);
        callback(exchange.IsSuccess);
    }

    private void NoteAnswer(bool isThere)
    {
        numberError = isThere ? 0 : numberError + 1;
        isConnected = numberError < checkNetworkCount;
        if (isConnected)
            return;
        World.Log.Warning("CHECKED NETWORK ERROR :: PING URL " + Address);
        isActive = false;
    }
}
