namespace Quadrille.Game.Shell.Style;

/// <summary>What lies over what in a play, from back to front. Stages and singers stay below the lanes.</summary>
public static class DrawingOrders
{
    public const int Stage = 0;
    public const int Singers = 20;
    public const int LaneShade = 60;
    public const int LaneMarkers = 70;
    public const int Ratings = 75;
    public const int Notes = 80;

    /// <summary>The keys' names stay readable when a note is let pass over them.</summary>
    public const int KeyNames = 90;
    public const int Splash = 100;
}
