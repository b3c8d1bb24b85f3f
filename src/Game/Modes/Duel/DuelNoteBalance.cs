namespace Quadrille.Game.Modes.Duel;

/// <summary>What each side of a chart has to play, and how much its points are worth, so that two equally good players end equal.</summary>
public sealed class DuelNoteBalance
{
    /// <summary>What the song's panel shows as notes: a long one counts as many as it spans, special ones don't count.</summary>
    public readonly int firstNoteUnits;
    public readonly int secondNoteUnits;

    /// <summary>Notes that the side really plays, special ones included.</summary>
    public readonly int firstNoteCount;
    public readonly int secondNoteCount;

    /// <summary>Factors on the sides' points; together 2.</summary>
    public readonly float firstScoreRatio;
    public readonly float secondScoreRatio;

    /// <param name="speed">Units a second, by which notes become long.</param>
    /// <param name="isSwapped">The first side sings the other one's notes.</param>
    public DuelNoteBalance(LevelData chart, NoteMappingData? rules, float speed, bool isSwapped)
    {
        foreach (var note in chart.boxes)
        {
            var rule = rules?.FindMapping(note.note_id, note.note_tag, note.mustHitSection);
            if (rule?.mappingNoteType == -1)
                continue;
            var isFirst = (rule?.mappingNoteType switch { 1 => false, 2 => true, _ => note.mustHitSection }) ^ isSwapped;
            var units = string.IsNullOrEmpty(note.note_tag) ? UnitsOf(note.length * speed) : 0;
            if (isFirst)
                (firstNoteUnits, firstNoteCount) = (firstNoteUnits + units, firstNoteCount + 1);
            else
                (secondNoteUnits, secondNoteCount) = (secondNoteUnits + units, secondNoteCount + 1);
        }
        var (first, second) = (DuelPlayerStats.FlawlessPoints(firstNoteCount), DuelPlayerStats.FlawlessPoints(secondNoteCount));
        firstScoreRatio = first == 0 || second == 0 ? 1 : 2f * second / (first + second);
        secondScoreRatio = 2 - firstScoreRatio;
    }

    private static int UnitsOf(float length) => BoxBase.IsLongNote(length) ? (int)MathF.Ceiling(length / GameConstants.DBSIZE) : 1;
}
