/*
 * Turns the bytes of one HTTP request into a Question, and holds what goes back as an Answer.
 * FairServer calls Read once for each connection, queues the Question and writes the Answer out
 * itself. Read takes the head first, then exactly as much body as the head announces.
 */
using System.Text;

namespace Quadrille.Fairground;

/// <summary>What a game has asked for.</summary>
/// <param name="Path">Without the query.</param>
public sealed record Question(string Method, string Path, IReadOnlyDictionary<string, string> Query, IReadOnlyDictionary<string, string> Headers, string Body)
{
    /// <summary>Reads one request; none when the other side has gone.</summary>
    internal static async Task<Question?> Read(Stream stream, CancellationToken ending)
    {
        var head = new List<byte>();
        var one = new byte[1];
        // One byte at a time, so that nothing of the body is swallowed with the head, which is cut
        // off at 64 KiB.
        while (head.Count < 64 << 10 && await stream.ReadAsync(one, ending) == 1)
        {
            head.Add(one[0]);
            // The blank line \r\n\r\n puts a line feed last and third from last.
            if (head.Count >= 4 && head[^1] == '\n' && head[^3] == '\n')
                break;
        }
        var lines = Encoding.ASCII.GetString([.. head]).Split("\r\n", StringSplitOptions.RemoveEmptyEntries);
        if (lines.Length == 0 || lines[0].Split(' ') is not [var method, var target, _])
            return null;
        var headers = lines[1..].Select(static line => line.Split(':', 2)).Where(static pair => pair.Length == 2)
            .ToDictionary(static pair => pair[0].Trim(), static pair => pair[1].Trim(), StringComparer.OrdinalIgnoreCase);
        // A length that is missing, unreadable or negative counts as 0, and one above 1 MiB is cut
        // to that.
        var body = new byte[Math.Clamp(headers.TryGetValue("Content-Length", out var length) && int.TryParse(length, out var bytes) ? bytes : 0, 0, 1 << 20)];
        await stream.ReadExactlyAsync(body, ending);
        var parts = target.Split('?', 2);
        return new Question(method, parts[0], ReadQuery(parts.ElementAtOrDefault(1) ?? ""), headers, Encoding.UTF8.GetString(body));
    }

    /// <summary>
    /// Of a repeated key the last value wins: "a=1&amp;a=2" gives a the value 2.
    /// </summary>
    private static Dictionary<string, string> ReadQuery(string query) => query.Split('&', StringSplitOptions.RemoveEmptyEntries)
        .Select(static pair => pair.Split('=', 2))
        .GroupBy(static pair => pair[0])
        .ToDictionary(static pairs => pairs.Key, static pairs => Uri.UnescapeDataString(pairs.Last().ElementAtOrDefault(1) ?? ""));
}

/// <summary>What it gets.</summary>
public sealed record Answer(int Status, byte[] Data, string Kind = "application/json")
{
    public static Answer NotFound { get; } = new(404, []);

    public static Answer Json(string text) => new(200, Encoding.UTF8.GetBytes(text));
}
