namespace Quadrille.Game.Songs.Characters;

/// <summary>Acts out the notes of one side.</summary>
public interface ISinger
{
    void Sing(int noteId);

    void SingLongStart(int noteId);

    void SingLongEnd(int noteId);

    void MissNote(int lane);
}

/// <summary>The role of a singer that a note event names.</summary>
public enum CharacterType
{
    Boyfriend = 0,
    Opponent = 1,
    Girlfriend = 2,
}
