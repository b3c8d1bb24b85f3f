/*
 * Puts questions to the older game service as JSON objects, in which a flag set to true names what
 * is wanted. Each public method fills in such an object and passes it to Ask, which sends it
 * through GSRestAPI and hands back either usable text or null. The method then turns that into its
 * own result: parsed banners, or whether something was kept.
 */
using System.Text.Json.Nodes;
using Quadrille.Engine;

namespace Quadrille.Game.Shell.Backend;

/// <summary>What the older game service can be asked for. Each question has one answer; none while the services are off.</summary>
public sealed class GSHelper : Singleton<GSHelper>
{
    private const string NothingThere = "No have function";

    private static GSRestAPI Service => GSRestAPI.Instance;

    public static JsonObject GetRequestBaseData() => [];

    public void RQGetAdsData(string gameId, string adsId, Action<BannerDataList?> callback)
    {
        // This switch sits on the shared service and outlives the call. The song questions pass an
        // empty file name, so they go to the service itself whatever it says.
        Service.isUseBackupServer = GameConstants.ISUSEBSER > 0;
        var question = GetRequestBaseData();
        (question["get_banner_ads"], question["gameId"], question["adsId"]) = (true, gameId, adsId);
        // An empty object counts as no banners and gives null, just as a failed request does.
        Ask(question, "ads_master.json", answer => callback(answer is null or "{}" ? null : GeneralUtils.FromJson<BannerDataList>(answer)));
    }

    /// <summary>Keeps what the service knows of all songs.</summary>
    public void RQGetAllSongData(int version, int id, Action<bool> callback)
    {
        var question = GetRequestBaseData();
        (question["get_all_song_data"], question["version"], question["id"]) = (true, version, id);
        Ask(question, "", answer => callback(answer != null && KeepSongs(answer)));
    }

    /// <summary>Keeps the chart of one song.</summary>
    public void RQGetSongData(string songID, Action<bool> callback)
    {
        var question = GetRequestBaseData();
        (question["get_song_data"], question["song_id"]) = (true, songID);
        Ask(question, "", answer => callback(answer != null && ImageDownloader.writeText(songID + ".json", answer)));
    }

    private static void Ask(JsonObject question, string backupObject, Action<string?> onAnswer)
    {
        if (GameConstants.ISCLLAPI < 1 || !Service.CanAsk(backupObject))
            return;
        // A failed request, an empty answer and one with the NothingThere text anywhere in it all
        // reach onAnswer as null, so callers have one case to check.
        Service.GetRequest(
            question.ToJsonString(),
            answer => onAnswer(answer.Length == 0 || answer.Contains(NothingThere, StringComparison.Ordinal) ? null : answer),
            () => onAnswer(null),
            backupObject);
    }

    private static bool KeepSongs(string answer)
    {
        try
        {
            // JsonNode is qualified because both imported namespaces have a type of that name.
            foreach (var song in Engine.JsonNode.Parse(answer)["list_songs"].AsArray)
            {
                if (song.Kind == JsonKind.Object && song["song_id"].AsString is { Length: > 0 } id)
                    GameStatic.setSongInfo(id, song.ToString());
            }
            // Says that the list was read, not that a song was kept: rows that are no object or
            // lack an id are passed over.
            return true;
        }
        catch (FormatException)
        {
            return false;
        }
    }
}
