namespace Quadrille.Game.Menus.SongSelect;

/// <summary>What a song list can show.</summary>
public enum SongListType
{
    NONE = 0,
    ALL_SONGS = 1,
    FAVOURITE_SONGS = 2,

    /// <summary>What is found for the text in the search field.</summary>
    SEARCH_SONGS = 3,
    NEWS_SONGS = 5,

    /// <summary>The songs of one story week.</summary>
    WEEK_SONGS = 6,
}
