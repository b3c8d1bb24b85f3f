/*
 * Sums the seconds before each section once, then answers for a beat by finding its section,
 * applying swing and scaling by tempo. Sections must be complete and in order beforehand, since
 * the sums are not renewed.
 */
namespace Quadrille.Songsmith.Scores;

/// <summary>Turns places in quarter notes into seconds from the first beat, swing included.</summary>
public sealed class TimeMap
{
    private readonly List<Section> sections;
    private readonly List<double> starts = [];

    public TimeMap(List<Section> sections)
    {
        this.sections = sections;
        double seconds = 0;
        foreach (Section section in sections)
        {
            starts.Add(seconds);
            seconds += section.Length * 60 / section.Tempo;
        }
        Length = seconds;
    }

    public double Length { get; }

    public double SecondsAt(double beat)
    {
        // The tolerance gives a beat rounded just below a border to the later section.
        var index = sections.FindLastIndex(section => beat >= section.Start - 1e-9);
        Section current = sections[Math.Max(0, index)];
        return starts[Math.Max(0, index)] + Swung(beat - current.Start, current) * 60 / current.Tempo;
    }

    private static double Swung(double beat, Section section)
    {
        var pairs = Math.Floor(beat / section.SwingPair + 1e-9);
        var place = beat / section.SwingPair - pairs;
        // With swing 0.6, place 0.25 moves to 0.3 and 0.5 to 0.6; swing 0.5 changes nothing.
        var swung = place < 0.5 ? place * 2 * section.Swing : section.Swing + (place - 0.5) * 2 * (1 - section.Swing);
        return (pairs + swung) * section.SwingPair;
    }
}
