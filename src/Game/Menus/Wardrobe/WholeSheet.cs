using Quadrille.Engine;

namespace Quadrille.Game.Menus.Wardrobe;

/// <summary>Keeps a shelf whole, down to its button, on a page that a banner makes lower than it was drawn for.</summary>
public sealed class WholeSheet : Component
{
    protected override void OnStep() => Transform.UniformScale = Math.Min(1, Object.Parent!.Rect.Size.Y / Canvas.DefaultReferenceSize.Y);
}
