namespace Quadrille.Game.Data;

/// <summary>What a play counts for.</summary>
[Flags]
public enum PlayWorth
{
    Nothing = 0,

    /// <summary>A win pays coins.</summary>
    Coins = 1,

    /// <summary>It is one more song for whoever counts those: a finished or a lost one.</summary>
    Counts = 2,

    /// <summary>Its figures tell how well the player sings: accuracy, misses, ratings, score, lanes, and the place among all players.</summary>
    Skill = 4,

    /// <summary>Its score can be a record, here and on the boards.</summary>
    Record = 8,

    Everything = Coins | Counts | Skill | Record,
}
