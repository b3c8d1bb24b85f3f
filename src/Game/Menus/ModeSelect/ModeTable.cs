namespace Quadrille.Game.Menus.ModeSelect;

/// <summary>All ways to play, in the order of the mode selection: one row adds one.</summary>
public static class ModeTable
{
    public static readonly ModeOffer[] All =
    [
        new("STORY", "Sing your way through the fair", "star", PaperColors.Rose,
            [SceneController.SCENE_GAME],
            static menu => menu.OnClickStoryMode()),
        new("FREE PLAY", "Any song, the way you like it", "play", PaperColors.Teal,
            [SceneController.SCENE_LEVEL_SELECT, SceneController.SCENE_GAME],
            static menu => menu.OnClickFreePlay()),
    ];
}
