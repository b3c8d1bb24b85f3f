/*
 * Plays the web services that the game talks to: banners, leaderboards, support, country, time,
 * counters and pictures. FairServer passes each question to Answer, which picks a handler by
 * method and path; Guarded first compares the token where one is needed. Boards, e-mail addresses
 * and counters live in dictionaries in memory, so they start afresh with each server. One lock
 * covers the whole choice and making of an answer, because connections are served at the same
 * time.
 */
using System.Globalization;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Quadrille.Fairground;

/// <summary>What each address answers. The names of paths and members are those that the game speaks.</summary>
internal sealed class Services
{
    public const string CloudToken = "11111111-2222-4333-8444-555555555555";
    public const string SupportToken = "66666666-7777-4888-9999-000000000000";

    private const string BannerGame = "quadrille.desktop";

    private static readonly string[] Regulars =
        ["Ada of the Big Wheel", "Bo", "Ticket Tom", "Miss Candyfloss", "The Tall Twins", "Jolly Roger 77", "Owl", "Nobody at all", "Grandma Spin", "Zed"];

    /// <summary>The mode whose board is full, with many equal scores and some jokers.</summary>
    private const string CrowdedMode = "FreePlay";

    /// <summary>
    /// Names that are hard to show: markup, 10,000 letters, line breaks, an empty one, wide letters
    /// with an emoji, and a switch to right-to-left writing.
    /// </summary>
    private static readonly string[] Jokers =
        ["<color=#FF0000>Red</color> <b>Baron", new string('W', 10_000), "Up\nand\ndown\nand\nup", "", "Ｑｕａｄ 🎪 Žofie Nguyễn", "\u202Edrawkcab"];

    private readonly Lock inTurn = new();
    /// <summary>
    /// Fills the crowded board up to 1000 rows: beside 10 regulars and 6 jokers, 984 guests are
    /// made.
    /// </summary>
    private static IEnumerable<string> Crowd => Jokers.Concat(Enumerable.Range(1, 1000 - Regulars.Length - Jokers.Length).Select(static number => $"Guest {number}"));

    private readonly Dictionary<string, List<JsonObject>> boards = [];
    private readonly Dictionary<string, string> emails = [];
    private readonly Dictionary<string, int> hits = [];

    public Answer Answer(Question question, string address)
    {
        lock (inTurn)
        {
            // The arms are tried from the top. The first three take any method and leave it to
            // their handlers, the others want GET, and what fits none gets 404. Inside this class
            // the bare name Answer means the method, so the record is written Fairground.Answer to
            // reach its static members.
            return (question.Method, question.Path) switch
            {
                (_, var path) when path.StartsWith("/adsBanners", StringComparison.Ordinal) => Guarded(question, CloudToken, () => Banners(question, address)),
                (_, var path) when path.StartsWith("/leaderboard", StringComparison.Ordinal) => Guarded(question, CloudToken, () => Leaderboard(question)),
                (_, var path) when path.StartsWith("/supporter", StringComparison.Ordinal) => Guarded(question, SupportToken, () => Support(question)),
                ("GET", "/country/json") => Fairground.Answer.Json("""{"status":"success","countryCode":"CN"}"""),
                ("GET", "/check") => Fairground.Answer.Json("{}"),
                ("GET", "/time/api/Time/current/zone") => Fairground.Answer.Json(Today),
                ("GET", "/backup/ads_master.json") => Fairground.Answer.Json(HouseBanners(address)),
                ("GET", var path) when path.StartsWith("/hits/", StringComparison.Ordinal) => Count(path),
                ("GET", var path) when path.StartsWith("/pictures/", StringComparison.Ordinal) => Picture(path["/pictures/".Length..]),
                _ => Fairground.Answer.NotFound,
            };
        }
    }

    /// <summary>
    /// The date in UTC, as numbers without leading zeros: {"year":2027,"month":3,"day":10}.
    /// </summary>
    private static string Today => string.Create(CultureInfo.InvariantCulture, $$"""{"year":{{DateTime.UtcNow.Year}},"month":{{DateTime.UtcNow.Month}},"day":{{DateTime.UtcNow.Day}}}""");

    /// <summary>
    /// Both tokens are expected in the header "cloudToken". The handler runs only after a match, so
    /// a refused post changes nothing.
    /// </summary>
    private static Answer Guarded(Question question, string token, Func<Answer> answer) =>
        question.Headers.GetValueOrDefault("cloudToken") == token ? answer() : new Answer(401, []);

    /// <summary>
    /// A post is only acknowledged; nothing of it is kept.
    /// </summary>
    private static Answer Banners(Question question, string address) => question.Method == "POST"
        ? Fairground.Answer.Json("""{"success":true}""")
        : Fairground.Answer.Json(new JsonObject
        {
            ["banners"] = new JsonArray(Banner("wheel", "home-banner", "The big wheel turns again!", address), Banner("tickets", "home-banner", "Two tickets, one song", address)),
            ["bannerOrders"] = new JsonArray("wheel", "tickets"),
        }.ToJsonString());

    private static JsonObject Banner(string id, string kind, string text, string address) => new()
    {
        ["id"] = id,
        ["adsId"] = kind,
        ["text"] = text,
        ["url"] = "https://example.com/" + id,
        ["imageUrl"] = address + "/pictures/title.png",
        ["bgUrl"] = address + "/pictures/songs.png",
        ["gamePackageIds"] = new JsonArray(BannerGame),
        ["gameVersion"] = "",
    };

    private static string HouseBanners(string address) => new JsonObject
    {
        ["list"] = new JsonArray(
            Promotion("home-fullscreen", "", "Come to the fair, it is open all night!", address),
            Promotion("result-Corvo", "", "Corvo signs hats tonight.", address),
            Promotion("week", "The Mermaid", "She sings below the pier. Soon!", address)),
    }.ToJsonString();

    private static JsonObject Promotion(string place, string week, string text, string address) => new()
    {
        ["gameId"] = BannerGame + ".Android",
        ["adsId"] = place,
        ["url"] = "https://example.com/" + place,
        ["text"] = text,
        ["week"] = week,
        ["imageUrl"] = address + "/pictures/title.png",
        ["bgUrl"] = address + "/pictures/songs.png",
    };

    private Answer Leaderboard(Question question)
    {
        if (question.Method == "GET")
            return Board(question.Query.GetValueOrDefault("gameModeName") ?? "");
        var post = JsonNode.Parse(question.Body)!;
        var (mode, player) = ((string)post["gameModeName"]!, post["player"]!);
        var board = PlayersOf(mode);
        // A player keeps one row: the old one goes, and the new score replaces it even when it is
        // lower.
        board.RemoveAll(row => (string)row["playerId"]! == (string)player["playerId"]!);
        board.Add(Row((string)player["name"]!, (string)player["playerId"]!, (int)post["score"]!));
        return Board(mode);
    }

    /// <summary>
    /// Copies go into the reply because a JsonNode can have only one parent; the stored rows
    /// themselves would be refused the second time.
    /// </summary>
    private Answer Board(string mode) => Fairground.Answer.Json(new JsonObject
    {
        ["gameMode"] = 0,
        ["topPlayers"] = new JsonArray([.. PlayersOf(mode).Select(static row => row.DeepClone())]),
    }.ToJsonString());

    private List<JsonObject> PlayersOf(string mode)
    {
        // A board is made when its mode is first asked for and kept from then on. Whole-number
        // division gives each pair of places the same score: places 0 and 1 get 9,000,000 / 3 =
        // 3,000,000, places 2 and 3 get 9,000,000 / 4 = 2,250,000.
        if (!boards.TryGetValue(mode, out var board))
            boards[mode] = board = [.. (mode == CrowdedMode ? Regulars.Concat(Crowd) : Regulars).Select(static (name, place) => Row(name, "regular-" + place, 9_000_000 / (place / 2 + 3)))];
        return board;
    }

    private static JsonObject Row(string name, string id, int score) => new() { ["name"] = name, ["playerId"] = id, ["gamePackageId"] = BannerGame, ["score"] = score };

    private Answer Support(Question question)
    {
        var body = question.Method == "POST" ? JsonNode.Parse(question.Body)! : new JsonObject();
        switch (question.Path)
        {
            case "/supporter/user-information":
                // An unknown or missing deviceId gives an empty address; a known one gives what
                // follow-us stored last.
                return Fairground.Answer.Json(JsonSerializer.Serialize(new { email = emails.GetValueOrDefault(question.Query.GetValueOrDefault("deviceId") ?? "", ""), subscribed = false }));
            case "/supporter/follow-us":
                emails[(string)body["deviceId"]!] = (string)body["email"]!;
                return Fairground.Answer.Json("""{"success":true,"subscribed":true}""");
            case "/supporter/feedback":
                // Four characters are too few, five are enough: "Good" is turned down, "Great" is
                // accepted.
                return Fairground.Answer.Json(((string)body["feedback"]!["content"]!).Length < 5
                    ? """{"success":false,"message":"Tell us a little more!"}"""
                    : """{"success":true,"id":"1"}""");
            default:
                return Fairground.Answer.Json("""{"success":true}""");
        }
    }

    private Answer Count(string path)
    {
        // Each path has its own count, and the first question already gets 1. The query is not
        // part of the path.
        hits[path] = hits.GetValueOrDefault(path) + 1;
        return Fairground.Answer.Json($$"""{"value":{{hits[path]}}}""");
    }

    /// <summary>The pictures of the README, by plain names only.</summary>
    private static Answer Picture(string name)
    {
        // Looks in docs below the working directory, so the tool has to be started where that
        // folder lies, or each picture is a 404.
        var folder = Path.Combine(Directory.GetCurrentDirectory(), "docs");
        // Only the last part of the name counts: "a/b.png" looks for b.png.
        var path = Path.Combine(folder, Path.GetFileName(name));
        return File.Exists(path) ? new Answer(200, File.ReadAllBytes(path), "image/png") : Fairground.Answer.NotFound;
    }
}
