namespace Quadrille.Engine;

/// <summary>How finely the host draws; the player chooses, for old machines and long evenings on battery.</summary>
public sealed class QualityLevels
{
    private static readonly (string Name, float PictureScale)[] Levels = [("Low", 0.5f), ("Medium", 0.75f), ("High", 1)];

    private int current = Levels.Length - 1;

    public IReadOnlyList<string> Names { get; } = [.. Levels.Select(level => level.Name)];

    /// <summary>Position of the level in force.</summary>
    public int Current
    {
        get => current;
        set => current = Math.Clamp(value, 0, Levels.Length - 1);
    }

    /// <summary>The share of the window's pixels, in each direction, that the picture is drawn with before it is stretched.</summary>
    public float PictureScale => Levels[current].PictureScale;
}
