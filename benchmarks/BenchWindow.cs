using Microsoft.Xna.Framework;
using Microsoft.Xna.Framework.Graphics;

namespace Quadrille.Bench;

/// <summary>A window that draws as fast as it can, set up as the game's own.</summary>
internal abstract class BenchWindow : Microsoft.Xna.Framework.Game
{
    protected BenchWindow()
    {
        _ = new GraphicsDeviceManager(this)
        {
            PreferredBackBufferWidth = Show.Width,
            PreferredBackBufferHeight = Show.Height,
            PreferredDepthStencilFormat = DepthFormat.Depth24Stencil8,
            SynchronizeWithVerticalRetrace = false,
        };
        IsFixedTimeStep = false;
    }

    protected static double Median(List<double> values) => values.Order().ElementAt(values.Count / 2);
}
