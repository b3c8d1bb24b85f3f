using System.Globalization;

namespace Quadrille.Songsmith.Scores;

/// <summary>Something that the stage does at a moment of the song.</summary>
/// <param name="Time">Seconds from the first beat.</param>
/// <param name="Values">Name and three values.</param>
public sealed record SongEvent(double Time, string[] Values)
{
    /// <summary>The tag by which the game finds what to do.</summary>
    public string Tag => string.Join("-", Values[..3]);

    /// <summary>Reads "1,3.5 Screen Shake / 0.3,0.1": at the beginning of bar 1 and in the middle of bar 3.</summary>
    public static List<SongEvent> ReadAll(SongScore score)
    {
        var events = new List<SongEvent>();
        foreach (Section section in score.Sections)
            foreach (WrittenLine line in section.Lines.Where(line => line.Name == "event"))
            {
                var parts = line.Text.Split(' ', 2);
                string[] values = [.. parts[1].Split('/', StringSplitOptions.TrimEntries), "", "", ""];
                foreach (var bar in parts[0].Split(','))
                {
                    var place = (double.Parse(bar, CultureInfo.InvariantCulture) - 1) * section.BarLength;
                    if (place >= section.Length)
                        throw new FormatException($"{section.Name}: an event stands in bar {bar} of {section.Bars}: {parts[1]}");
                    events.Add(new SongEvent(score.Times.SecondsAt(section.Start + place), values[..4]));
                }
            }
        return [.. events.OrderBy(one => one.Time)];
    }
}
