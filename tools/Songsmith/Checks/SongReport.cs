using Quadrille.Songsmith.Charts;

namespace Quadrille.Songsmith.Checks;

/// <summary>What was measured of one song, and everything that is wrong with it.</summary>
public sealed class SongReport(string id)
{
    public string Id { get; } = id;

    /// <summary>Place in the story.</summary>
    public double Order { get; set; }
    public double Megabytes { get; set; }
    public SongForm Form { get; set; } = null!;
    public SingingFigures Singing { get; set; } = null!;

    /// <summary>Null when only the score was read.</summary>
    public SoundFigures? Sound { get; set; }

    public StageMoment? WorstMoment { get; set; }

    /// <summary>One for each difficulty.</summary>
    public HandFigures[] Hands { get; } = new HandFigures[Difficulty.All.Length];

    /// <summary>Seconds between a note of a chart and the nearest beginning that is heard.</summary>
    public double WorstOnset { get; set; }

    /// <summary>Figures outside their limits on purpose, with the reason.</summary>
    public Dictionary<string, string> Exceptions { get; set; } = [];
    public List<string> Faults { get; } = [];
}
