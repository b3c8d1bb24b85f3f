namespace Quadrille.Engine;

/// <summary>A joint of a puppet and the picture that turns about it. The <see cref="Skeleton"/> above draws it.</summary>
public sealed class Bone : Component, IPictured
{
    public Sprite? Sprite { get; set; }

    /// <summary>The part with its paper rim; it lies behind all pictures of the puppet.</summary>
    public Sprite? Rim { get; set; }

    /// <summary>Higher is nearer to the viewer; equals lie as they stand in the tree.</summary>
    public int Depth { get; set; }
}
