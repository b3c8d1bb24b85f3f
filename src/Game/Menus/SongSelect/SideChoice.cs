using Quadrille.Engine;

namespace Quadrille.Game.Menus.SongSelect;

/// <summary>The face of one side of a song; the chosen one is bright and stands on a mark.</summary>
public sealed class SideChoice : Component
{
    private static readonly Color Faded = Color.White.WithAlpha(0.4f);

    public Image face = null!;
    public SceneObject mark = null!;

    public static SideChoice Build(SceneObject parent)
    {
        var holder = parent.Child("side");
        var mark = holder.Child("mark");
        mark.Rect.Fill();
        mark.Add<RoundBox>(static box => (box.Color, box.Outline) = (PaperColors.Amber, new Outline(PaperColors.Ink, 6)));
        var face = holder.Child("face");
        face.Rect.Fill(4, 4, 4, 4);
        var image = face.Add<Image>(static image => image.KeepAspect = true);
        return holder.Add<SideChoice>(choice => (choice.face, choice.mark) = (image, mark));
    }

    /// <summary>A song without a face for this side leaves the last one.</summary>
    public void Show(Sprite? picture) => face.Sprite = picture ?? face.Sprite;

    public void SetChosen(bool isChosen)
    {
        mark.SetActive(isChosen);
        face.Color = isChosen ? Color.White : Faded;
    }
}
