using Quadrille.Engine;

namespace Quadrille.Game.Songs;

/// <summary>All note skins of the game, in the order in which the player sees them.</summary>
public sealed class ListNoteResourceCollection
{
    public List<NoteThemeDataResource> listNotesThemeData = [];
}

/// <summary>What a menu needs to know of a note skin.</summary>
public sealed class NoteThemeDataResource
{
    public string id = "";
    public Sprite? iconSprite;
    public string name = "";

    /// <summary>One line about the skin.</summary>
    public string line = "";

    /// <summary>False for skins that only an event gives.</summary>
    public bool canUnlockByAds = true;

    /// <summary>The event that gives the skin, named like its scene; empty for most.</summary>
    public string eventId = "";
}
