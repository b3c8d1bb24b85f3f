namespace Quadrille.Game.Songs;

/// <summary>How hard a stage is at each difficulty. −1 leaves the choice to the stage or to the game's common value.</summary>
public sealed class MapDataConfig
{
    /// <summary>Factor on what the opponent's hits take from the player.</summary>
    public float bfDamageReceivedRatioEasy;
    public float bfDamageReceivedRatioNormal = 1;
    public float bfDamageReceivedRatioHard = 1;

    /// <summary>Seconds between the end of a player's note and the next; closer ones are dropped.</summary>
    public float minTimeBetweenTwoNoteEasy = 0.2f;
    public float minTimeBetweenTwoNoteNormal = -1;
    public float minTimeBetweenTwoNoteHard = -1;
    public float minTimeBetweenTwoSpecialNoteEasy = -1;
    public float minTimeBetweenTwoSpecialNoteNormal = -1;
    public float minTimeBetweenTwoSpecialNoteHard = -1;
    public float maxHealthEasy = -1;
    public float maxHealthNormal = -1;
    public float maxHealthHard = -1;
    public float damageReceivedWhenMissNoteEasy = -1;
    public float damageReceivedWhenMissNoteNormal = -1;
    public float damageReceivedWhenMissNoteHard = -1;
    public float damageReceivedWhenPressWrongNoteEasy = -1;
    public float damageReceivedWhenPressWrongNoteNormal = -1;
    public float damageReceivedWhenPressWrongNoteHard = -1;

    /// <summary>The six values of one difficulty.</summary>
    public DifficultyValues For(GameDifficulty difficulty) => difficulty switch
    {
        GameDifficulty.easy => new DifficultyValues(
            bfDamageReceivedRatioEasy, minTimeBetweenTwoNoteEasy, minTimeBetweenTwoSpecialNoteEasy,
            maxHealthEasy, damageReceivedWhenMissNoteEasy, damageReceivedWhenPressWrongNoteEasy),
        GameDifficulty.normal => new DifficultyValues(
            bfDamageReceivedRatioNormal, minTimeBetweenTwoNoteNormal, minTimeBetweenTwoSpecialNoteNormal,
            maxHealthNormal, damageReceivedWhenMissNoteNormal, damageReceivedWhenPressWrongNoteNormal),
        _ => new DifficultyValues(
            bfDamageReceivedRatioHard, minTimeBetweenTwoNoteHard, minTimeBetweenTwoSpecialNoteHard,
            maxHealthHard, damageReceivedWhenMissNoteHard, damageReceivedWhenPressWrongNoteHard),
    };
}

/// <summary>A stage's tuning for one difficulty; see <see cref="MapDataConfig"/>.</summary>
public readonly record struct DifficultyValues(
    float BfDamageReceivedRatio,
    float MinTimeBetweenTwoNote,
    float MinTimeBetweenTwoSpecialNote,
    float MaxHealth,
    float DamageReceivedWhenMissNote,
    float DamageReceivedWhenPressWrongNote);
