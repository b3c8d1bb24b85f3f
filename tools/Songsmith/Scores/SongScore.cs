using System.Globalization;

namespace Quadrille.Songsmith.Scores;

/// <summary>One song as its score file tells it.</summary>
public sealed class SongScore
{
    public string Id = "";
    public string Folder = "";
    public string Opponent = "";
    public string Player = "";

    /// <summary>Fields of the song record, as written.</summary>
    public List<WrittenLine> Record = [];

    /// <summary>Figures that lie outside their limits on purpose, with the reason.</summary>
    public Dictionary<string, string> Exceptions = [];

    /// <summary>Tempo at which the stage moves; differs from the music's where a bar is not counted in quarters.</summary>
    public int BeatsPerMinute;

    /// <summary>Charts are written with short keys instead of sections.</summary>
    public bool HasShortKeys;
    public Dictionary<string, Instrument> Band = [];
    public Dictionary<string, Pattern> Patterns = [];
    public Dictionary<string, string> Motifs = [];
    public List<Section> Sections = [];
    public TimeMap Times = new([]);

    /// <summary>Whether an instrument's line holds notes; otherwise it names patterns.</summary>
    public bool IsTune(WrittenLine line)
    {
        if (!Band.ContainsKey(line.Name))
            return false;
        var first = Array.Find(line.Text.Split(' '), word => !word.EndsWith("dB") && !word.StartsWith('.'));
        return first != null && !Patterns.ContainsKey(first.Split('*')[0]);
    }

    /// <summary>A number of the song record; 1 when the score does not give it.</summary>
    public double RecordNumber(string field) =>
        Record.Find(line => line.Name == field) is { } line ? double.Parse(line.Text, CultureInfo.InvariantCulture) : 1;

    /// <summary>Where in the score a second of the song lies, swing left aside.</summary>
    public string PlaceAt(double seconds)
    {
        Section section = Sections.FindLast(one => seconds >= Times.SecondsAt(one.Start) - 0.001) ?? Sections[0];
        var beat = (seconds - Times.SecondsAt(section.Start)) * section.Tempo / 60 + 0.001;
        return FormattableString.Invariant($"{section.Name}, bar {(int)(beat / section.BarLength) + 1} beat {beat % section.BarLength + 1:0.##}");
    }

    public string FileOf(string ending) => Path.Combine(Folder, Id + ending);
}
