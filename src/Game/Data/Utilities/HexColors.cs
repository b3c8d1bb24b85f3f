namespace Quadrille.Game.Data.Utilities;

/// <summary>Colours for the colour tags of texts.</summary>
public static class HexColors
{
    public const string RED = "#FF0000";
    public const string GREEN = "#00FF00";
}
