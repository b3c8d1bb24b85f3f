using System.Collections.Concurrent;
using System.Diagnostics;
using System.Runtime.CompilerServices;
using Microsoft.Xna.Framework;
using Microsoft.Xna.Framework.Graphics;
using Quadrille.Engine;
using Texture = Quadrille.Engine.Texture;

namespace Quadrille.Desktop.Drawing;

/// <summary>The engine's pictures on the graphics card, sent there when they are first drawn, or ahead of that.</summary>
/// <remarks>A picture that the game has let go of leaves the card too, when the collector comes by.</remarks>
internal sealed class CardTextures(GraphicsDevice device) : IDisposable
{
    /// <summary>After this time no further picture is begun.</summary>
    private const double SecondsAFrame = 0.004;

    private readonly ConditionalWeakTable<Texture, CardTexture> sent = [];

    public Texture2D Get(Texture texture)
    {
        if (!sent.TryGetValue(texture, out var onCard))
            sent.Add(texture, onCard = new CardTexture(device, texture));
        if (texture is LiveTexture { HasChanged: true } live)
            onCard.SendChange(live);
        return onCard.Picture;
    }

    /// <summary>Sends pictures before they are drawn, a few a frame: all at once would hold up the first frame of a scene.</summary>
    public void SendAhead(ConcurrentQueue<Texture> coming)
    {
        var start = Stopwatch.GetTimestamp();
        while (Stopwatch.GetElapsedTime(start).TotalSeconds < SecondsAFrame && coming.TryDequeue(out var texture))
            Get(texture);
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
            var levels = texture.TakeLevels();
            for (var level = 0; level < Picture.LevelCount; level++)
                Picture.SetData(level, null, levels[level], 0, levels[level].Length);
        }
    }
}
