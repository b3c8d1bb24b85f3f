/*
 * Draws a new theme fifty times and checks that it differs from the last and is a valid index,
 * then that the background fades to its colour.
 */
using Quadrille.Engine;
using Quadrille.Game.Modes.Bounder;

namespace Quadrille.Tests.Game.Modes.Bounder;

public sealed class GameThemeTests
{
    [Fact]
    public void EachGameHasAnotherTheme()
    {
        using var world = new World(new WorldOptions { FaultsThrow = true });
        var background = new SceneObject("background").Add<SpriteRenderer>();
        // The empty entry shows that a gap in the list does no harm.
        var theme = new SceneObject("theme").Add<GameTheme>(t => t.bgList = [null, background.Object]);
        for (var i = 0; i < 50; i++)
        {
            var before = theme.currentThemeIndex;
            theme.RandomTheme();
            Assert.NotEqual(before, theme.currentThemeIndex);
            Assert.InRange(theme.currentThemeIndex, 0, HopLevelConfig.THEME_COLORS.Count - 1);
        }
        // The first step gets the fade going, and the second is as long as the whole fade.
        world.Step(0.1);
        world.Step(theme.tweenTime);
        Assert.Equal(theme.currentGameColor, background.Color);
    }
}
