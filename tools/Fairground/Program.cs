/*
 * Starts the server as a console tool and writes the settings that point a game at it. Main checks
 * its arguments, opens the server, has DataFolder write into the given folder, and then waits. The
 * server must be running before the files are written, because its address holds a port that is
 * chosen at the start.
 */
using System.Text.Json;

namespace Quadrille.Fairground;

/// <summary>"FOLDER [fault]": serves a game whose data folder this is, until the standard input ends.</summary>
internal static class Program
{
    private static int Main(string[] arguments)
    {
        // Without a second argument the fault is None; upper and lower case do not matter.
        if (arguments.Length is 0 or > 2 || !Enum.TryParse<Fault>(arguments.ElementAtOrDefault(1) ?? "None", ignoreCase: true, out var fault))
        {
            Console.Error.WriteLine($"Usage: Fairground FOLDER [{string.Join('|', Enum.GetNames<Fault>())}]");
            return 2;
        }
        using var server = new FairServer { Fault = fault };
        DataFolder.Prepare(arguments[0], server.Address);
        Console.WriteLine($"The fairground is open at {server.Address}");
        // Lines typed here are ignored; the end of the input leaves the loop, and the using
        // declaration then closes the server.
        while (Console.ReadLine() != null)
        {
        }
        return 0;
    }
}

/// <summary>The files that lead a game to this server and switch on what it offers.</summary>
public static class DataFolder
{
    public static void Prepare(string folder, string address)
    {
        Directory.CreateDirectory(folder);
        // Written anew at each start, since the address changes with the port, whereas remote.json
        // is kept once it exists.
        Write(folder, "services.json", new Dictionary<string, object>
        {
            ["offersAllAds"] = true,
            ["cloudOrigin"] = address,
            ["cloudToken"] = Services.CloudToken,
            ["supportToken"] = Services.SupportToken,
            ["backupAddress"] = address + "/backup",
            ["countryAddress"] = address + "/country",
            ["checkAddress"] = address + "/check",
            ["timeAddress"] = address + "/time",
            ["counterAddress"] = address + "/hits",
        });
        // Whoever has changed these values wants to see what they do.
        if (File.Exists(Path.Combine(folder, "remote.json")))
            return;
        Write(folder, "remote.json", new Dictionary<string, object>
        {
            ["ISCLLAPI"] = "1",
            ["ISUSEBSER"] = "1",
            ["UNAB"] = "0",
            ["EGABL"] = "1",
            ["CSDISU"] = "https://example.com/chat",
            ["CSYTU"] = "https://example.com/films",
        });
    }

    private static void Write(string folder, string name, Dictionary<string, object> values) =>
        File.WriteAllText(Path.Combine(folder, name), JsonSerializer.Serialize(values, Indented));

    private static readonly JsonSerializerOptions Indented = new() { WriteIndented = true };
}
