namespace Quadrille.Game.Data.Utilities;

/// <summary>How a value must stand to its target. Any other stored number acts as <see cref="EQUALS"/>.</summary>
public enum CompareMode
{
    EQUALS = 0,
    LESS_THAN = 1,
    MORE_THAN = 2,
}
