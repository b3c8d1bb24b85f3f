using Quadrille.Engine;

namespace Quadrille.Game.Songs;

/// <summary>Gives the notes of one tag templates of their own.</summary>
public sealed class NoteMappingPrefab : ICopied
{
    /// <summary>Note code that the entry answers; −2 for all.</summary>
    public int id;
    public string tag = "";
    public SceneObject? prefab;
    public SceneObject? prefabLong;

    /// <summary>Held notes of this kind are drawn and played as taps.</summary>
    public bool isShortNoteOnly;

    /// <summary>Side that the entry answers: 0 both, 1 opponent, 2 player.</summary>
    public int noteType;

    public SceneObject? GetPrefab(bool isLong) => isLong && !isShortNoteOnly ? prefabLong : prefab;
}
