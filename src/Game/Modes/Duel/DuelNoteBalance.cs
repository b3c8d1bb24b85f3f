namespace Quadrille.Game.Modes.Duel;

/// <summary>How many notes each side has to play, and how much its points are worth, so that two equally good players end equal.</summary>
public sealed class DuelNoteBalance
{
    public readonly int firstNoteCount;
    public readonly int secondNoteCount;

    /// <summary>Factors on the sides' points; together 2.</summary>
    public readonly float firstScoreRatio;
    public readonly float secondScoreRatio;

    /// <param name="range">Seconds of the song between which it is played.</param>
    /// <param name="isSwapped">The first side sings the other one's notes.</param>
    public DuelNoteBalance(LevelData chart, NoteMappingData? rules, (float Start, float End) range, bool isSwapped)
    {
        foreach (var note in chart.boxes)
        {
            var rule = rules?.FindMapping(note.note_id, note.note_tag, note.mustHitSection);
            if (rule?.mappingNoteType == -1 || !MusicController.IsPlayed(note, range))
                continue;
            if ((rule?.mappingNoteType switch { 1 => false, 2 => true, _ => note.mustHitSection }) ^ isSwapped)
                firstNoteCount++;
            else
                secondNoteCount++;
        }
        var (first, second) = (DuelPlayerStats.FlawlessPoints(firstNoteCount), DuelPlayerStats.FlawlessPoints(secondNoteCount));
        firstScoreRatio = first == 0 || second == 0 ? 1 : 2f * second / (first + second);
        secondScoreRatio = 2 - firstScoreRatio;
    }
}
