using System.Runtime.CompilerServices;
using Microsoft.Xna.Framework.Graphics;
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
        if (onCard.Version != texture.Version)
            onCard.Send(texture);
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
            Picture = new Texture2D(device, texture.Width, texture.Height, mipmap: !texture.IsLive, SurfaceFormat.Color);
            Send(texture);
        }

        public Texture2D Picture { get; }

        public int Version { get; private set; }

        public void Send(Texture texture)
        {
            Version = texture.Version;
            var pixels = texture.TakePixels();
            if (texture.IsLive)
                pixels = (byte[])pixels.Clone();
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
