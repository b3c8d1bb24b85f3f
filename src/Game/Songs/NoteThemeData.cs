using Quadrille.Engine;

namespace Quadrille.Game.Songs;

/// <summary>A note skin: its lane markers and the models of its notes.</summary>
public sealed class NoteThemeData : Component
{
    public SceneObject? tapArea;
    public SceneObject? shortNote;
    public SceneObject? longNote;

    /// <summary>The default skin brings what stages without their own use: the splash and the rating pop-up.</summary>
    public SceneObject? tapEffect;
    public TextScoreBonusEffect? ratingPopup;
}

/// <summary>Animated pictures of a note for each lane and side.</summary>
public sealed class NoteSpriteList : Component
{
    public List<SpriteListData> iconSpriteList = [];
    public List<SpriteListData> iconSpriteListOpponent = [];
    public List<SpriteListData> lineSpriteList = [];
    public List<SpriteListData> lineSpriteListOpponent = [];
    public List<SpriteListData> lineEndSpriteList = [];
    public List<SpriteListData> lineEndSpriteListOpponent = [];
}

/// <summary>The frames of one lane.</summary>
public sealed class SpriteListData
{
    public Sprite[] sprites = [];
}
