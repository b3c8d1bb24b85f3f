/*
 * Lays the song reports out as lines of text and compares each song with those before it. Write
 * yields a head row, a row for each figure and then the reasons behind the starred cells.
 * FindFaults passes on the faults already stored in the reports and adds those that Compare finds
 * between songs. The list must be in story order, because Compare looks only backwards.
 */
namespace Quadrille.Songsmith.Checks;

/// <summary>Songs side by side in the order of the story, a row for each figure.</summary>
public static class SongTable
{
    private const int NameWidth = 24;
    private const int SongWidth = 10;

    public static IEnumerable<string> Write(List<SongReport> reports)
    {
        // A single report whose Sound is null takes the sound rows away from all songs.
        var hasSound = reports.TrueForAll(report => report.Sound != null);
        yield return Line("", reports.ConvertAll(report => report.Id), "");
        foreach (Figure figure in hasSound ? [.. Figures.OfScore, .. Figures.OfSound] : Figures.OfScore)
            yield return Line(figure.Name, reports.ConvertAll(report => figure.Show(report) + (report.Exceptions.ContainsKey(figure.Name) ? "*" : "")), figure.Limits);
        foreach (SongReport report in reports)
            foreach ((var figure, var reason) in report.Exceptions)
                yield return $"* {report.Id}, {figure}: {reason}";
    }

    /// <summary>What is wrong with the named songs, and where they and the others get in each other's way.</summary>
    /// <param name="reports">All songs, in the order of the story.</param>
    public static IEnumerable<string> FindFaults(List<SongReport> reports, Predicate<SongReport> isNamed)
    {
        foreach (SongReport report in reports.Where(report => isNamed(report)))
            foreach (var fault in report.Faults)
                yield return $"{report.Id}: {fault}";
        // Compare gets the whole list, so a named song is also held against unnamed ones. The
        // later song heads the line even if only the earlier one is named.
        foreach ((SongReport earlier, SongReport later, var fault) in Compare(reports))
            if (isNamed(earlier) || isNamed(later))
                yield return $"{later.Id}: {fault}";
    }

    private static IEnumerable<(SongReport Earlier, SongReport Later, string Fault)> Compare(List<SongReport> reports)
    {
        for (var i = 1; i < reports.Count; i++)
        {
            SongReport before = reports[i - 1], report = reports[i];
            if (reports.Take(i).FirstOrDefault(other => other.Form.Plan == report.Form.Plan) is { } twin)
                yield return (twin, report, $"has the plan of {twin.Id}");
            // Growth must be strict: a figure equal to that of the song directly before is already
            // a fault. Only an exception of the later song lifts the rule.
            foreach (Figure figure in Figures.OfScore.Where(figure => figure.Grows && !report.Exceptions.ContainsKey(figure.Name)))
                if (figure.Of(report) <= figure.Of(before))
                    yield return (before, report, $"{figure.Name} {figure.Show(report)} do not go beyond {figure.Show(before)} of {before.Id}");
        }
    }

    /// <summary>
    /// A cell is cut to 9 characters and padded to 10, so a space always parts the columns.
    /// </summary>
    private static string Line(string name, List<string> cells, string limits) =>
        (name.PadRight(NameWidth) + string.Concat(cells.Select(cell => cell[..Math.Min(cell.Length, SongWidth - 1)].PadLeft(SongWidth))) + "   " + limits).TrimEnd();
}
