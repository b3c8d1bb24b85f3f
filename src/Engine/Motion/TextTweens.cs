namespace Quadrille.Engine;

/// <summary>Tweens of texts.</summary>
public static class TextTweens
{
    /// <summary>Types a text at an even pace. Colour tags take their time but are never seen.</summary>
    public static Tween TypeTo(this TextRenderer text, string content, float seconds) =>
        text.World.Tweens.Type(text, text.Block, content, seconds);
}
