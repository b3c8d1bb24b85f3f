using Quadrille.Engine;

namespace Quadrille.Game.Modes.Bounder;

/// <summary>Gives the scene of the ball mode another colour at the start of every game.</summary>
public sealed class GameTheme : Singleton<GameTheme>
{
    /// <summary>Objects of the background; gaps are allowed.</summary>
    public SceneObject?[] bgList = [];
    public Renderer[] roadShaderList = [];
    public Renderer[] platformShaderList = [];
    public float roadAlpha = 0.4f;
    public float platformColorFactor = 1.3f;

    /// <summary>Seconds that the colours take to change.</summary>
    public float tweenTime = 2;
    public int currentThemeIndex;

    /// <summary>The colour of the background, for what wants to match it.</summary>
    public Color currentGameColor = new(0, 0, 0, 0);

    /// <param name="color">A colour of a theme.</param>
    /// <param name="alpha">Below 0 the colour keeps its own.</param>
    public static Color GetColor(GameColor color, float alpha) => color with { a = alpha >= 0 ? alpha : color.a };

    /// <summary>Takes any theme but the present one.</summary>
    public void RandomTheme()
    {
        var others = HopLevelConfig.THEME_COLORS.Count - 1;
        var next = World.Random.Next(others);
        SetTheme(next < currentThemeIndex ? next : next + 1);
    }

    public void SetTheme(int index)
    {
        currentThemeIndex = index;
        var theme = HopLevelConfig.THEME_COLORS[index];
        currentGameColor = GetColor(theme, -1);
        foreach (var background in bgList)
        {
            if (background.IsAlive())
                SetColor(background, currentGameColor);
        }
        foreach (var road in roadShaderList)
            road.ColorTo(GetColor(theme, roadAlpha), tweenTime);
        foreach (var platform in platformShaderList)
            platform.ColorTo(GetColor(theme.Scaled(platformColorFactor), -1), tweenTime);
    }

    /// <summary>Changes everything of an object that has a colour.</summary>
    public void SetColor(SceneObject target, Color color)
    {
        target.Get<Image>()?.ColorTo(color, tweenTime);
        target.Get<Text>()?.ColorTo(color, tweenTime);
        target.Get<SpriteRenderer>()?.ColorTo(color, tweenTime);
        if (target.Get<Particles>() is { } particles)
            (particles.StartColor, particles.OtherStartColor) = (color, Color.White);
    }
}
