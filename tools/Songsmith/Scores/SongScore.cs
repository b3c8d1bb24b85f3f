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

    /// <summary>Tempo at which the stage moves; differs from the music's where a bar is not counted in quarters.</summary>
    public int BeatsPerMinute;

    /// <summary>Charts are written with short keys instead of sections.</summary>
    public bool HasShortKeys;
    public Dictionary<string, Instrument> Band = [];
    public Dictionary<string, Pattern> Patterns = [];
    public Dictionary<string, string> Motifs = [];
    public List<Section> Sections = [];
    public TimeMap Times = new([]);

    public string FileOf(string ending) => Path.Combine(Folder, Id + ending);
}
