using System.Numerics;
using Microsoft.Xna.Framework.Graphics;
using Quadrille.Engine;
using Rectangle = Microsoft.Xna.Framework.Rectangle;

namespace Quadrille.Desktop.Drawing;

/// <summary>Uploads a draw list as it is and has the graphics card draw it, one call a batch.</summary>
internal sealed class Painter : IDisposable
{
    private readonly GraphicsDevice device;
    private readonly QuadBuffer quads;
    private readonly CardTextures textures;
    private readonly MaskStates masks = new();
    private readonly SpriteEffect colored;
    private readonly AlphaTestEffect cutOut;
    private readonly RasterizerState clipped = new() { CullMode = CullMode.None, ScissorTestEnable = true };

    public Painter(GraphicsDevice device)
    {
        this.device = device;
        quads = new QuadBuffer(device);
        textures = new CardTextures(device);
        colored = new SpriteEffect(device);
        cutOut = new AlphaTestEffect(device) { VertexColorEnabled = true, ReferenceAlpha = 127 };
    }

    public void Draw(DrawList list, PictureArea picture, Camera? camera)
    {
        var background = camera?.Background ?? Engine.Color.Black;
        device.Clear(new Vector4(background.R, background.G, background.B, 1));
        AddBars(list, picture, camera?.IsWide == true);
        if (list.VertexCount == 0)
            return;
        quads.Upload(list.VertexBuffer, list.VertexCount);
        device.RasterizerState = clipped;
        device.SamplerStates[0] = SamplerState.LinearClamp;
        DrawBatches(list.Batches, picture, camera);
    }

    public void Dispose()
    {
        quads.Dispose();
        textures.Dispose();
        colored.Dispose();
        cutOut.Dispose();
    }

    /// <summary>Covers what the world shows around the picture.</summary>
    private void AddBars(DrawList list, PictureArea picture, bool isWide)
    {
        var (right, top) = (picture.Width, picture.Height);
        var (beside, below) = (picture.X + 1, picture.Y + 1);
        list.Use(new DrawState(Engine.Texture.White, DrawSpace.Overlay));
        if (!isWide && device.Viewport.Width > picture.Width)
        {
            AddBar(list, -beside, -below, 0, top + below);
            AddBar(list, right, -below, right + beside, top + below);
        }
        if (device.Viewport.Height > picture.Height)
        {
            AddBar(list, -beside, -below, right + beside, 0);
            AddBar(list, -beside, top, right + beside, top + below);
        }
        list.Finish();
    }

    private static void AddBar(DrawList list, int left, int bottom, int right, int top) =>
        list.Quad(Matrix3x2.Identity, new Vector2(left, bottom), new Vector2(right, top), default, default, Engine.Color.Black.Pack());

    private void DrawBatches(ReadOnlySpan<DrawBatch> batches, PictureArea picture, Camera? camera)
    {
        var last = batches[0].State;
        UseClip(last.Clip, picture);
        UseEffect(last, picture, camera);
        foreach (ref readonly var batch in batches)
        {
            if (batch.State.Clip != last.Clip)
                UseClip(batch.State.Clip, picture);
            if (batch.State.Space != last.Space || batch.State.Mask != last.Mask)
                UseEffect(batch.State, picture, camera);
            last = batch.State;
            device.Textures[0] = textures.Get(last.Texture);
            quads.Draw(batch.FirstVertex, batch.VertexCount);
        }
    }

    private void UseClip(Bounds? clip, PictureArea picture)
    {
        var window = device.Viewport.Bounds;
        device.ScissorRectangle = clip is { } bounds ? Rectangle.Intersect(ToWindow(bounds, picture), window) : window;
    }

    private void UseEffect(in DrawState state, PictureArea picture, Camera? camera)
    {
        var toWindow = state.Space == DrawSpace.World && camera != null
            ? camera.ViewProjection * FromCameraView(picture)
            : FromPicture(picture);
        masks.Use(device, state.Mask);
        if (state.Mask == MaskMode.Writes)
        {
            cutOut.Projection = toWindow * ToCard(device.Viewport);
            cutOut.CurrentTechnique.Passes[0].Apply();
            return;
        }
        colored.TransformMatrix = toWindow;
        colored.CurrentTechnique.Passes[0].Apply();
    }

    private static Rectangle ToWindow(Bounds clip, PictureArea picture)
    {
        var left = (int)MathF.Round(clip.Min.X);
        var right = (int)MathF.Round(clip.Max.X);
        var bottom = (int)MathF.Round(clip.Min.Y);
        var top = (int)MathF.Round(clip.Max.Y);
        return new Rectangle(picture.X + left, picture.Y + picture.Height - top, right - left, top - bottom);
    }

    /// <summary>From the camera's view (-1 to 1, y up) to window pixels.</summary>
    private static Matrix4x4 FromCameraView(PictureArea picture) =>
        Matrix4x4.CreateScale(picture.Width / 2f, -picture.Height / 2f, 1)
        * Matrix4x4.CreateTranslation(picture.X + picture.Width / 2f, picture.Y + picture.Height / 2f, 0);

    /// <summary>From picture pixels (y up) to window pixels.</summary>
    private static Matrix4x4 FromPicture(PictureArea picture) =>
        Matrix4x4.CreateScale(1, -1, 1) * Matrix4x4.CreateTranslation(picture.X, picture.Y + picture.Height, 0);

    private static Matrix4x4 ToCard(Viewport window) =>
        Matrix4x4.CreateOrthographicOffCenter(0, window.Width, window.Height, 0, 0, -1);
}
