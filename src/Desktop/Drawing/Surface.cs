/*
 * Lets a frame be drawn at a share of the window's size and then stretched over it. Fit picks the
 * size, Begin directs drawing to it, and Show brings the result to the window. Without a smaller
 * target, drawing goes straight to the window and Show has nothing to do.
 */
using Microsoft.Xna.Framework;
using Microsoft.Xna.Framework.Graphics;

namespace Quadrille.Desktop.Drawing;

/// <summary>What a frame is drawn on: the window itself, or at a lower quality fewer pixels that are stretched over it.</summary>
internal sealed class Surface(GraphicsDevice device) : IDisposable
{
    private SpriteBatch? stretcher;
    private RenderTarget2D? smaller;

    public int Width => smaller?.Width ?? Window.BackBufferWidth;

    public int Height => smaller?.Height ?? Window.BackBufferHeight;

    private PresentationParameters Window => device.PresentationParameters;

    /// <param name="scale">Share of the window's pixels in each direction.</param>
    public void Fit(float scale)
    {
        // Half of 1921 gives 960; a target needs at least one pixel.
        var width = Math.Max(1, (int)(Window.BackBufferWidth * scale));
        var height = Math.Max(1, (int)(Window.BackBufferHeight * scale));
        // Keeps the target while its size still fits, so repeated calls allocate nothing.
        if (width == Width && height == Height)
            return;
        smaller?.Dispose();
        smaller = scale < 1 ? new RenderTarget2D(device, width, height, mipMap: false, SurfaceFormat.Color, Window.DepthStencilFormat) : null;
    }

    public void Begin() => device.SetRenderTarget(smaller);

    public void Show()
    {
        if (smaller == null)
            return;
        // The target can't be read as a texture while it is still being drawn on.
        device.SetRenderTarget(null);
        stretcher ??= new SpriteBatch(device);
        stretcher.Begin(blendState: BlendState.Opaque, samplerState: SamplerState.LinearClamp);
        stretcher.Draw(smaller, new Rectangle(0, 0, Window.BackBufferWidth, Window.BackBufferHeight), Microsoft.Xna.Framework.Color.White);
        stretcher.End();
    }

    public void Dispose()
    {
        smaller?.Dispose();
        stretcher?.Dispose();
    }
}
