/*
 * Feeds spoiled server answers to the online clients, and hostile names to the download folder.
 * The constructor hooks Spoil into the test server, so answers pass through it on their way to the
 * game. Spoil either tears the bytes or uses Collect and MakeOddValue to swap one value in
 * well-formed JSON. The tests then count what was taken or refused, and look for logged faults and
 * stray files.
 */
using System.Text;
using System.Text.Json.Nodes;
using Quadrille.Engine;
using JsonNode = System.Text.Json.Nodes.JsonNode;

namespace Quadrille.Tests.Game.Shell;

/// <summary>Servers are made by people, too: whatever they answer, the game takes it or goes on without.</summary>
public sealed class DamagedAnswerTests : IDisposable
{
    private readonly OnlineGame online = new();
    /// <summary>
    /// The fixed seed repeats the same series of random numbers in each run.
    /// </summary>
    private readonly Random random = new(5);

    public DamagedAnswerTests() => online.Server.Spoils = Spoil;

    private GameDriver Game => online.Game;

    public void Dispose() => online.Dispose();

    [Fact]
    public void EachAnswerIsTakenOrRefusedInOneLine()
    {
        GameConstants.UNAB.Set(1);
        var warnings = 0;
        Game.World.Log.Written += (level, _) => warnings += level == LogLevel.Warning ? 1 : 0;
        var (taken, refused) = (0, 0);
        for (var round = 0; round < 100; round++)
        {
            var client = ApplicationClient.Instance;
            var promotions = new HouseBanners();
            client.LeaderboardClient.GetGameModeLeaderboard(new GetGameModeLeaderboardRequest(GameMode.FreePlay), _ => taken++, () => refused++);
            client.SupporterClient.GetUserInformation(_ => taken++, () => refused++);
            client.AdsBannerClient.GetAdsBanners(
                banners =>
                {
                    taken++;
                    // The odd value of 100,000 letters must not reach a banner at full length.
                    Assert.All(banners.GetBanner<HomeBanner>(), static banner => Assert.InRange(banner.Content.Length, 0, 200));
                },
                () => refused++);
            GSHelper.Instance!.RQGetAdsData("", "", answer => _ = answer == null ? refused++ : taken++);
            promotions.Request("home-fullscreen");
            // Four requests in a round report back through the counters, so round 0 waits for 4
            // answers and the last for 400. The promotions are not counted.
            var expected = (round + 1) * 4;
            online.Await(() => taken + refused >= expected);
            // The results don't matter: these calls only have to get through whatever the
            // promotions made of a spoiled answer.
            _ = promotions.Find("week");
            _ = promotions.GetWeeksToCome([]);
        }
        // Both counts must pass 20, or the spoiling would be too weak or too strong to test both
        // ways.
        Assert.True(taken > 20 && refused > 20, $"{taken} taken, {refused} refused");
        Assert.True(warnings <= refused, $"{warnings} warnings for {refused} refusals");
        Faults.None(Game.Errors);
    }

    [Fact]
    public void NoNameLeadsOutOfTheFolderForDownloads()
    {
        string[] names = ["../store.json", "/../../outside", "..\\outside", "c:outside", "a/b/../../../outside", "...", "..%2Foutside"];
        var before = ListFolder();
        foreach (var name in names)
        {
            ImageDownloader.writeText(name, name);
            Assert.Equal(name, ImageDownloader.loadText(name));
        }
        Assert.Equal(before, ListFolder());
        // Seven names must give seven files, so no two of them may end up sharing one.
        Assert.Equal(names.Length, Directory.GetFiles(Path.Combine(online.Folder, "downloads")).Length);
        Assert.Empty(Directory.GetFiles(Path.GetTempPath(), "outside*"));
    }

    /// <summary>The saved game is written at any time.</summary>
    private IEnumerable<string> ListFolder() =>
        [.. Directory.GetFiles(online.Folder).Where(static file => !Path.GetFileName(file).StartsWith("store.", StringComparison.Ordinal)).Order()];

    /// <summary>Half of the answers keep their form and have one odd value, the others are torn.</summary>
    private byte[] Spoil(byte[] data)
    {
        // Random is not made for use by several threads at once, so the lock covers the whole
        // spoiling.
        lock (random)
        {
            // Data that doesn't begin with a brace, such as a list or an empty answer, is torn in
            // either case.
            if (random.Next(2) == 0 || data is not [(byte)'{', ..])
                return Damage.Bytes(data, random);
            var root = JsonNode.Parse(data)!;
            var places = new List<(JsonNode Owner, object Key)>();
            Collect(root, places);
            var (owner, key) = places[random.Next(places.Count)];
            if (owner is JsonObject record)
                record[(string)key] = MakeOddValue();
            else
                ((JsonArray)owner)[(int)key] = MakeOddValue();
            return Encoding.UTF8.GetBytes(root.ToJsonString());
        }
    }

    /// <summary>
    /// Each call makes a new node, because a JsonNode can have only one parent. 1e300 is a valid
    /// JSON number but far beyond the range of a float or an int.
    /// </summary>
    private JsonNode? MakeOddValue() => random.Next(8) switch
    {
        0 => null,
        1 => -1,
        2 => 1e300,
        3 => "",
        4 => new string('W', 100_000),
        5 => "../../<color=#FF0000>\\x",
        6 => new JsonArray(null, 1),
        _ => new JsonObject(),
    };

    /// <summary>
    /// Lists the place of each value below the node, nulls and whole containers included, and
    /// changes nothing on the way. For {"a":[1,null]} it gives "a" in the root, then 0 and 1 in the
    /// list. The key is a string for an object and an int for an array, which the casts in Spoil
    /// rely on.
    /// </summary>
    private static void Collect(JsonNode node, List<(JsonNode Owner, object Key)> places)
    {
        var children = node switch
        {
            JsonObject record => record.Select(static pair => ((object)pair.Key, pair.Value)),
            JsonArray list => list.Select(static (value, index) => ((object)index, value)),
            _ => [],
        };
        foreach (var (key, value) in children)
        {
            places.Add((node, key));
            if (value != null)
                Collect(value, places);
        }
    }
}
