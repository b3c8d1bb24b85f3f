using Quadrille.Engine;

namespace Quadrille.Game.Shell;

/// <summary>Makes an empty world into this game. Every host and every test of the whole game begins here.</summary>
public static class GameSetup
{
    public static void Prepare(World world)
    {
        world.Content.Components.Add(typeof(GameSetup).Assembly);
        SceneTable.Fill(world.Scenes);
        if (world.Services.Ads is LocalAds ads)
            ads.BreakStarted += BreakPanel.Show;
    }
}
