using Quadrille.Engine;

namespace Quadrille.Game.Menus.Wardrobe;

/// <summary>A note skin on the shelf, with the notes of all lanes.</summary>
public sealed class NoteCell : WareCell
{
    public Image[] heads = [];

    protected override void ShowPictures()
    {
        var sprites = GameContent.GetNoteTheme(ware.Id)?.shortNote?.Get<BoxBase>()?.iconSpriteList ?? [];
        for (var lane = 0; lane < heads.Length; lane++)
            (heads[lane].Sprite, heads[lane].Enabled) = (sprites.ElementAtOrDefault(lane), lane < sprites.Length);
        // A skin without notes shows its icon alone.
        image.Sprite = ware.Icon;
        image.Enabled = sprites.Length == 0 && ware.Icon != null;
    }

    /// <summary>Notes are at home on dark paper; the rim tells which skin is chosen.</summary>
    protected override void Paint(bool isChosen, bool isOpen)
    {
        paper.Color = PaperColors.Panel;
        paper.OuterOutline = paper.OuterOutline with { Color = isChosen ? PaperColors.Amber : isOpen ? PaperColors.Paper : PaperColors.Grey };
    }

    protected override void Fade(Color color)
    {
        foreach (var head in heads)
            head.Color = color;
    }
}
