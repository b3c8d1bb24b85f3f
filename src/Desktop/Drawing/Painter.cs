/*
 * Draws a frame's list in picture coordinates, where y runs upwards from the picture's lower left
 * corner. Draw clears the target, appends the black bars to the list, then goes through its
 * batches in order and changes clip, view and mask only where they differ from the batch before.
 * The view is kept in the transform of the colour effect, which the cut-out effect reads as well,
 * so it has to be set before UseMask applies either.
 */
using System.Numerics;
using Microsoft.Xna.Framework.Graphics;
using Quadrille.Engine;
using Rectangle = Microsoft.Xna.Framework.Rectangle;

namespace Quadrille.Desktop.Drawing;

/// <summary>Has the graphics card draw a list as it is, one call a batch.</summary>
internal sealed class Painter : IDisposable
{
    private readonly GraphicsDevice device;
    private readonly QuadFeed quads;
    private readonly MaskStates masks = new();
    private readonly SpriteEffect colored;
    private AlphaTestEffect? cutOut;
    /// <summary>
    /// Culling is off because the flip of y in DrawBatches reverses the triangles' winding. UseClip
    /// has an effect only with the scissor test on.
    /// </summary>
    private readonly RasterizerState clipped = new() { CullMode = CullMode.None, ScissorTestEnable = true };

    public Painter(GraphicsDevice device)
    {
        this.device = device;
        quads = new QuadFeed(device);
        Textures = new CardTextures(device);
        colored = new SpriteEffect(device);
    }

    public CardTextures Textures { get; }

    public void Draw(DrawList list, PictureArea picture, Camera? camera)
    {
        var background = camera?.Background ?? Engine.Color.Black;
        device.Clear(new Vector4(background.R, background.G, background.B, 1));
        AddBars(list, picture, device.Viewport.Width, device.Viewport.Height, camera?.IsWide == true);
        // The bars count here too. DrawBatches reads the first batch without looking whether there
        // is one.
        if (list.VertexCount == 0)
            return;
        device.RasterizerState = clipped;
        device.SamplerStates[0] = SamplerState.LinearClamp;
        DrawBatches(list, picture);
    }

    public void Dispose()
    {
        Textures.Dispose();
        colored.Dispose();
        cutOut?.Dispose();
    }

    /// <summary>Covers what the world shows around the picture.</summary>
    internal static void AddBars(DrawList list, PictureArea picture, int windowWidth, int windowHeight, bool isWide)
    {
        var (right, top) = (picture.Width, picture.Height);
        // One pixel more than the margin covers an uneven rest: with X 100 and width 600 in a
        // window of 801, the right bar runs from 600 to 701, which is 700 to 801 in the window.
        var (beside, below) = (picture.X + 1, picture.Y + 1);
        list.Use(new DrawState(Engine.Texture.White, DrawSpace.Overlay));
        if (!isWide && windowWidth > picture.Width)
        {
            AddBar(list, -beside, -below, 0, top + below);
            AddBar(list, right, -below, right + beside, top + below);
        }
        if (windowHeight > picture.Height)
        {
            AddBar(list, -beside, -below, right + beside, 0);
            AddBar(list, -beside, top, right + beside, top + below);
        }
        list.Finish();
    }

    private static void AddBar(DrawList list, int left, int bottom, int right, int top) =>
        list.Quad(Matrix3x2.Identity, new Vector2(left, bottom), new Vector2(right, top), default, default, Engine.Color.Black.Pack());

    private void DrawBatches(DrawList list, PictureArea picture)
    {
        // With Y 50 and height 600, y 0 lands on window row 650 and y 600 on row 50.
        var toWindow = Matrix4x4.CreateScale(1, -1, 1) * Matrix4x4.CreateTranslation(picture.X, picture.Y + picture.Height, 0);
        // Sets everything for the first batch, so that the loop has a state to compare with.
        var last = list.Batches[0].State;
        UseView(last.Depth, toWindow);
        UseClip(last.Clip, picture);
        UseMask(last.Mask);
        foreach (ref readonly var batch in list.Batches)
        {
            if (batch.State.Clip != last.Clip)
                UseClip(batch.State.Clip, picture);
            if (batch.State.Depth != last.Depth)
                UseView(batch.State.Depth, toWindow);
            // A new view reaches the card only when an effect is applied again, so a change of
            // depth comes through here even if the mask stays.
            if (batch.State.Mask != last.Mask || batch.State.Depth != last.Depth)
                UseMask(batch.State.Mask);
            last = batch.State;
            // Comes after UseMask, as applying an effect can replace the texture in this slot.
            device.Textures[0] = Textures.Get(last.Texture);
            quads.Draw(list.VertexBuffer, batch.FirstVertex, batch.VertexCount);
        }
    }

    private void UseView(DepthView? view, in Matrix4x4 toWindow) =>
        colored.TransformMatrix = view == null ? toWindow : view.ToScreen * toWindow;

    private void UseClip(Bounds? clip, PictureArea picture)
    {
        var window = device.Viewport.Bounds;
        // A clip wholly outside the window gives an empty rectangle, and nothing is drawn.
        device.ScissorRectangle = clip is { } bounds ? Rectangle.Intersect(ToWindow(bounds, picture), window) : window;
    }

    private void UseMask(MaskMode mode)
    {
        masks.Use(device, mode);
        Effect effect = mode == MaskMode.Writes ? CutOut() : colored;
        effect.CurrentTechnique.Passes[0].Apply();
    }

    /// <summary>Leaves out what is half clear, so that a mask has the shape of its picture. Few scenes have masks.</summary>
    private AlphaTestEffect CutOut()
    {
        // The effect's default test keeps alpha above the reference: 128 stays, 127 goes.
        cutOut ??= new AlphaTestEffect(device) { VertexColorEnabled = true, ReferenceAlpha = 127 };
        var window = device.Viewport;
        // SpriteEffect adds the projection from pixels by itself; this effect needs it multiplied
        // in, anew each time since view and viewport change.
        cutOut.Projection = colored.TransformMatrix!.Value * Microsoft.Xna.Framework.Matrix.CreateOrthographicOffCenter(0, window.Width, window.Height, 0, 0, -1);
        return cutOut;
    }

    private static Rectangle ToWindow(Bounds clip, PictureArea picture)
    {
        var left = (int)MathF.Round(clip.Min.X);
        var right = (int)MathF.Round(clip.Max.X);
        var bottom = (int)MathF.Round(clip.Min.Y);
        var top = (int)MathF.Round(clip.Max.Y);
        // The rectangle starts at its upper edge: with the picture at (100, 50) and 600 high, a
        // clip from (10, 20) to (110, 220) gives x 110, y 430, 100 by 200.
        return new Rectangle(picture.X + left, picture.Y + picture.Height - top, right - left, top - bottom);
    }
}
