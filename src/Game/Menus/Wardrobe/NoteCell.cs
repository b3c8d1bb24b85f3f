using Quadrille.Engine;

namespace Quadrille.Game.Menus.Wardrobe;

/// <summary>A note skin on the shelf, with the notes of all lanes.</summary>
public sealed class NoteCell : WareCell
{
    public Image[] heads = [];

    protected override Color OpenColor => PaperColors.Panel;

    protected override Color LockedColor => PaperColors.DeepNight;

    protected override void ShowPictures()
    {
        var sprites = GameContent.GetNoteTheme(ware.Id)?.shortNote?.Get<BoxBase>()?.iconSpriteList ?? [];
        for (var lane = 0; lane < heads.Length; lane++)
            (heads[lane].Sprite, heads[lane].Enabled) = (sprites.ElementAtOrDefault(lane), lane < sprites.Length);
        // A skin without notes shows its icon alone.
        image.Sprite = ware.Icon;
        image.Enabled = sprites.Length == 0 && ware.Icon != null;
    }

    protected override void Fade(Color color)
    {
        foreach (var head in heads)
            head.Color = color;
    }
}
