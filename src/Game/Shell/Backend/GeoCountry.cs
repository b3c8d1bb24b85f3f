/*
 * Asks a web service for the country in a routine that the caller has to start. It sends one
 * request, waits for it and calls back once; with online calls switched off or no address set, it
 * ends without calling back.
 */
using System.Collections;
using Quadrille.Engine;

namespace Quadrille.Game.Shell.Backend;

/// <summary>Asks in which country the device is.</summary>
public static class GeoCountry
{
    /// <param name="callback">Whether it was found, and the code of the country.</param>
    public static IEnumerator GetCurrentGeoCountry(Action<bool, string> callback)
    {
        var address = ServiceSettings.Current.countryAddress;
        if (GameConstants.ISCLLAPI < 1 || address.Length == 0)
            yield break;
        var world = World.Current;
        using var exchange = world.Services.Web.Send(new WebRequest(address + "/json"));
        yield return Wait.Until(() => exchange.IsDone);
        if (!exchange.IsSuccess)
            world.Log.Warning($"The country is not known: {exchange.Fault ?? exchange.Status.ToString()}");
        // A failed request and unreadable text both become a default node, so the line below
        // serves every outcome.
        var answer = exchange.IsSuccess ? Read(exchange.Text) : default;
        callback(answer["status"].AsString == "success", answer["countryCode"].AsString);
    }

    private static JsonNode Read(string text)
    {
        try
        {
            return JsonNode.Parse(text).AsObject;
        }
        catch (FormatException)
        {
            return default;
        }
    }
}
