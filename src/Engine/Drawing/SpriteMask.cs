namespace Quadrille.Engine;

/// <summary>Marks the pixels that its picture covers. Pictures that are set to show only inside or outside of masks follow it.</summary>
public sealed class SpriteMask : Renderer
{
    public Sprite? Sprite { get; set; }

    public override Bounds Bounds => Sprite == null
        ? new Bounds(Transform.WorldMatrix.Translation, Transform.WorldMatrix.Translation)
        : Bounds.Of(Sprite.Min, Sprite.Max, Transform.WorldMatrix);

    internal override void Draw(DrawList list)
    {
        if (Sprite == null)
            return;
        list.Use(new DrawState(Sprite.Texture, DrawSpace.World, MaskMode.Writes));
        list.Quad(Sheet, Sprite.Min, Sprite.Max, Sprite.UvMin, Sprite.UvMax, Color.White.Pack());
    }

    protected override void OnEnable()
    {
        // Masks must stand before anything that asks for them, whatever its layer.
        SortingLayer = int.MinValue;
        base.OnEnable();
    }
}
