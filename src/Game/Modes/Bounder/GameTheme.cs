using Quadrille.Engine;

namespace Quadrille.Game.Modes.Bounder;

/// <summary>Gives stage, road and boards another colour at the start of every game.</summary>
public sealed class GameTheme : Component
{
    /// <summary>The stage's front and what lies beside the road; gaps are allowed.</summary>
    public SceneObject?[] bgList = [];
    public Renderer[] roadShaderList = [];
    public float roadAlpha = 0.4f;
    public float platformColorFactor = 1.3f;

    /// <summary>Seconds that the colours take to change.</summary>
    public float tweenTime = 2;

    /// <summary>The colour of the background, for what wants to match it.</summary>
    public Color currentGameColor = new(0, 0, 0, 0);

    /// <summary>What boards are painted with.</summary>
    public Color PlatformColor { get; private set; }

    /// <summary>Outlives the scene, so that the next one takes another.</summary>
    public int currentThemeIndex
    {
        get => World.State<LastTheme>().Index;
        private set => World.State<LastTheme>().Index = value;
    }

    /// <summary>Takes any theme but the last one.</summary>
    public void RandomTheme()
    {
        var count = HopLevelConfig.THEME_COLORS.Count;
        SetTheme(currentThemeIndex < 0 ? World.Random.Next(count) : (currentThemeIndex + 1 + World.Random.Next(count - 1)) % count);
    }

    public void SetTheme(int index)
    {
        currentThemeIndex = index;
        var theme = HopLevelConfig.THEME_COLORS[index];
        currentGameColor = theme;
        PlatformColor = theme.Scaled(platformColorFactor);
        foreach (var background in bgList)
        {
            if (background.IsAlive())
                SetColor(background, currentGameColor);
        }
        foreach (var road in roadShaderList)
            road.ColorTo(currentGameColor.WithAlpha(roadAlpha), tweenTime);
    }

    /// <summary>A new scene begins in the colours in which the last one ended.</summary>
    protected override void OnCreate()
    {
        Color last = HopLevelConfig.THEME_COLORS[Math.Max(0, currentThemeIndex)];
        foreach (var background in bgList)
        {
            if (background.OrNone()?.Get<SpriteRenderer>() is { } picture)
                picture.Color = last;
        }
        foreach (var road in roadShaderList)
            road.Color = last.WithAlpha(roadAlpha);
    }

    /// <summary>Changes everything of an object that has a colour.</summary>
    private void SetColor(SceneObject target, Color color)
    {
        target.Get<Image>()?.ColorTo(color, tweenTime);
        target.Get<Text>()?.ColorTo(color, tweenTime);
        target.Get<SpriteRenderer>()?.ColorTo(color, tweenTime);
        if (target.Get<Particles>() is { } particles)
            (particles.StartColor, particles.OtherStartColor) = (color, Color.White);
    }

    private sealed class LastTheme
    {
        public int Index = -1;
    }
}
