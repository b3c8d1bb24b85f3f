using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Game.Data;

/// <summary>Values that nothing in the game reads: changing one has no effect. Remote values of these names exist.</summary>
public static partial class GameConstants
{
    // Songs and coins

    /// <summary>The song list uses its newer rows.</summary>
    public static readonly GameConstant<int> CSONGOE = new(0);

    public const string defaultLastSongId = "";
    public const int defaultSongListVersion = 5;

    /// <summary>For a song won with two players.</summary>
    public static readonly GameConstant<int> NCOINBESTD = new(5, 0, 10000);

    // Two players

    /// <summary>In place of <see cref="MINTCF"/>.</summary>
    public static readonly GameConstant<float> TDMINTCF = new(0.5f, 0, 60);

    /// <summary>In place of <see cref="MINDCF"/>.</summary>
    public static readonly GameConstant<float> TDMINDCF = new(0.5f, 0, 60);

    /// <summary>Points that each side shares out among its notes.</summary>
    public const int duelNoteScorePool = 200;

    /// <summary>Where the balance between the players stands when nobody leads.</summary>
    public const int DuelBalanceBase = 50;

    // Colours

    /// <summary>Text of the chosen tab.</summary>
    public static readonly GameConstant<Color> maColor = new(new Color(160 / 255f, 221 / 255f, 1));

    /// <summary>How far the bright and the dark colour lie from the main one, each on its side.</summary>
    public static readonly Vector3 colorShift = new Vector3(140, 70, 110) / 255;

    public static readonly GameConstant<Color> brColor = new(Shift(maColor.Initial, colorShift));
    public static readonly GameConstant<Color> daColor = new(Shift(maColor.Initial, -colorShift));
    public static readonly GameConstant<Color> disColor = new(new Color(107 / 255f, 107 / 255f, 107 / 255f));
    public static readonly GameConstant<Color> buColor = new(Color.Black);

    // Whose purpose has gone

    public static readonly GameConstant<int> MNBGEN = new(16);
    public static readonly GameConstant<int> NTPGCSRATE = new(2);
    public static readonly GameConstant<int> CTSBTCHPL = new(16);
    public static readonly GameConstant<float> MTSMN = new(0.035f);
    public static readonly GameConstant<float> MTMNCL = new(0.08f);
    public static readonly GameConstant<int> GABDG = new(1);
    public static readonly GameConstant<int> ISLDADSSG = new(1);

    private static Color Shift(Color color, Vector3 by) => new(color.R + by.X, color.G + by.Y, color.B + by.Z);
}
