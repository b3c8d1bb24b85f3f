namespace Quadrille.Engine;

/// <summary>Fades or blocks everything on its object and below at once.</summary>
public sealed class WidgetGroup : Component, IBranchRoot
{
    public float Alpha { get; set; } = 1;

    /// <summary>False lets no finger reach the branch; it goes through to what lies behind.</summary>
    public bool TakesTouch { get; set; } = true;

    void IBranchRoot.Bequeath(ref Inheritance inheritance)
    {
        inheritance.Tint *= Color.White.WithAlpha(Alpha);
        inheritance.IsOutOfReach |= !TakesTouch;
    }
}
