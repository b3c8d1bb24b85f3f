using Quadrille.Engine;

namespace Quadrille.Game.Shell.Style;

/// <summary>A dark band of paper with bulbs around whatever is next.</summary>
public static class BulbFrame
{
    /// <summary>Width of the band, with its rim.</summary>
    public const float Band = 38;

    /// <summary>Adds a frame that fills its parent, whose size must be set.</summary>
    /// <param name="radius">Of the outer corners.</param>
    public static void AddTo(SceneObject parent, float radius = 60)
    {
        var holder = parent.Child("bulbs");
        holder.Rect.Fill();
        holder.Add<RoundBox>(band =>
        {
            (band.Color, band.Radius) = (PaperColors.Ink, radius);
            band.OuterOutline = new Outline(PaperColors.Paper, Paper.Rim);
        });
        holder.Add<Bulbs>(bulbs => (bulbs.Size, bulbs.Gap, bulbs.Inset, bulbs.Radius) = (16, 42, Band / 2 + 3, radius - Band / 2));
    }
}
