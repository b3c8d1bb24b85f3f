namespace Quadrille.Game.Songs;

/// <summary>Base notes of a character's instruments for one song, in semitones.</summary>
public sealed class CharacterSongData
{
    public string songId = "";
    public List<int> instOffsets = [];
}
