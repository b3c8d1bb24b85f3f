using System.Collections;
using System.Numerics;
using System.Xml.Linq;
using Quadrille.Engine;

namespace Quadrille.Game.Shell.Animations;

/// <summary>Cuts a texture atlas into its frames, as an XML list tells their places, and shows them once, one after another.</summary>
public sealed class SpriteConverter : Component
{
    public SpriteRenderer spriteRenderer = null!;
    public Texture texture = null!;
    public TextAsset textAsset = null!;

    /// <summary>Seconds that each frame is seen.</summary>
    public float animTime = 0.1f;

    /// <summary>The frames in the order of the list, each standing on the middle of its lower edge. Where several begin at one place, the first counts.</summary>
    public static List<Sprite> Convert(Texture texture, string xmlText)
    {
        var sprites = new List<Sprite>();
        var places = new HashSet<(int X, int Y)>();
        foreach (var frame in XDocument.Parse(xmlText).Descendants("SubTexture"))
        {
            var name = (string?)frame.Attribute("name") ?? "";
            World.Current.Log.Info(name);
            var (x, y) = (Read(frame, "x"), Read(frame, "y"));
            if (!places.Add((x, y)))
                continue;
            var (width, height) = (Read(frame, "width"), Read(frame, "height"));
            sprites.Add(new Sprite(name, texture, x, y, width, height, new Vector2(width / 2f, height), Sprite.DefaultPixelsPerUnit));
        }
        return sprites;
    }

    protected override void OnStart() => StartRoutine(AnimateFrames());

    private IEnumerator AnimateFrames()
    {
        foreach (var sprite in Convert(texture, textAsset.Text))
        {
            spriteRenderer.Sprite = sprite;
            yield return Wait.Seconds(animTime);
        }
    }

    /// <summary>Whole pixels; some tools write fractions.</summary>
    private static int Read(XElement frame, string name) => (int)((float?)frame.Attribute(name) ?? 0);
}
