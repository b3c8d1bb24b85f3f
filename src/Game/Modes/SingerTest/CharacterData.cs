using Quadrille.Engine;

namespace Quadrille.Game.Modes.SingerTest;

/// <summary>A singer that can be tried out: its voice, and the songs it knows.</summary>
public sealed class CharacterData
{
    public string characterID = "";
    public Sprite? characterIcon;

    /// <summary>How the singer is called, and one line about it.</summary>
    public string name = "";
    public string line = "";

    /// <summary>One sample for each lane.</summary>
    public List<AudioClip?> voices = [];

    /// <summary>For each lane the note at which its sample was recorded.</summary>
    public List<int> commonInstOffsets = [];

    /// <summary>The same for songs that need it otherwise.</summary>
    public List<CharacterSongData> instOffsets = [];

    /// <summary>The first one is open together with the singer.</summary>
    public List<string> songIds = [];

    public List<int> GetInstOffsets(string songId) => instOffsets.Find(song => song.songId == songId)?.instOffsets ?? commonInstOffsets;
}
