using System.Numerics;

namespace Quadrille.Engine;

/// <summary>Puts what is upright and at rest on whole pixels, which keeps it crisp; what moves may stand between them.</summary>
internal struct PixelGrid
{
    private Vector2? last;

    /// <param name="place">From the pixels of a painted picture to those of the screen.</param>
    public void Settle(ref Matrix3x2 place)
    {
        var corner = place.Translation;
        var isMoving = last is { } before && before != corner;
        last = corner;
        if (!isMoving && place.M12 == 0 && MathF.Abs(place.M11 - 1) < 0.01f)
            place.Translation = new Vector2(MathF.Round(corner.X), MathF.Round(corner.Y));
    }
}
