using System.Runtime.CompilerServices;
using Microsoft.Xna.Framework;
using Microsoft.Xna.Framework.Graphics;
using Quadrille.Engine;
using Texture = Quadrille.Engine.Texture;

namespace Quadrille.Desktop.Drawing;

/// <summary>The engine's pictures on the graphics card, sent there when they are first drawn.</summary>
/// <remarks>A picture that the game has let go of leaves the card too, when the collector comes by.</remarks>
internal sealed class CardTextures(GraphicsDevice device) : IDisposable
{
    private readonly ConditionalWeakTable<Texture, CardTexture> sent = [];

    public Texture2D Get(Texture texture)
    {
        if (!sent.TryGetValue(texture, out var onCard))
            sent.Add(texture, onCard = new CardTexture(device, texture));
        if (texture is LiveTexture { HasChanged: true } live)
            onCard.SendChange(live);
        return onCard.Picture;
    }

    public void Dispose()
    {
        foreach (var (_, texture) in sent)
            texture.Picture.Dispose();
        sent.Clear();
    }

    private sealed class CardTexture
    {
        public CardTexture(GraphicsDevice device, Texture texture)
        {
            Picture = new Texture2D(device, texture.Width, texture.Height, mipmap: texture is not LiveTexture, SurfaceFormat.Color);
            if (texture is LiveTexture live)
                live.MarkChanged(0, live.Height);
            else
                Send(texture);
        }

        public Texture2D Picture { get; }

        public void SendChange(LiveTexture texture)
        {
            var (first, count) = texture.TakeChange();
            var rowLength = texture.Width * 4;
            Picture.SetData(0, new Rectangle(0, first, texture.Width, count), texture.Pixels, first * rowLength, count * rowLength);
        }

        private void Send(Texture texture)
        {
            var pixels = texture.TakePixels();
            Pixels.Premultiply(pixels);
            Picture.SetData(0, null, pixels, 0, pixels.Length);
            var (width, height) = (texture.Width, texture.Height);
            for (var level = 1; level < Picture.LevelCount; level++)
            {
                (width, height) = Pixels.Halve(pixels, width, height);
                Picture.SetData(level, null, pixels, 0, width * height * 4);
            }
        }
    }
}
