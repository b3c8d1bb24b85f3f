namespace Quadrille.Engine;

/// <summary>Hides whatever lies below it in the tree and reaches out of its rectangle.</summary>
public sealed class ClipArea : Component, IBranchRoot
{
    void IBranchRoot.Bequeath(ref Inheritance inheritance) => inheritance.ClipTo(Object.Rect);
}
