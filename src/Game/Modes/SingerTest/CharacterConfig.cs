using Quadrille.Engine;

namespace Quadrille.Game.Modes.SingerTest;

/// <summary>All singers that can be tried out, in the order of their list.</summary>
public sealed class CharacterConfig
{
    public List<CharacterData> characterData = [];

    public static CharacterConfig Load() => World.Current.Content.GetRecord<CharacterConfig>("roles/testers") ?? new CharacterConfig();
}
