/*
 * Opens a window, loads one picture and one font, draws a single frame, prints the report of
 * FirstFrame and quits. MonoGame calls the overrides in the order LoadContent, Draw, EndDraw, and
 * each relies on the one before it.
 */
using Microsoft.Xna.Framework;
using Microsoft.Xna.Framework.Graphics;
using Quadrille.Desktop;
using Quadrille.Desktop.Drawing;
using Quadrille.Engine;
using Color = Microsoft.Xna.Framework.Color;

namespace Quadrille.Bench;

/// <summary>A bare window with one picture and one text: the least that a start can take.</summary>
internal sealed class BareWindow : Microsoft.Xna.Framework.Game
{
    public const string Argument = "--bare-window";

    private Texture2D picture = null!;
    private SpriteBatch batch = null!;
    private BareFont font = null!;

    /// <summary>
    /// The manager registers itself with the game, so no reference to it has to be kept.
    /// </summary>
    public BareWindow() => _ = new GraphicsDeviceManager(this) { PreferredBackBufferWidth = Show.Width, PreferredBackBufferHeight = Show.Height };

    protected override void LoadContent()
    {
        batch = new SpriteBatch(GraphicsDevice);
        // The content folder must be found; there is no other way to go on without it.
        var content = GameFolders.FindContent()!;
        picture = Texture2D.FromFile(GraphicsDevice, Path.Combine(content, "pictures/icons.png"));
        var letters = new FontFile(File.ReadAllBytes(Path.Combine(content, "fonts/Baloo2-Bold.ttf")));
        font = new BareFont(letters, new GlyphAtlas(), new CardTextures(GraphicsDevice));
    }

    protected override void Draw(GameTime gameTime)
    {
        GraphicsDevice.Clear(Color.Black);
        batch.Begin();
        batch.Draw(picture, Vector2.Zero, Color.White);
        font.Draw(batch, "Quadrille", new Vector2(100, 600), Color.White);
        batch.End();
    }

    protected override void EndDraw()
    {
        // The base call presents the frame, so it has to come before the report; otherwise the
        // time would leave out showing the picture.
        base.EndDraw();
        Console.WriteLine(FirstFrame.Report());
        Exit();
    }
}
