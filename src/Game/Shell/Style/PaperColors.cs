using Quadrille.Engine;

namespace Quadrille.Game.Shell.Style;

/// <summary>The colours that all screens share.</summary>
public static class PaperColors
{
    public static readonly Color Ink = Color.Parse("#1B1030");
    public static readonly Color Paper = Color.Parse("#FBF1DE");
    public static readonly Color Glow = Color.Parse("#FFE2A0");

    /// <summary>The dark end of the night sky, and the shade over what stands back.</summary>
    public static readonly Color DeepNight = Color.Parse("#170C2E");

    public static readonly Color Night = Color.Parse("#3A1C63");

    /// <summary>The dark paper of panels and fields.</summary>
    public static readonly Color Panel = Color.Parse("#2B1548");

    public static readonly Color Rose = Color.Parse("#FF4F79");

    /// <summary>The way on: a rose on which small letters can be read.</summary>
    public static readonly Color Onward = Color.Parse("#CF2450");

    /// <summary>Does it again.</summary>
    public static readonly Color Teal = Color.Parse("#19CDBB");

    /// <summary>Goes back, and whatever is not chosen.</summary>
    public static readonly Color Violet = Color.Parse("#54306F");

    /// <summary>What is chosen or earned.</summary>
    public static readonly Color Amber = Color.Parse("#FFB726");

    /// <summary>Moon, drop, star and flame.</summary>
    public static readonly Color[] Lanes = [Color.Parse("#5B8CFF"), Teal, Amber, Rose];

    /// <summary>What is locked.</summary>
    public static readonly Color Grey = Color.Parse("#B7A8C4");

    /// <summary>Paper whose time is over.</summary>
    public static readonly Color Worn = Color.Parse("#E9DDCB");

    /// <summary>Controls on light paper.</summary>
    public static readonly Color Lilac = Color.Parse("#E9D9F2");

    /// <summary>Second lines on light paper, also where it is grey.</summary>
    public static readonly Color Mauve = Color.Parse("#4F3168");
}
