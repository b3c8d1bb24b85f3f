namespace Quadrille.Game.Shell.Settings;

/// <summary>What the settings call a switch, and the pause that has the same one.</summary>
public static class SettingNames
{
    public const string Effects = "Effects";
    public const string Ratings = "Rating words";
    public const string Combo = "Combo";
    public const string Progress = "Song progress";
    public const string Splashes = "Splashes of hit notes";
}
