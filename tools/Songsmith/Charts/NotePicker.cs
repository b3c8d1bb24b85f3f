using Quadrille.Songsmith.Singing;

namespace Quadrille.Songsmith.Charts;

/// <summary>Leaves out passing notes until a phrase fits a difficulty.</summary>
public static class NotePicker
{
    /// <param name="mostPerSecond">Upper edge while somebody sings.</param>
    public static List<SungNote> Pick(List<SungNote> phrase, Difficulty difficulty, double mostPerSecond)
    {
        if (difficulty == Difficulty.Hard)
            return phrase;
        var most = Math.Max(2, (int)(mostPerSecond * Phrases.LengthOf(phrase) + 0.3));
        var picked = new List<SungNote>();
        foreach (SungNote note in phrase.OrderByDescending(note => Importance(note, phrase)).ThenBy(note => note.Start))
            if (picked.Count < most && picked.TrueForAll(other => IsFarEnough(note, other, difficulty)))
                picked.Add(note);
        picked.Sort((one, other) => one.Start.CompareTo(other.Start));
        return picked;
    }

    private static bool IsFarEnough(SungNote one, SungNote other, Difficulty difficulty) =>
        Math.Abs(one.Start - other.Start) >= difficulty.ShortestGap;

    /// <summary>Beats before off-beats, long notes before short ones, the first one of a phrase before all.</summary>
    private static double Importance(SungNote note, List<SungNote> phrase)
    {
        var weight = note.BeatInBar < 1e-6 ? 4 : note.IsOnBeat ? 3 : IsHalf(note.BeatInBar) ? 1.6 : 0.6;
        weight += Math.Min(1.5, note.Length * 2.5);
        weight += note.IsAccented ? 1.5 : 0;
        weight += note == phrase[0] ? 1.5 : 0;
        return weight;
    }

    private static bool IsHalf(double place) => Math.Abs(2 * place - Math.Round(2 * place)) < 1e-6;
}
