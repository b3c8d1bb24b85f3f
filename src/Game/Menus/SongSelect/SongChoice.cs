namespace Quadrille.Game.Menus.SongSelect;

/// <summary>What the player has chosen for one song of a list. Rows are used again, so they can't keep it.</summary>
/// <param name="IsSwapped">The player sings the other side.</param>
public readonly record struct SongChoice(GameDifficulty Difficulty, bool IsSwapped, NoteDirection Direction);
