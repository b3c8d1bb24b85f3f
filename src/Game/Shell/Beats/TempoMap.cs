namespace Quadrille.Game.Shell.Beats;

/// <summary>The tempos of a piece of music: which beat it has come to at a second, and how fast it goes there.</summary>
/// <remarks>Whatever moves on the beat asks here and keeps nothing, so it follows every jump and every way back.</remarks>
public sealed class TempoMap
{
    private readonly List<Part> parts;

    /// <param name="bpm">Beats a minute from the first beat on; 0 for music without any.</param>
    public TempoMap(int bpm) => parts = [new Part(0, 0, bpm, bpm / 60.0)];

    /// <summary>Goes on at another tempo, which begins on a beat.</summary>
    /// <remarks>Written tempos are rounded: the beats before the change are as long as they must be to end there.</remarks>
    public void ChangeAt(double second, int bpm)
    {
        var last = parts[^1];
        if (bpm == last.Bpm)
            return;
        var seconds = second - last.Second;
        var beats = Math.Round(seconds * last.BeatsPerSecond);
        if (beats > 0)
            parts[^1] = last with { BeatsPerSecond = beats / seconds };
        parts.Add(new Part(second, last.Beat + beats, bpm, bpm / 60.0));
    }

    /// <summary>Beats since the first one. Before it the count is below 0.</summary>
    public double BeatAt(double second)
    {
        var part = PartAt(second);
        return part.Beat + (second - part.Second) * part.BeatsPerSecond;
    }

    /// <summary>Beats a minute; 0 where there are none.</summary>
    public int TempoAt(double second) => PartAt(second).Bpm;

    /// <summary>The second on which a beat falls; infinite or none where no beats come.</summary>
    public double SecondOf(int beat)
    {
        var index = parts.Count - 1;
        while (index > 0 && parts[index].Beat > beat)
            index--;
        return parts[index].Second + (beat - parts[index].Beat) / parts[index].BeatsPerSecond;
    }

    private Part PartAt(double second)
    {
        var index = parts.Count - 1;
        while (index > 0 && parts[index].Second > second)
            index--;
        return parts[index];
    }

    private readonly record struct Part(double Second, double Beat, int Bpm, double BeatsPerSecond);
}
