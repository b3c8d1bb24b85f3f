/*
 * Draws its sprite as one quad placed by the transform. Draw and Bounds both take their corners
 * from Corners, so size and flips change the drawn area and its bounds alike.
 */
using System.Numerics;

namespace Quadrille.Engine;

/// <summary>A picture that stands in the world.</summary>
public sealed class SpriteRenderer : Renderer, IPictured
{
    public Sprite? Sprite { get; set; }

    public bool FlipX { get; set; }

    public bool FlipY { get; set; }

    /// <summary>Draws the picture at another size than its own, in units; the pivot keeps its fraction.</summary>
    public Vector2? DrawSize { get; set; }

    public override Bounds Bounds
    {
        get
        {
            if (Sprite == null)
                return new Bounds(Transform.WorldMatrix.Translation, Transform.WorldMatrix.Translation);
            var (min, max) = Corners(Sprite);
            return Bounds.Of(min, max, Transform.WorldMatrix);
        }
    }

    internal override void Draw(DrawList list)
    {
        if (Sprite == null || Color.A <= 0)
            return;
        list.Use(new DrawState(Sprite.Texture, DrawSpace.World, Mask));
        var (min, max) = Corners(Sprite);
        list.Quad(Sheet, min, max, Sprite.UvMin, Sprite.UvMax, Color.Pack());
    }

    /// <summary>
    /// The corners are measured from the pivot, so a negative scale mirrors about it. Corners
    /// (-0.5, -1) and (1.5, 0) with a DrawSize of (4, 1) become (-1, -1) and (3, 0); FlipX then
    /// gives (1, -1) and (-3, 0).
    /// </summary>
    private (Vector2 Min, Vector2 Max) Corners(Sprite sprite)
    {
        var scale = DrawSize is { } size ? size / sprite.Size : Vector2.One;
        if (FlipX)
            scale.X = -scale.X;
        if (FlipY)
            scale.Y = -scale.Y;
        return (sprite.Min * scale, sprite.Max * scale);
    }
}
