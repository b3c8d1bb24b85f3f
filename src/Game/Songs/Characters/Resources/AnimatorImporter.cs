namespace Quadrille.Game.Songs.Characters.Resources;

/// <summary>A rule for the names that artists give to frames: which words mean which animation.</summary>
public sealed class MappingKey
{
    /// <summary>Words that a name must have, separated by commas.</summary>
    public string key = "idle";

    /// <summary>Words that it must not have.</summary>
    public string? notKey;

    /// <summary>What such a name stands for.</summary>
    public string? mappingKey;

    public bool IsMap(string mapping) => Matches(mapping, WordsOf(key));

    /// <summary>Asks for the first word only.</summary>
    public bool IsMapFirstElement(string mapping) => Matches(mapping, WordsOf(key)[..1]);

    private bool Matches(string name, string[] words) =>
        Array.TrueForAll(words, word => Has(name, word)) && (string.IsNullOrEmpty(notKey) || !Array.Exists(WordsOf(notKey), word => Has(name, word)));

    private static bool Has(string name, string word) => name.Trim().Contains(word, StringComparison.OrdinalIgnoreCase);

    private static string[] WordsOf(string list) => list.Split(',', StringSplitOptions.TrimEntries);
}

/// <summary>The rules by which the frames of a singer become animations.</summary>
public sealed class AnimatorImporter
{
    public List<MappingKey> mappingKeys = [];

    /// <summary>The first rule that a name fits; else the first whose first word it has.</summary>
    public MappingKey? GetMappingKey(string mapping) =>
        mappingKeys.Find(rule => rule.IsMap(mapping)) ?? mappingKeys.Find(rule => rule.IsMapFirstElement(mapping));
}
